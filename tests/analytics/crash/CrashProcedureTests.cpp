/*
 * Checks the steps behind the crash dialog one by one: gathering attachments, storing and
 * uploading them, telling the player, and sending reports. The fixture joins the real controller
 * and attachment service to an SDK that only records and a storage that refuses to write, so a
 * test can see which step failed and that the next ones still ran. Later tests leave the fixture
 * aside and try the set-up stages, the signed upload against a local server, the report that waits
 * for an address, and the bridge to Java.
 */
#include "analytics/crash/CrashSdkSystemBuilder.h"
#include "analytics/crash/internal/CrashAttachmentDataProviders.h"
#include "analytics/crash/internal/CrashAttachmentsService.h"
#include "analytics/crash/internal/HttpClientUploaderCommand.h"
#include "analytics/crash/internal/ScriptExceptionObserver.h"
#include "analytics/crash/internal/UnhandledExceptionController.h"
#include "engine/core/Guard.h"
#include "engine/crash/CrashSdk.h"
#include "engine/device/Alert.h"
#include "engine/device/Java.h"
#include "engine/net/Network.h"
#include "engine/storage/Files.h"
#include "engine/testing/TestHost.h"
#include "tests/support/LocalServer.h"
#include "tests/support/PackageLog.h"

#include <gmock/gmock.h>

using namespace Engine;
using namespace KorvaneModules::CrashReporting;
using namespace KorvaneModules::CrashSdk;
using namespace KorvaneModules::CrashSdk::CrashAttachments;
using namespace testing;

namespace {

// Keeps breadcrumbs and messages in one list, so their common order can be checked.
struct RecordingSdk final : ICrashSdk {
    void SetSessionProperty(const std::string& key, const std::string& value) override
    {
        // Breaks the properties alone; breadcrumbs are still taken.
        if (isBroken)
            throw std::runtime_error("the SDK is broken");
        properties[key] = value;
    }
    void LogBreadcrumb(const std::string& message) override { said.push_back(message); }
    void LogMessage(const std::string& message, MessageType, const Payload&) override { said.push_back(message); }
    void SetUserIdentifier(const std::string&) override { }
    bool DidCrashInLastSession() const override { return false; }
    void StartSdk(const std::string&) override { }
    void StartView(const std::string&) override { }
    void EndView(const std::string&) override { }

    bool isBroken = false;
    std::map<std::string, std::string> properties;
    std::vector<std::string> said;
};

struct ReadOnlyStorage final : ICrashAttachmentsStorage {
    // Each attempt to store fails, so the service never has a stored attachment to send.
    void Store(const CrashAttachmentData&, const std::string&) override { throw FileAccessDenied("read-only"); }
    void Delete(const CrashAttachment&) override { }
    Sequence GetAll() const override { return nullptr; }
};

struct FailingUploader final : ICrashAttachmentsUploading {
    void UploadStoredAttachments() override { throw std::runtime_error("no way out"); }
    // Reached only if the service sends an attachment by itself although storing it failed, which
    // fails the test.
    void UploadAttachments(const CrashAttachment&) override { ADD_FAILURE() << "Sent without being stored"; }
};

struct FixedPart final : ICrashAttachmentDataProvider {
    FixedPart(std::string name, std::string data)
        : name(std::move(name))
        , data(std::move(data))
    {
    }
    // A test can take the name away later through `hasName`, when the part is already registered.
    std::string GetName() const override { return hasName ? name : throw std::runtime_error("no name"); }
    std::string GetData() override { return data; }

    std::string name;
    std::string data;
    bool hasName = true;
};

struct CrashProcedure : Test {
    void CrashAndCloseTheDialog()
    {
        host.ExpectError("The game crashed");
        // Raised directly, without a throw. The dialog is expected right after it, before any
        // frame has run.
        Guard::UnhandledException().Raise({"Error", "the toy broke", {}});
        ASSERT_TRUE(Alert::Front());
        Alert::Front()->Press(0);
        // Pressing only asks for the end; the game is over after the next step.
        host.Step();
        EXPECT_TRUE(Application::Current().HasEnded());
    }
    static std::string Text() { return "Crashed"; }

