/*
 * Checks how the settings store keeps its providers on disk, restores them from documents and
 * works out what differs from the cloud's copy. Most tests use a small store with two providers,
 * one in the public table and one in the private one, on a test host that plays frames, pauses,
 * kills and quits. Changes are made directly on the objects that the store hands out and then
 * marked for saving; reopening the store shows what was really written. The last two tests build
 * the store with the providers of the game instead.
 */
#include "services/settings/UserSettingsManager.h"

#include "economy/inventory/PersistableState.h"
#include "engine/scene/Scene.h"
#include "engine/testing/TestHost.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "level/progression/LevelProgression.h"
#include "runtime/json/JsonText.h"
#include "runtime/preferences/KorvanePlayerPrefs.h"
#include "services/cloud/records/UserSettingsRecords.h"
#include "services/settings/SettingsProviderUtilities.h"
#include "services/settings/UserSettingsSystemBuilder.h"

#include <gmock/gmock.h>

using Engine::MakeRef;
using Engine::Ref;
using Engine::TypeDescription;
using Korvane::SettingsProviderAttribute;
using Korvane::UserSettingsManager;
using KorvaneModules::KorvaneCloud::Api::UserSettingsDTO;
using KorvaneModules::Quarlow::LevelProgression;
using KorvaneModules::UserSettings::BakedSettingsProviders;
using KorvaneModules::UserSettings::SettingsProviderUtilities;
using KorvaneModules::UserSettings::UserSettingsSystemBuilder;

namespace {

struct Hat final : Korvane::IPersistableState<Hat> {
    std::string Color = "none";
    std::vector<int> Feathers;

    void MergeFromOther(const Hat&, const Ref<Hat>&) override { }
    static void Describe(TypeDescription<Hat>& type)
    {
        // The true in the attribute puts the hat into the public table; the purse goes without it
        // and ends up in the private one. The short Json names are the keys in the stored text.
        type.Attribute(SettingsProviderAttribute{"hat", true}).Json<&Hat::Color>("c").Json<&Hat::Feathers>("f");
    }
};

struct Purse final : Korvane::IPersistableState<Purse> {
    int Money = 0;
    bool IsOpen = false;

    void MergeFromOther(const Purse&, const Ref<Purse>&) override { }
    static void Describe(TypeDescription<Purse>& type)
    {
        type.Attribute(SettingsProviderAttribute{"purse"}).Json<&Purse::Money>("m").Json<&Purse::IsOpen>("o");
    }
};

// Neither registered as a type nor listed as a provider, to see how the store answers a request
// for something it does not know.
struct Stranger { };

struct HatAndPurse final : KorvaneModules::UserSettings::ISettingsProviderRepository {
    Korvane::SettingsProviders GetAll() const override
    {
        return BakedSettingsProviders::GetMap({typeid(Hat), typeid(Purse)});
    }
};

/// Spends money in the very last callback.
struct SpendsLast final : Engine::Component {
    Ref<UserSettingsManager> settings;

    void Spend() const
    {
        settings->GetSettings<Purse>()->Money -= 1;
        settings->SaveLocalSettings();
    }
    // Called for the pause and for the return from it, so a test that also resumed would spend
    // twice.
    void Paused(bool) override { Spend(); }
    void Quit() override { Spend(); }
};

class UserSettings : public testing::Test {
protected:
    // Types are registered for the whole suite, before the first fixture opens a store that looks
    // them up.
    static void SetUpTestSuite() { Engine::Types::AddModule("com.vudaradidave.settings.tests").Add<Hat, Purse>(); }

    static Ref<UserSettingsManager> Open(KorvaneModules::UserSettings::UserSettingsInitializationData hooks = {})
    {
        return UserSettingsSystemBuilder::BuildStore(HatAndPurse(), std::move(hooks));
    }
    int StoredMoney()
    {
        // The old store is let go before the new one opens, so the value comes from the disk.
        // References to settings taken earlier belong to the old store from then on.
        settings = nullptr;
        settings = Open();
        return settings->GetSettings<Purse>()->Money;
    }

