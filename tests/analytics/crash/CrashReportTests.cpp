/*
 * Boots a whole game against a test service and checks what a crash sends there, what stays in the
 * attachment folder and what the next start makes of it. A test usually forces a script exception,
 * steps the host so that uploads can run, and then compares the service's log with the files in
 * the home folder. Time passes just when a test steps the host, so a check placed before a step
 * sees the state at the moment of the crash. The last test does without the fixture and calls
 * Launch itself, because it needs the exit code of the process.
 */
#include "analytics/crash/CrashSdkSystemBuilder.h"
#include "boot/DevelopmentLogin.h"
#include "boot/FirstScene.h"
#include "boot/Launch.h"
#include "engine/core/Guard.h"
#include "engine/device/Alert.h"
#include "engine/net/WebRequest.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/storage/Preferences.h"
#include "fibers/Fiber.h"
#include "meta/mainflow/MainView.h"
#include "runtime/constants/Constants.h"
#include "runtime/preferences/KorvanePlayerPrefs.h"
#include "services/accounts/IAccount.h"
#include "services/cloud/IServerInformation.h"
#include "tests/analytics/crash/CrashFixture.h"
#include "tests/support/BootedGame.h"
#include "tests/support/RunCommand.h"

#include <gmock/gmock.h>
#include <unistd.h>

using namespace CrashFixture;
using namespace Engine;
using namespace testing;
using KorvaneModules::CrashReporting::ICrashAttachmentDataProvider;
using KorvaneModules::CrashReporting::ICrashAttachmentDataProviderRegistry;
using KorvaneModules::CrashReporting::ICrashReporter;
using KorvaneModules::CrashSdk::CrashSdkSystemBuilder;
using KorvaneModules::InstallIdentification::IInstallId;
using KorvaneModules::SystemInfoHelperModule::ISystemInfo;

namespace {

struct CrashReports : Test {
    // Expects the exception and allows the error line before the command runs, since both come up
    // during it. The exception does not get out of here, so the tests can go on with the crashed
    // game.
    void Crash()
    {
        game.host.ExpectException("INativeBridge");
        game.host.AllowErrors("The game crashed");
        Guard::Run([] { RunCommand("ForceCrashScriptNullReference"); });
    }
    // The ASSERT leaves just this helper when no dialog stands; the calling test goes on.
    // Afterwards the application has ended, so a test needs a new start before it can use the game
    // again.
    void CloseTheDialog()
    {
        ASSERT_TRUE(Alert::Front());
        Alert::Front()->Press(0);
        game.host.Step();
        EXPECT_TRUE(Application::Current().HasEnded());
    }
    // Kills instead of quitting, so what the new start finds is what was already on the disk. The
    // 0.2 seconds give waiting files time to go out.
    void StartAgain()
    {
        game.KillAndStartAgain();
        game.host.Run(0.2f);
    }
    std::string Folder() const { return game.host.Home() + "/CrashAttachments"; }
    std::vector<std::string> Waiting() const { return Files::List(Folder()); }
    // The default contents hold JSON within JSON: Data is a text which is itself an object with
    // the part "Old".
    void LeaveFile(const std::string& name, const std::string& contents = R"({"Data": "{\"Old\": \"part\"}"})") const
    {
        Files::CreateFolder(Folder());
        Files::WriteText(Folder() + "/" + name, contents);
    }
    // The spaces belong to the text that is looked for, so a longer path that merely begins like
    // this one does not count.
    std::vector<std::string> Uploads() const { return service.Log(" /crash-attachments "); }
    bool DidCrashInLastSession() const { return game.Get<ICrashReporter>()->DidCrashInLastSession(); }
    // Follows the link in the report instead of looking for the upload, so it also shows that the
    // link leads to the stored attachment. Blocks for up to ten seconds.
    static std::string AttachmentOf(const JsonTable& report)
    {
        WebRequest request({.address = TextAt(report, "properties", "CRASH_ATTACHMENT_URL")});
        request.SendAndWait(10.0);
        return request.Text();
    }

