/*
 * Checks which configuration document a run uses after downloads, restarts, damage and app
 * updates. A test begins a run through the fixture, feeds it JSON through Download, restarts the
 * host and reads the values that a later run hands out. Preferences outlive a restart, so what one
 * run stores is the input of the next. Begin leaves the boot unfinished while BeginAndBoot
 * completes it, which matters because a downloaded document is given up after a run that was
 * killed before its boot was done.
 */
#include "composition/DIContainer.h"
#include "engine/device/DeviceFacts.h"
#include "engine/storage/Preferences.h"
#include "runtime/device/SystemInfoHelperSystemBuilder.h"
#include "runtime/json/JsonText.h"
#include "runtime/preferences/KorvanePlayerPrefs.h"
#include "runtime/preferences/PlayerPrefsStrings.h"
#include "tests/runtime/configuration/ConfigurationFixture.h"

using namespace KorvaneModules;
using Engine::LogKind;
using KorvanePrefs::PlayerPrefsSignedString;

namespace {

// The two parts that StoredDocument passes, joined into one name. They must stay in step, or the
// raw damage below would hit a preference that nobody reads.
constexpr const char* StoredName = "ConfigurationPersistentConfiguration";

// Dereferences the parsed result without a check, so the text must be well-formed JSON. Malformed
// documents are put straight into the preferences instead.
void Download(const Ref<Configuration::ConfigurationSystem>& system, const char* document)
{
    system->configurationUpdateController->Update(*hashtableFromJson(document));
}

// Saving through this signs the text, so a test can store a document whose signature is right and
// whose content is still unusable.
PlayerPrefsSignedString StoredDocument()
{
    return {"Configuration", "PersistentConfiguration"};
}

} // namespace

TEST_F(ConfigurationFixture, StartsWithTheShippedDocument)
{
    const Run run = Begin();
    EXPECT_EQ(run.Version(), 3);
    EXPECT_EQ(run.Get<TestShop>()->Price, 10);
    EXPECT_EQ(run.Get<TestEvent>()->Level, 5) << "an absent module has the values of its class";
    EXPECT_FALSE(run.Get<Run>()) << "no module";
    EXPECT_EQ(hashtableFromJson(StoredDocument().Load()), hashtableFromJson(Shipped));
    EXPECT_EQ(PlayerPrefsSignedString("Configuration", "LastStoredBundleVersion").Load(), R"({"BundleVersion":1})");
    EXPECT_EQ(host->Count(LogKind::Warning), 0u);
}

TEST_F(ConfigurationFixture, ADownloadChangesJustTheModulesThatItHolds)
{
    const Run run = BeginAndBoot();
    Download(run.configuration, R"({"TestEvent": {"level": 8}, "Future": [1]})");
    const Ref<TestShop> held = run.Get<TestShop>();
    int updates = 0;
    // Subscribes after the first download, so the count of 1 below belongs to the second one
    // alone.
    const Subscription updated =
        run.configuration->configurationRepository->ConfigurationUpdated().Subscribe([&] { ++updates; });

    // The new TestShop has an unreadable price and no "open" field, so it falls to 0 and false
    // instead of keeping the shipped values. TestEvent isn't mentioned and keeps level 8 from the
    // download before.
    Download(run.configuration, R"({"Version": 4, "TestShop": {"price": "much"}})");
    EXPECT_EQ(updates, 1);
    EXPECT_EQ(held->Price, 10) << "who holds the old one keeps it";

    host->QuitAndRestart();
    // Compares the run that took the downloads with a fresh one that reads the stored text:
    // merging in memory and storing must give the same result.
    for (const Run& each : {run, Begin()}) {
        EXPECT_EQ(each.Version(), 4);
        EXPECT_EQ(each.Get<TestShop>()->Price, 0) << "a text that is no number";
        EXPECT_FALSE(each.Get<TestShop>()->IsOpen) << "a module is replaced whole";
        EXPECT_EQ(each.Get<TestEvent>()->Level, 8);
    }
}