    // Has to stand before the store: members are built in this order, and the store is opened on a
    // running host and destroyed before it.
    Engine::TestHost host;
    Ref<UserSettingsManager> settings = Open();
};

} // namespace

TEST_F(UserSettings, ManyMarksOfOneFrameAreWrittenOnceAtItsEnd)
{
    int writings = 0;
    const Engine::Subscription saved = settings->SettingsSaved().Subscribe([&writings] { ++writings; });
    host.Step();
    EXPECT_EQ(writings, 0);

    settings->GetSettings<Purse>()->Money = 7;
    settings->GetSettings<Hat>()->Feathers = {1, 2};
    // Marking twice asks for a single writing, and it happens at the end of the frame rather than
    // in the call. Both providers changed before it are included.
    settings->SaveLocalSettings();
    settings->SaveLocalSettings();
    EXPECT_EQ(writings, 0);
    host.Run(0.1f);
    EXPECT_EQ(writings, 1);

    EXPECT_EQ(StoredMoney(), 7);
    // The inner parentheses keep the macro from taking the comma in the braces as the start of
    // another argument.
    EXPECT_EQ(settings->GetSettings<Hat>()->Feathers, (std::vector{1, 2}));
}

TEST_F(UserSettings, WhatIsMarkedDuringAPauseOrTheQuitReachesTheDisk)
{
    settings->GetSettings<Purse>()->Money = 10;
    Engine::Scene::Create("Spender").AddComponent<SpendsLast>().settings = settings;
    host.SetPaused(true);
    // The component now holds the store, so the test itself does not take part in the writing. The
    // spending happens in the pause callback: 10 - 1 = 9 has to be on disk before the kill,
    // without another frame.
    settings = nullptr;
    host.KillAndRestart();
    EXPECT_EQ(StoredMoney(), 9);

    // StoredMoney has opened a new store in the meantime, so this component works on that one. No
    // pause happens this time, and the 8 comes from Quit alone.
    Engine::Scene::Create("Spender").AddComponent<SpendsLast>().settings = settings;
    settings = nullptr;
    host.QuitAndRestart();
    EXPECT_EQ(StoredMoney(), 8);
}

TEST_F(UserSettings, AnEntryThatCantBeReadStartsAnewAloneAndWithoutHarmToOthers)
{
    settings->GetSettings<Purse>()->Money = 5;
    settings->GetSettings<Hat>()->Color = "red";
    settings->SaveLocalSettingsForAllTypes();
    // Broken in different ways: a bool given as a word, text that is no JSON, and JSON that is no
    // object. The purse starts at its defaults while the hat, stored under a key of its own, stays
    // red.
    for (const char* const broken : {R"({"o":"perhaps"})", R"({"m":1x})", "[1]", ""}) {
        KorvanePlayerPrefs::SetSecuredString("UserSettingsManagerLocalPrivateUserSettings_purse", broken);
        EXPECT_EQ(StoredMoney(), 0) << broken;
        EXPECT_EQ(settings->GetSettings<Hat>()->Color, "red") << broken;
    }
}

TEST_F(UserSettings, RestoringTakesOverBothTablesOrNeither)
{
    const Ref<Purse> held = settings->GetSettings<Purse>();
    held->Money = 3;
    // The last two have one good table and one bad one, in either order. The good half must not be
    // taken over, so both tables have to be read completely before anything is replaced.
    const char* const refused[] = {"", "{", "[]", R"({"something":{}})",
        R"({"publicSettings":{"hat":{"c":"red"}},"privateSettings":{"purse":{"o":"perhaps"}}})",
        R"({"publicSettings":{"hat":{"f":[1x]}},"privateSettings":{"purse":{"m":4}}})"};
    for (const char* const document : refused) {
        EXPECT_FALSE(settings->Restore(document)) << document;
        // The same object as before, not just an equal one: a refused document leaves references
        // valid that others hold.
        EXPECT_EQ(settings->GetSettings<Purse>(), held) << document;
        EXPECT_EQ(settings->GetSettings<Hat>()->Color, "none") << document;
    }

    EXPECT_TRUE(settings->Restore(R"({"publicSettings":{"hat":{"c":"red"}},"privateSettings":{"purse":{"m":4}}})"));
    held->Money = 1000; // Lost: the purse is another one now.
    // Nobody called for saving here; restoring marks the settings itself, and the end of the frame
    // writes them.
    host.Step();
    EXPECT_EQ(StoredMoney(), 4);
    EXPECT_EQ(settings->GetSettings<Hat>()->Color, "red");
}