    // Declared before the game, so it is constructed first and destroyed after it.
    TestService service;
    BootedGame game;
};

// Its name can be read, so registering works and the failure comes later, when the data is
// collected.
struct BrokenProvider final : ICrashAttachmentDataProvider {
    std::string GetName() const override { return "Toys"; }
    std::string GetData() override { throw std::runtime_error("the box is stuck"); }
};

// Yields before it throws, so the exception comes up in a later frame and not while the fiber is
// being started.
Fibers::Routine FailInTheNextStep()
{
    co_yield Fibers::NextFrame;
    throw std::runtime_error("and again");
}

struct FailsAtTheEnd final : Component {
    void Destroyed() override { throw std::runtime_error("the last toy broke"); }
};

} // namespace

TEST_F(CrashReports, ReachTheServiceWithTheirAttachmentWhileTheDialogStands)
{
    game.Start();
    game.WaitForLevel();
    Crash();
    game.host.Run(0.2f);

    // The dialog is still open here: the upload must not depend on the player closing it.
    EXPECT_THAT(Uploads(), ElementsAre(EndsWith(".json with IsShuttingDown, PlayerPrefs -> status 200")));
    const std::vector<JsonTable> reports = ReportsOf(service);
    ASSERT_THAT(reports, SizeIs(1));
    const JsonTable& report = reports[0];
    EXPECT_THAT(TextAt(report, "exception", "message"), HasSubstr("NoneError"));
    EXPECT_THAT(TextAt(report, "exception", "stack"), ContainsRegex("ForceCrashScriptNullReference.*Commands.cpp:"));
    EXPECT_EQ(report["userId"].ToText(), game.Get<ISystemInfo>()->GetDeviceId());
    EXPECT_EQ(TextAt(report, "properties", "IsShuttingDown"), "False");
    // The property stays empty, while the whole text travels in the attachment.
    EXPECT_EQ(TextAt(report, "properties", "PlayerPrefs"), "") << "too long for a property";
    EXPECT_THAT(report["messages"].ToText(), HasSubstr("Notifying user about crash"));
    EXPECT_EQ(hashtableFromJson(AttachmentOf(report)).value()["IsShuttingDown"].ToText(), "False");

    CloseTheDialog();
    // A file is gone once its upload succeeded. The restart then has nothing to repeat, so the
    // count stays at one and the service meets no report it knows already.
    EXPECT_THAT(Waiting(), IsEmpty());
    StartAgain();
    EXPECT_THAT(service.Log("known already"), IsEmpty());
    EXPECT_THAT(Uploads(), SizeIs(1));
}

TEST_F(CrashReports, LeaveAlthoughAFiberFailsInEveryFrameAndASecondExceptionAddsNone)
{
    game.Start();
    Crash();
    Fibers::Fiber fiber;
    // Each round starts a fresh routine that fails in the step after it, which makes six more
    // exceptions. The upload has to get through between them, and the six add no report to the
    // first.
    for (int frame = 0; frame < 6; ++frame) {
        game.host.ExpectException("and again");
        fiber.Start(FailInTheNextStep());
        game.host.Step();
    }
    EXPECT_THAT(Uploads(), SizeIs(1));
    EXPECT_THAT(Waiting(), IsEmpty());
    EXPECT_THAT(ReportsOf(service), SizeIs(1));
}

TEST_F(CrashReports, OfACrashBeforeTheContainerTheAttachmentIsSentWhenThereIsOne)
{
    StartFirstScene();
    Crash();
    // The attachment is on the disk at once, but there is nothing to send it with until the
    // container exists a few frames later.
    EXPECT_THAT(Waiting(), SizeIs(1));
    EXPECT_THAT(Uploads(), IsEmpty());
    game.host.Run(0.2f);
    EXPECT_THAT(Waiting(), IsEmpty());
    EXPECT_THAT(Uploads(), SizeIs(1));
}