    TestHost host;
    // The order of these members counts: the service is built from the SDK and the registry, and
    // the controller from the observer, the service and the SDK.
    const Engine::Ref<RecordingSdk> sdk = MakeRef<RecordingSdk>();
    const Engine::Ref<CrashAttachmentDataProviderRegistry> registry = MakeRef<CrashAttachmentDataProviderRegistry>();
    const Engine::Ref<CrashAttachmentsService> service =
        MakeRef<CrashAttachmentsService>(CrashAttachmentsGenerator(registry), MakeRef<ReadOnlyStorage>(),
            CrashAttachmentUrlFactory("https://files.invalid/", "quar-low"), sdk);
    ScriptExceptionObserver observer;
    UnhandledExceptionController controller{observer, ApplicationQuitter({Text, Text, Text}), service, sdk};
};

} // namespace

TEST_F(CrashProcedure, StepsThatFailLeaveBreadcrumbsAndAReadOnlyFolderSendsNothing)
{
    service->SetCrashAttachmentsUploader(MakeRef<FailingUploader>());
    CrashAndCloseTheDialog();
    // The exact order is checked: both failures are noted first, and the player is told in spite
    // of them.
    EXPECT_THAT(sdk->said,
        ElementsAre(StartsWith("CrashAttachmentsService/TryStoreCrashAttachment failed: Engine.FileAccessDenied"),
            StartsWith("CrashAttachmentsService/TryUploadAttachments failed: std.runtime_error: no way out"),
            "Notifying user about crash", "User closed crash dialog"));
    // The address is set although nothing could be stored. Its file name is a fresh ID of 36 hex
    // digits and hyphens, so only its shape can be compared.
    EXPECT_THAT(sdk->properties["CRASH_ATTACHMENT_URL"],
        MatchesRegex("https://files.invalid/quar-low/crash-attachments/production/[-0-9a-f]{36}\\.json"));
}

TEST_F(CrashProcedure, TheDialogComesAlthoughTheAttachmentServiceThrows)
{
    // Now setting a property throws out of the attachment step. The checks are those in the
    // helper: the dialog must come and the game must end.
    sdk->isBroken = true;
    CrashAndCloseTheDialog();
}

TEST_F(CrashProcedure, OnlyPartsUnder256UnitsBecomeProperties)
{
    std::string umlauts;
    // 255 umlauts are 255 UTF-16 units but 510 bytes in UTF-8, so this part would be left out if
    // bytes were counted.
    for (int i = 0; i < 255; ++i)
        umlauts += "ä";
    registry->Register(MakeRef<FixedPart>("Short", umlauts));
    // One unit too long, so it is missing from the properties below.
    registry->Register(MakeRef<FixedPart>("Long", std::string(256, 'a')));
    service->ProcessAndUploadAttachments();
    EXPECT_THAT(sdk->properties, ElementsAre(testing::Key("CRASH_ATTACHMENT_URL"), Pair("Short", umlauts)));
}

TEST_F(CrashProcedure, AProviderWithoutANameIsToldOf)
{
    const auto part = MakeRef<FixedPart>("Toys", "three");
    registry->Register(part);
    part->hasName = false;
    const CrashAttachmentsGenerator generator(registry);
    // Serializing the whole gives the error as its text instead of throwing, while serializing in
    // parts puts it under a key of its own.
    EXPECT_THAT(generator.SerializeAttachments(), StartsWith("Failed to serialize attachments: std.runtime_error"));
    EXPECT_THAT(generator.SerializeAttachmentsInParts().At("brokenAttachment"), HasSubstr("no name"));
}

TEST(CrashStart, TheContainerStageNeedsTheFirstStageAndAllItsSettings)
{
    const TestHost host;
    // Nothing has called `PreBootBuild` on this host, so each build here lacks the first stage.
    const auto build = [](const std::string& url) {
        CrashSdkSystemBuilder(nullptr, MakeRef<CrashSdkInitializationData>("game", url, "key"), nullptr).Build();
    };
    // The empty address is reported although the first stage is missing too: the settings are
    // checked first.
    EXPECT_THAT(
        [&] { build(""); }, ThrowsMessage<std::invalid_argument>("CrashSdkInitializationData values cannot be empty"));
    // With all settings given, the missing first stage is what remains to fail.
    EXPECT_THROW(build("https://crashes.invalid"), std::logic_error);
    EXPECT_THAT(&CrashSdkSystemBuilder::GetCrashSdk,
        ThrowsMessage<std::logic_error>("This method should only be called after PreBootBuild"));
}