TEST_F(ConfigurationFixture, WithoutAReadableStoredDocumentTheShippedOneHolds)
{
    const std::string key = KorvanePlayerPrefs::HashName(StoredName);
    // The first three spoil the raw entry: an added character, a text that is too short, no entry.
    // The others are signed properly but hold a Version of the wrong kind, a number just above the
    // largest finite double (about 1.7976931348623157E+308), an array in place of an object, and a
    // text that breaks off.
    const std::function<void()> damages[] = {
        [&] { Engine::Preferences::SetText(key, Engine::Preferences::GetText(key) + "0"); },
        [&] { Engine::Preferences::SetText(key, "short"); },
        [&] { Engine::Preferences::Delete(key); },
        [] { StoredDocument().Save(R"({"Version": [4], "TestShop": {"price": 20}})"); },
        [] { StoredDocument().Save(R"({"Version": null})"); },
        [] { StoredDocument().Save(R"({"Version": 4, "Huge": 1.79769313486232E+308})"); },
        [] { StoredDocument().Save("[]"); },
        [] { StoredDocument().Save(R"({"Version": 4, "TestShop")"); },
    };
    host->ExpectError("wrong signature");
    for (const auto& damage : damages) {
        // Gives the index of the damage. This works because the loop variable is a reference into
        // the array; a copy would have an unrelated address.
        SCOPED_TRACE(&damage - damages);
        // Stores a good document with price 20 first, so that a price of 10 after the damage
        // proves the fall back.
        Download(BeginAndBoot().configuration, R"({"Version": 4, "TestShop": {"price": 20}})");
        damage();
        const size_t warnings = host->Count(LogKind::Warning);
        for (int start = 0; start < 2; ++start) {
            host->QuitAndRestart();
            const Run run = BeginAndBoot();
            EXPECT_EQ(run.Version(), 3);
            EXPECT_EQ(run.Get<TestShop>()->Price, 10);
        }
        EXPECT_EQ(host->Count(LogKind::Warning), warnings + 1) << "only at the first start";
    }
}

TEST_F(ConfigurationFixture, ADownloadThatCantBeReadIsNeverStored)
{
    // The last one is a number, but far above 2147483647, the most that a signed 32-bit integer
    // holds.
    for (const char* const version : {"null", "[5]", "{}", "true", "99999999999"}) {
        SCOPED_TRACE(version);
        const size_t warnings = host->Count(LogKind::Warning);
        // TestShop is readable here, yet its price must stay 10: a bad Version refuses the
        // download as a whole.
        const std::string document = std::string(R"({"TestShop": {"price": 20}, "Version": )") + version + "}";
        const Run run = BeginAndBoot();
        Download(run.configuration, document.c_str());
        EXPECT_EQ(host->Count(LogKind::Warning), warnings + 1);
        EXPECT_EQ(run.Get<TestShop>()->Price, 10);
        host->QuitAndRestart();
        EXPECT_EQ(BeginAndBoot().Get<TestShop>()->Price, 10);
        EXPECT_EQ(host->Count(LogKind::Warning), warnings + 1);
    }
}

TEST_F(ConfigurationFixture, AModuleOfTheWrongShapeComesFromTheShippedDocumentAtEveryStart)
{
    // The first module has a usable price of 20, but "open" is a text. Since the price stays 10,
    // one bad field is enough to refuse the module.
    for (const char* const module : {R"({"price": 20, "open": "yes"})", "[]", "7", "null", R"({"_type_": "other"})"}) {
        SCOPED_TRACE(module);
        const Run run = BeginAndBoot();
        size_t conflicts = 0;
        const Subscription conflict = run.configuration->configurationEvents->ConfigurationConflict().Subscribe(
            [&](const Configuration::ConfigurationConflicts& found) { conflicts += found.Conflicts.size(); });
        Download(run.configuration, (std::string(R"({"Version": 4, "TestShop": )") + module + "}").c_str());
        EXPECT_EQ(conflicts, 1u);
        EXPECT_EQ(run.Get<TestShop>()->Price, 10);
        for (int start = 0; start < 2; ++start) {
            host->QuitAndRestart();
            const size_t warnings = host->Count(LogKind::Warning);
            const Run later = BeginAndBoot();
            // Unlike an unreadable document, this one stays stored with its version 4, and just
            // the module is replaced. The conflict is therefore found anew, with one more warning
            // at each start.
            EXPECT_EQ(later.Version(), 4);
            EXPECT_EQ(later.Get<TestShop>()->Price, 10);
            EXPECT_EQ(host->Count(LogKind::Warning), warnings + 1);
        }
    }
}