TEST_F(CrashReports, WaitWhileTheServiceIsOffOrFailsAndGoAtALaterStart)
{
    service.Kill();
    game.Start();
    Crash();
    game.host.Run(0.2f);
    CloseTheDialog();

    service.Start();
    // An order for /crash also covers /crash-attachments, as the status 500 of the upload shows. A
    // failed answer must leave the file in place for the next start.
    service.Order("/crash status 500");
    StartAgain();
    EXPECT_THAT(Uploads(), ElementsAre(EndsWith("status 500")));
    EXPECT_THAT(Waiting(), SizeIs(1));

    service.Order("/crash normal");
    StartAgain();
    EXPECT_THAT(Waiting(), IsEmpty());
    // The report was held back as well and arrives once, in spite of three starts.
    EXPECT_THAT(ReportsOf(service), SizeIs(1));
}

TEST_F(CrashReports, WaitingFilesGoOneAfterAnotherAndAMuteServiceHasAMinuteOfRealTime)
{
    for (const char* const name : {"a.json", "b.json", "c.json"})
        LeaveFile(name);
    // Just the first request gets no answer, so a.json is the one that hangs.
    service.Order("/crash-attachments mute --times 1");
    game.Start();
    // With the game's time standing still, the limit can only be reached if it counts real time.
    Clock::SetTimeScale(0.0f);
    game.host.Step(59.0f);
    // After 59 seconds a.json is still pending, and b.json and c.json have not overtaken it.
    EXPECT_THAT(Waiting(), SizeIs(3));

    // 59 + 2 = 61 seconds is past the minute: a.json is given up but kept for a later start, and
    // the other two follow.
    game.host.Step(2.0f);
    game.host.Run(0.1f);
    EXPECT_THAT(Waiting(), ElementsAre(EndsWith("a.json")));
    EXPECT_THAT(service.Log("signed"), ElementsAre(HasSubstr("b.json"), HasSubstr("c.json")));
}

TEST_F(CrashReports, QuittingDoesNotWaitForAMuteService)
{
    service.Order("/crash mute");
    game.Start();
    Crash();
    game.host.Run(0.1f);
    // One step after the button the application must have ended, although the upload is still
    // open. The file stays for the next start.
    CloseTheDialog();
    EXPECT_THAT(Waiting(), SizeIs(1));
}