TEST(CrashUpload, IsSignedAndGoesOnlyToAPeerWhoseCertificateIsTrusted)
{
    using enum LocalServer::Certificate;
    TestHost host;
    // One server that is trusted, one with an unknown certificate and one whose certificate is for
    // another host. Only the first may get the request.
    for (const LocalServer::Certificate certificate : {Trusted, Unknown, ForAnotherHost}) {
        const LocalServer server([](const auto&) { return LocalServer::Answer{.status = 204}; }, certificate);
        Network::TalkToEverybody();
        HttpClientUploaderCommand command({"quar-low", "abc.json", "{}", {"app", 3}}, server.Address() + "/up", "key");
        const Fibers::Fiber fiber(command.Run());
        // The answer comes over a real connection, so the steps are tiny and go on until the fiber
        // has ended, with or without success.
        while (!fiber.IsTerminated())
            host.Step(0.0001f);
        Network::TalkToNobody();

        EXPECT_EQ(command.Success(), certificate == Trusted);
        // A refused server must not have seen any request, not merely have had its answer ignored.
        ASSERT_THAT(server.Requests(), SizeIs(certificate == Trusted ? 1 : 0));
        for (const LocalServer::Request& request : server.Requests()) {
            EXPECT_EQ(request.target, "/up");
            EXPECT_EQ(FindHeader(request.headers, "x-korvane-crash-signature"),
                "c90f2bf7fd8132ea59cc284cae140347d6690c774c7a17a7cd458375614c8123");
            // The two literals join into one text. The content is sent as a string and not as an
            // object, and fields without a value are written out empty.
            EXPECT_EQ(request.body,
                R"({"game":"quar-low","fileName":"abc.json","content":"{}","context":{"packageName":"app",)"
                R"("versionCode":3,"versionName":"","deviceUid":"","deviceType":"","installId":""}})");
        }
    }
}

TEST(CrashReportAddress, WithoutOneNothingIsSentAndTheReportWaitsForOne)
{
    TestHost host;
    // Runs from the start, but the SDK isn't told its address until after the restart.
    const LocalServer server([](const auto&) { return LocalServer::Answer(); });
    Network::TalkToEverybody();
    Engine::CrashSdk::Start("app");
    // Has nowhere to go yet, so it must be kept on the device beyond the end of this run.
    Engine::CrashSdk::LogException("the toy broke", "somewhere");
    host.Run(0.1f);
    EXPECT_THAT(server.Requests(), IsEmpty());

    host.QuitAndRestart();
    // Set before `Start`, so the report left from the run before can go out with it.
    Engine::CrashSdk::SetAddress(server.Address());
    Engine::CrashSdk::Start("app");
    host.Run(0.1f);
    EXPECT_THAT(server.Requests(), ElementsAre(Field(&LocalServer::Request::body, HasSubstr("the toy broke"))));
    Network::TalkToNobody();
}

TEST(NativeCrashBridge, WithoutAPluginOnlyWarns)
{
    const PackageLog log;
    NativeBridgeNull bridge;
    EXPECT_EQ(bridge.GetPreferencesAsJson(), "{}");
    bridge.ForceCrashNative();
    // One warning for each of the two calls; neither may throw.
    EXPECT_THAT(log.Lines("CrashReporting: NotSupported"), SizeIs(2));
}

TEST(NativeCrashBridge, HandsOnWhatJavaThrowsAndReleasesItsObject)
{
    const TestHost host;
    // Stands for the plugin's constructor and gives an object without any methods, so the bridge's
    // first call to it fails in Java.
    const auto makeMutePlugin = [](JavaObject::Arguments) -> JavaValue { return MakeRef<JavaObject>("Mute"); };
    Java::Add(MakeRef<JavaObject>(
        "dk.korvane.crashreporting.CrashReportingPlugin", JavaObject::Methods{{Java::Constructor, makeMutePlugin}}));
    // Counted once the plugin class is registered, as that object lives on. An equal count at the
    // end shows that the bridge let go of its own object, even though the call threw.
    const size_t objects = JavaObject::LivingCount();
    EXPECT_THROW(NativeBridgeFactory::CreateNativeBridge()->GetPreferencesAsJson(), JavaError);
    EXPECT_EQ(JavaObject::LivingCount(), objects);
}