TEST_F(ConfigurationFixture, AfterARunThatWasKilledDuringBootTheShippedDocumentHolds)
{
    Download(BeginAndBoot().configuration, R"({"Version": 4, "TestShop": {"price": 20}})");
    host->QuitAndRestart();
    EXPECT_EQ(Begin().Get<TestShop>()->Price, 20); // It never completes its boot.
    EXPECT_EQ(host->Count(LogKind::Warning), 0u);
    // The kill follows a start whose boot was never completed, so the next start drops the stored
    // document and the price goes from 20 to 10.
    host->KillAndRestart();
    EXPECT_EQ(BeginAndBoot().Get<TestShop>()->Price, 10);
    EXPECT_EQ(host->Count(LogKind::Warning), 1u) << "the recovery is reported";
    host->QuitAndRestart();
    EXPECT_EQ(BeginAndBoot().Version(), 3);
    EXPECT_EQ(host->Count(LogKind::Warning), 1u);
}

TEST_F(ConfigurationFixture, AfterAResetADownloadLiesOnTopOfTheShippedDocument)
{
    const Run run = BeginAndBoot();
    Download(run.configuration, R"({"TestShop": {"price": 20}})");
    // Without this the second download would be merged onto the first, and the price would still
    // be 20.
    run.configuration->configurationUpdateController->ResetRepository();
    Download(run.configuration, R"({"Version": 4, "TestEvent": {"level": 8}})");
    host->QuitAndRestart();
    for (const Run& each : {run, Begin()}) {
        EXPECT_EQ(each.Get<TestShop>()->Price, 10);
        EXPECT_EQ(each.Get<TestEvent>()->Level, 8);
    }
}

TEST_F(ConfigurationFixture, AnUpdateOfTheAppDropsTheDownloadedDocument)
{
    Download(BeginAndBoot().configuration, R"({"Version": 4})");
    host->QuitAndRestart();
    Engine::DeviceFacts facts;
    // The earlier run stored bundle version 1, so 2 makes the next start see another build of the
    // app.
    facts.versionCode = 2;
    Engine::DeviceFacts::Set(facts);
    EXPECT_EQ(BeginAndBoot().Version(), 3);
}

TEST_F(ConfigurationFixture, DropsTheDownloadedDocumentWhenADeveloperHasEditedTheShippedOne)
{
    Download(BeginAndBoot().configuration, R"({"Version": 4, "TestShop": {"price": 20}})");
    host->QuitAndRestart();
    // The version stays 3, so a comparison of version numbers alone wouldn't notice the edit.
    // Price 15 is neither the downloaded 20 nor the old 10.
    Engine::Files::WriteText(ShippedFile(), R"({"Version": 3, "TestShop": {"price": 15}})");
    EXPECT_EQ(BeginAndBoot().Get<TestShop>()->Price, 15);
}

TEST_F(ConfigurationFixture, SystemsMayAskTheContainerForTheRepositoryByTheNameOfItsGetter)
{
    DI::DIContainer container({typeid(ApplicationLifeCycle::ApplicationLifeCycleSystemBuilder),
        typeid(SystemInfoHelperModule::SystemInfoHelperSystemBuilder),
        typeid(Configuration::ConfigurationSystemBuilder)});
    const auto getter = container.Resolver().Resolve<Configuration::IConfigurationRepositoryGetter>();
    EXPECT_EQ(getter->GetConfig<TestShop>()->Price, 10);
}

TEST(ProjectConfiguration, CanBeReadByEveryModule)
{
    // Uses a host with default options instead of the fixture, so the document read here isn't the
    // fixture's. A module of the wrong shape would show up as a warning.
    Engine::TestHost host;
    const auto events = Engine::Cast<ApplicationLifeCycle::ApplicationLifeCycleSystemBuilder::System>(
        ApplicationLifeCycle::ApplicationLifeCycleSystemBuilder().Build());
    const Ref<Foundation::ISystem> system = Configuration::ConfigurationSystemBuilder(
        MakeRef<SystemInfoHelperModule::SystemInfo>(), events->applicationLifeCycleEvents)
                                                .Build();
    EXPECT_GE(Engine::Cast<Configuration::ConfigurationSystem>(system)->configurationRepository->GetVersion(), 1);
    EXPECT_EQ(host.Count(LogKind::Warning), 0u);
}