TEST_F(CrashReports, UnreadableAndForeignFilesAreSkippedAndEmptyOnesDeleted)
{
    LeaveFile("a-empty.json", R"({"Data": ""})");
    // The inner text breaks off after its first brace, and the next file has a number without an
    // exponent. Neither is sent, and both are gone at the end.
    LeaveFile("b-torn.json", R"({"Data": "{)");
    LeaveFile("c-odd.json", R"({"Data": [1e]})");
    LeaveFile("holiday.png", "not ours");
    LeaveFile("z.json");
    // The link can be opened, but reading from address 0 fails. Taking away permissions would not
    // stop root from reading.
    ASSERT_EQ(symlink("/proc/self/mem", (Folder() + "/d-unreadable.json").c_str()), 0); // even for root
    // A folder stands where the session file belongs, and the report begins with a byte that
    // cannot occur in UTF-8. Both must be cleared away without counting as a crash.
    Files::CreateFolder(game.host.Home() + "/CrashReports/session");
    Files::WriteText(game.host.Home() + "/CrashReports/1.report", "\xff rubbish");

    game.Start();
    game.host.Run(0.2f);
    // z.json comes last by name, so its upload shows that none of the files before it held up the
    // rest.
    EXPECT_THAT(Uploads(), ElementsAre(HasSubstr("signed z.json")));
    EXPECT_THAT(Waiting(), ElementsAre(EndsWith("d-unreadable.json"), EndsWith("holiday.png")));
    EXPECT_THAT(Files::List(game.host.Home() + "/CrashReports"), IsEmpty());
    EXPECT_FALSE(DidCrashInLastSession());
}

TEST_F(CrashReports, AnUploadWithTheWrongKeyIsRefusedAndStays)
{
    // Signs with another key than the game does, so the signature of the upload cannot match. A
    // refusal keeps the file, just as a failure of the service does.
    const TestService suspicious({{"HMAC_SIGNATURE_SECRET", "another"}});
    LeaveFile("abc.json");
    game.Start();
    game.host.Run(0.2f);
    EXPECT_THAT(suspicious.Log("/crash-attachments"), ElementsAre(EndsWith("wrong signature -> status 403")));
    EXPECT_THAT(Waiting(), SizeIs(1));
}

TEST_F(CrashReports, WithoutItsFolderOrOnAFullDiskTheAttachmentIsSentWithoutBeingStored)
{
    for (const bool isDiskFull : {false, true}) {
        SCOPED_TRACE(isDiskFull ? "full disk" : "no folder");
        game.host.KillAndRestart();
        Files::DeleteFolder(Folder());
        // In the first round a plain file has the folder's name, so the folder cannot be created.
        // In the second the folder is possible but writing fails.
        if (!isDiskFull)
            Files::WriteText(Folder(), "in the way");
        game.Start();
        game.host.AllowErrors("Progress isn't saved");
        // Set after the start, so that the game can still write while it boots.
        Files::SimulateFullDisk(isDiskFull);
        Crash();
        game.host.Run(0.2f);

        // Both rounds share one service, so the report of the second round is at index 1.
        const JsonTable report = ReportsOf(service).at(isDiskFull ? 1 : 0);
        EXPECT_THAT(report["breadcrumbs"].ToText(), HasSubstr("Sending attachments without storing them on disk"));
        EXPECT_THAT(AttachmentOf(report), HasSubstr("PlayerPrefs"));
        CloseTheDialog();
    }
    StartAgain();
    EXPECT_THAT(Uploads(), SizeIs(2));
}

TEST_F(CrashReports, AProviderThatThrowsHasTheExceptionAsItsPart)
{
    game.Start();
    const auto registry = game.Get<ICrashAttachmentDataProviderRegistry>();
    registry->Register(MakeRef<BrokenProvider>());
    EXPECT_THAT([&] { registry->Register(MakeRef<BrokenProvider>()); },
        ThrowsMessage<std::invalid_argument>("Attachment with name Toys is already registered"));
    Crash();
    game.host.Run(0.2f);
    const JsonTable parts = hashtableFromJson(AttachmentOf(ReportsOf(service).at(0))).value();
    EXPECT_THAT(parts["Toys"].ToText(), StartsWith("std.runtime_error: the box is stuck"));
    // IsShuttingDown, PlayerPrefs and Toys: one failing provider does not cost the others their
    // parts.
    EXPECT_EQ(parts.Count(), 3u);
    CloseTheDialog();
}

TEST_F(CrashReports, TheFlagIsOnTheDiskAtOnceAfterACrashAndAfterARotation)
{
    game.Start();
    EXPECT_FALSE(DidCrashInLastSession());
    Crash();
    game.host.KillAndRestart(); // before any frame could write

    const auto text = [] { return "Crashed"; };
    // Asking for the flag here uses it up: the crash counts for this start, and the two starts
    // after it must say false.
    EXPECT_TRUE(CrashSdkSystemBuilder::PreBootBuild({text, text, text}, "game", "app")->DidCrashInLastSession());
    game.KillAndStartAgain();
    EXPECT_FALSE(DidCrashInLastSession());
    game.QuitAndStartAgain();
    EXPECT_FALSE(DidCrashInLastSession());
}

TEST_F(CrashReports, ShowEveryStoredNameButOnlyNumbersAndHarmlessTexts)
{
    DevelopmentLogin::SetWanted("ann");
    game.StartAtLevel(4, 3, 1234);
    game.WaitFor<Client::MainFlow::MainView>();
    ASSERT_TRUE(game.host.RunUntil([&] { return game.Get<IInstallId>()->IsSet(); }, 5.0f));
    const auto account = [this] { return game.Get<KorvaneModules::AccountModule::IAccount>(); };
    ASSERT_TRUE(game.host.RunUntil([&] { return account()->IsUserLoggedIn(); }, 5.0f));
    game.host.Run(1.0f);
    // A text that must be held back and a number that must be shown, both looked for further down.
    KorvanePlayerPrefs::SetSignedString("KorvaneModules.PurchasingCompletedIAPPurchasesV2", "transaction-0815");
    KorvanePlayerPrefs::SetInt("Volume", 4711);
    const std::string installId = game.Get<IInstallId>()->Get().value();
    const std::string secrets[] = {Constants::SHARED_GAME_SECRET, Constants::HMAC_SIGNATURE_SECRET, installId,
        game.Get<KorvaneModules::KorvaneCloud::RequestManagement::IServerInformation>()->GetNonceValue(),
        "transaction-0815", account()->GetCloudUser()->AuthSecret.value(), account()->GetExternalUser()->AccessToken};
    // Taken before the crash, so that each name stored by then has to turn up in the attachment.
    const std::vector<std::string> keys = Preferences::Keys();

    Crash();
    // Has to be read before the host runs on, because the file is deleted after its upload.
    const std::string file = Waiting().at(0);
    std::string sent = Files::ReadText(file);
    RunCommand("GetPreferencesAsJson");
    game.host.Run(0.2f);
    const JsonTable report = ReportsOf(service).at(0);
    // Gathers all that could give a secret away: the stored file, the report, the service's log
    // and the game's own log lines.
    sent += toJson(report) + service.Run({"log"});
    for (const LogMessage& line : game.host.Lines())
        sent += line.text;
    for (const std::string& secret : secrets)
        EXPECT_THAT(sent, Not(HasSubstr(secret)));

    const std::string preferences = hashtableFromJson(AttachmentOf(report)).value()["PlayerPrefs"].ToText();
    for (const std::string& key : keys)
        EXPECT_THAT(preferences, HasSubstr(key));
    EXPECT_THAT(preferences, HasSubstr(":4711"));
    // The quotes are escaped because the preferences contain JSON as a text. 1234 is the number
    // given to StartAtLevel.
    EXPECT_THAT(preferences, HasSubstr(R"(\"Coin\":1234)"));
    EXPECT_THAT(preferences, HasSubstr("Life_Regeneration"));

    const std::string key = "quar-low/crash-attachments/production/" + Paths::Name(file);
    const JsonTable upload = hashtableFromJson(service.Run({"state", "crash-attachments", key})).value();
    // The install id does reach the service, in the context of the upload, although it must not
    // appear in the texts searched above.
    EXPECT_EQ(TextAt(upload, "context", "installId"), installId);
}

TEST(CrashAtTheEnd, AnExceptionWhileTheSceneIsTornDownEndsWith70AndIsReportedAtTheNextStart)
{
    const TestService service;
    const std::string home = TempDir() + "crash-at-the-end";
    Files::CreateFolder(home);
    // Lets the game quit by itself; otherwise Launch would not return.
    Files::WriteText(home + "/script", "0.1 quit");
    std::vector<std::string> words = {"quarlow", "--offscreen", "--fast", "--home", home, "--script", home + "/script",
        "--service", service.Address()};
    // The pointers lead into the strings of words, which must not change or move while Launch uses
    // them.
    std::vector<char*> arguments;
    for (std::string& word : words)
        arguments.push_back(word.data());
    const auto launch = [&](void (*startFirstScene)()) {
        return Launch(static_cast<int>(arguments.size()), arguments.data(), startFirstScene);
    };

    LogWatch log;
    log.ExpectException("the last toy broke");
    log.ExpectError("The game crashed");
    const auto startWithAFault = [] {
        StartFirstScene();
        Scene::Create("Toy").AddComponent<FailsAtTheEnd>();
    };
    // The fault shows up after the script has quit, when the component is destroyed, so it is too
    // late to send anything. The second launch ends normally and delivers the report.
    EXPECT_EQ(launch(startWithAFault), 70);
    EXPECT_EQ(launch(StartFirstScene), 0);
    Folders::Restart();

    // Once over both launches: the first has no crash behind it, the second has.
    EXPECT_THAT(log.Lines(), Contains(Field(&LogMessage::text, "DidCrashInLastSession: true")).Times(1));
    const std::vector<JsonTable> reports = ReportsOf(service);
    ASSERT_THAT(reports, SizeIs(1));
    // Contrast with a crash in the running game, where the same property is "False".
    EXPECT_EQ(TextAt(reports[0], "properties", "IsShuttingDown"), "True");
    EXPECT_THAT(TextAt(reports[0], "exception", "stack"), HasSubstr("FailsAtTheEnd::Destroyed"));
    EXPECT_THAT(service.Log("signed"), SizeIs(1));
}