TEST_F(UserSettings, AProviderWhoseRestoredValueIsNoObjectGetsItsDefaults)
{
    settings->GetSettings<Purse>()->Money = 3;
    // A document with one of the two tables is enough. The 5 is valid JSON but can't fill a purse,
    // so the purse gets a new object with Money 0 instead of keeping the 3 or being missing.
    EXPECT_TRUE(settings->Restore(R"({"privateSettings":{"purse":5}})"));
    ASSERT_TRUE(settings->GetSettings<Purse>());
    EXPECT_EQ(settings->GetSettings<Purse>()->Money, 0);
}

TEST_F(UserSettings, TablesOfOlderVersionsAreTakenApartOnce)
{
    const std::string done = "FullUserSettingsStorageMigrationDone";
    // Makes the store believe it has not yet taken the old table apart, in which the providers lie
    // together under one key.
    KorvanePlayerPrefs::DeleteKey(done);
    KorvanePlayerPrefs::SetSecuredString(
        UserSettingsManager::PREFS_LOCAL_PRIVATE_USER_SETTINGS, R"({"_settingsVersion":0,"purse":{"m":11}})");
    EXPECT_EQ(StoredMoney(), 11);

    settings->GetSettings<Purse>()->Money = 12;
    settings->SaveLocalSettingsForAllTypes();
    // The old table still says 11. Reading 12 shows that it is not taken apart again over newer
    // values.
    EXPECT_EQ(StoredMoney(), 12);
}

// Compares the settings with the cloud's copy and names differences by table, provider and key.
// Without a copy there is nothing to compare with, hence no changes at first.
TEST_F(UserSettings, ChangesSinceTheCloudsCopyAreNamedByTheirPaths)
{
    EXPECT_FALSE(settings->AnyLocalChanges());
    const auto copy = MakeRef<UserSettingsDTO>();
    // Money is the text "3" here, and the number 3 set later must not count as a change. The key
    // "old" belongs to no provider and has to be reported for removal.
    copy->PrivateSettings = {{"_settingsVersion", 0}, {"purse", JsonTable{{"m", "3"}, {"o", false}}}, {"old", 1}};
    copy->PublicSettings = {{"_settingsVersion", 0}, {"hat", JsonTable{{"c", "none"}, {"f", JsonList{1, 2}}}}};
    settings->Set(copy);
    StoredMoney(); // Opens the store anew: the copy is kept.

    settings->GetSettings<Purse>()->Money = 3;
    settings->GetSettings<Purse>()->IsOpen = true;
    settings->GetSettings<Hat>()->Feathers = {1, 5};
    ASSERT_TRUE(settings->AnyLocalChanges());
    JsonTable set;
    JsonTable unset;
    settings->GetChanges(set, unset);
    // The list goes out whole, as [1,5], although just its second element differs.
    EXPECT_EQ(toJson(set), R"({"privateSettings.purse.o":true,"publicSettings.hat.f":[1,5]})");
    EXPECT_EQ(toJson(unset), R"({"privateSettings.old":true})");

    settings->Restore(copy->PublicSettings, copy->PrivateSettings);
    // Once the leftover key is gone from the copy as well, both sides agree again.
    copy->PrivateSettings.Remove("old");
    settings->Set(copy);
    EXPECT_FALSE(settings->AnyLocalChanges());
}

TEST_F(UserSettings, OnlyProvidersAreAnswered)
{
    host.ExpectError("Stranger");
    EXPECT_FALSE(settings->GetSettings<Stranger>());
    EXPECT_EQ(host.Count(Engine::LogKind::Error), 1u);
    settings->ResetSettings<Stranger>();
    settings->GetSettings<Purse>()->Money = 2;
    settings->ResetSettings<Purse>();
    EXPECT_EQ(settings->GetSettings<Purse>()->Money, 0);
    // Read from the given text alone: the store's own purse has just been reset to 0.
    EXPECT_EQ(settings->GetSettingsFromRawData<Purse>(R"({"privateSettings":{"purse":{"m":6}}})")->Money, 6);
}

TEST_F(UserSettings, DefaultsAreAskedForUntilOneProviderIsStoredAndWhatIsStoredIsConverted)
{
    int firstRuns = 0;
    // The hooks count how often defaults are asked for, and convert stored tables by giving the
    // purse 99.
    const auto open = [&] {
        settings = nullptr;
        settings = Open({.defaultSettingsHandler = [&](Korvane::IUserSettings&) { ++firstRuns; },
            .versionConverter = [](JsonTable& privateTable,
                                    JsonTable&) { privateTable.Set("purse", JsonTable{{"m", 99}}); }});
    };
    open();
    host.Step();
    open();
    EXPECT_EQ(firstRuns, 2) << "Nothing is written until something is marked";
    // The converter has not run, or this would be 99: with nothing stored there is nothing to
    // convert.
    EXPECT_EQ(settings->GetSettings<Purse>()->Money, 0);

    settings->GetSettings<Hat>()->Color = "red";
    settings->SaveLocalSettings<Hat>();
    // Saving one type writes just its entry. The hat alone is enough to end the asking for
    // defaults, so the purse's 99 below comes from the converter.
    EXPECT_FALSE(KorvanePlayerPrefs::HasKey("UserSettingsManagerLocalPrivateUserSettings_purse"));
    open();
    EXPECT_EQ(firstRuns, 2);
    EXPECT_EQ(settings->GetSettings<Hat>()->Color, "red");
    EXPECT_EQ(settings->GetSettings<Purse>()->Money, 99);
    EXPECT_THROW(settings->SaveLocalSettings<Stranger>(), std::invalid_argument);
}

TEST(UserSettingsOfTheGame, DevelopersAreToldOfKeysThatTheCloudWouldMisread)
{
    using namespace KorvaneModules::UserSettings::Validation;
    Engine::TestHost host;
    const Ref<UserSettingsManager> settings = UserSettingsSystemBuilder::BuildStore(
        SettingsProviderUtilities(), {}, MakeRef<DevelopmentUserSettingsValidation>());
    auto& items = settings->GetSettings<KorvaneModules::InventoryItems::PersistableState>()->items;
    // Changes are sent as paths joined by dots, so a key like "a.b" would read as two levels. The
    // message lists the bad keys and leaves out "Coin".
    for (const char* const item : {"a.b", "Coin", "$c"})
        items.Set(item, 1);
    EXPECT_THAT([&] { settings->SaveLocalSettingsForAllTypes(); },
        testing::ThrowsMessage<InvalidKeyException>("Invalid key found in patch data: a.b, $c."));
    // The check comes before the writing, so the refused inventory has not reached the disk.
    EXPECT_FALSE(KorvanePlayerPrefs::HasKey("UserSettingsManagerLocalPrivateUserSettings_in"));
}

TEST(UserSettingsOfTheGame, KeepTheProgress)
{
    Engine::TestHost host;
    const auto open = [] { return UserSettingsSystemBuilder::BuildStore(SettingsProviderUtilities()); };
    const Ref<UserSettingsManager> settings = open();
    KorvaneModules::Quarlow::LevelProgressionGetter(settings).Get()->ProgressToNextMainLevel();
    host.Step();
    // The second store opens while the first still lives, so the 1 has to come from the disk,
    // where the frame above wrote it without an explicit call for saving.
    EXPECT_EQ(open()->GetSettings<LevelProgression>()->MainLevelIndex(), 1);
}
