/*
 * Merges settings from the cloud into those on the device and checks the outcome, provider by
 * provider. Three copies take part: the local settings, the cloud copy cached earlier, and the
 * document that has just arrived. Have sets the first, Upload makes the second equal to it, and
 * Download delivers the third and starts the merge. GetChanges then tells what the cloud still
 * lacks. Small numbered providers stand in for the real ones where the order of merging or an
 * exception matters.
 */
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "runtime/json/JsonSerializer.h"
#include "runtime/preferences/KorvanePlayerPrefs.h"
#include "services/cloud/records/UserSettingsRecords.h"
#include "services/settings/SettingsProviderUtilities.h"
#include "services/settings/UserSettingsSystemBuilder.h"
#include "tests/support/RunCommand.h"
#include "tests/support/WrittenContent.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

using namespace KorvaneModules;
using namespace KorvaneModules::UserSettings;
using Korvane::UserSettingsManager;
using KorvaneCloud::Api::UserSettingsDTO;
using testing::ElementsAre;

namespace CloudMergeTests {

// Filled by the steps while a store merges, and emptied by Open, so each test that opens a store
// reads only its own lines.
std::vector<std::string> merges;

// Declared ahead of Step, which names the providers it waits for by number. The body needs the
// tuple of all steps, and that can only be written after Step.
template <int Number> Engine::TypeId StepNumbered();

/// Waits for the steps with those numbers, and notes what it is given.
template <int Number, int... Before> struct Step final : Korvane::IPersistableState<Step<Number, Before...>> {
    int value = 0;

    // Notes its number, the new value and the value of the earlier cloud copy, with -1 if there
    // was none: "3: 30 after 3". A negative value makes the merge fail on purpose.
    void MergeFromOther(const Step& newest, const Ref<Step>& last) override
    {
        if (newest.value < 0)
            throw std::runtime_error("A step back");
        merges.push_back(fmt::format("{}: {} after {}", Number, newest.value, last ? last->value : -1));
    }
    static void Describe(TypeDescription<Step>& type)
    {
        type.Attribute(Korvane::SettingsProviderAttribute{std::to_string(Number), false, {StepNumbered<Before>()...}})
            .template Json<&Step::value>("v");
    }
};

// 1 waits for 2, which waits for 3. 4 and 5 wait for each other, and 6 for what is no provider.
using Steps = std::tuple<int, Step<1, 2>, Step<2, 3>, Step<3>, Step<4, 5>, Step<5, 4>, Step<6, 0>>;
// The int at place 0 makes the place of every step equal to its number. It is also the type that
// is no provider, on which step 6 depends.
template <int Number> Engine::TypeId StepNumbered()
{
    return typeid(std::tuple_element_t<Number, Steps>);
}

// Leaves out step 6, for which GetMap throws. The steps are given by number, so the order of
// merging has to come from their dependencies.
struct FiveSteps final : ISettingsProviderRepository {
    Korvane::SettingsProviders GetAll() const override
    {
        return BakedSettingsProviders::GetMap(
            {StepNumbered<1>(), StepNumbered<2>(), StepNumbered<3>(), StepNumbered<4>(), StepNumbered<5>()});
    }
};

class CloudMerge : public testing::Test {
protected:
    static void SetUpTestSuite()
    {
        Engine::Types::AddModule("com.vudaradidave.merge.tests")
            .Add<Step<1, 2>, Step<2, 3>, Step<3>, Step<4, 5>, Step<5, 4>, Step<6, 0>>();
    }

    void Open(const ISettingsProviderRepository& providers = SettingsProviderUtilities())
    {
        merges.clear();
        // Lets go of the old store before the new one is built. The assignment below would
        // otherwise build it while the old one still exists.
        store = nullptr;
        store = UserSettingsSystemBuilder::BuildStore(providers);
    }
    void Restart()
    {
        // The store goes before the host quits, so that what the new one holds can only come from
        // what was saved.
        store = nullptr;
        host.QuitAndRestart();
        Open();
    }
    void Download(std::string_view privateTable)
    {
        const auto document = MakeRef<UserSettingsDTO>();
        document->PrivateSettings = hashtableFromJson(privateTable).value();
        store->MergeLocalWithData(document);
    }
    void Have(std::string_view privateTable)
    {
        // A failed assertion leaves only this helper, not the test that called it.
        ASSERT_TRUE(store->Restore({}, hashtableFromJson(privateTable).value()));
    }
    /// As after a synchronisation.
    void Upload()
    {
        const auto document = MakeRef<UserSettingsDTO>();
        // Copies the local settings into a document and makes that the cached cloud copy, so
        // nothing differs until the next change.
        store->UserSettingsToHashTable(document->PrivateSettings, document->PublicSettings);
        store->Set(document);
    }
    std::string Local(std::string_view key) const { return store->GetPrivateSettings()[key].ToText(); }

    WrittenContent content;
    // Content, host and store depend on each other in this order, and are destroyed in the reverse
    // one.
    Engine::TestHost& host = content.Start();
    Ref<UserSettingsManager> store = UserSettingsSystemBuilder::BuildStore(SettingsProviderUtilities());
};

TEST_F(CloudMerge, EveryProviderIsListedInItsOrder)
{
    const std::vector<std::string> order = {"haptics", "tutorials", "winStreak", "ftue", "eocl", "completionist",
        "menuTutorial", "qllp", "purchasedPacks", "iap", "in", "cclo"};
    const auto keysOf = [](const Korvane::SettingsProviders& providers) {
        std::vector<std::string> keys;
        for (const auto& [type, provider] : providers)
            keys.push_back(provider.Name);
        return keys;
    };
    EXPECT_EQ(keysOf(BakedSettingsProviders::GetBakedMap()), order);
    // Reflection promises no order, only the same providers. The numbered steps are registered as
    // well but must not turn up here.
    EXPECT_THAT(keysOf(SettingsProviderUtilities::FindWithReflection()), testing::UnorderedElementsAreArray(order));
}

TEST_F(CloudMerge, EachProviderFollowsItsRuleAndTheResultOutlastsARestart)
{
    // What the rows show: qllp keeps the higher number but ignores 2147483647 from the cloud. For
    // eocl and completionist the longer list wins and a tie stays local; eocl keeps its own cri,
    // completionist takes over the whole entry. The tutorials and ftue are united without
    // duplicates or empty names. For winStreak and iap a true on either side wins. Of haptics,
    // cclo and purchasedPacks the cloud's version is taken, of "in" the local one.
    const struct {
        const char* key;
        const char* local;
        const char* cloud;
        const char* merged;
    } cases[] = {
        {"qllp", R"({"mli":7})", R"({"mli":5})", R"({"mli":7})"},
        {"qllp", R"({"mli":5})", R"({"mli":7})", R"({"mli":7})"},
        {"qllp", R"({"mli":5})", "null", R"({"mli":5})"},
        {"qllp", R"({"mli":5})", R"({"mli":2147483647})", R"({"mli":5})"},
        {"eocl", R"({"lvls":[1],"cri":1})", R"({"lvls":[8,9],"cri":2})", R"({"lvls":[8,9],"cri":1})"},
        {"eocl", R"({"lvls":[1,2],"cri":1})", R"({"lvls":[8,9],"cri":2})", R"({"lvls":[1,2],"cri":1})"},
        {"menuTutorial", R"({"completedTutorials":["b","a"]})", R"({"completedTutorials":["c","","a"]})",
            R"({"completedTutorials":["b","a","c"]})"},
        {"tutorials", R"({"completedTutorials":["a"]})", R"({"completedTutorials":["b"]})",
            R"({"completedTutorials":["a","b"]})"},
        {"winStreak", R"({"ct":1,"wi":false,"sl":4})", R"({"ct":3,"wi":true,"sl":9})", R"({"ct":1,"wi":true,"sl":4})"},
        {"completionist", R"({"st":false,"lci":2,"cl":[0]})", R"({"st":true,"lci":0,"cl":[4,5]})",
            R"({"st":true,"lci":0,"cl":[4,5]})"},
        {"completionist", R"({"st":false,"lci":2,"cl":[0,1]})", R"({"st":true,"lci":0,"cl":[4,5]})",
            R"({"st":false,"lci":2,"cl":[0,1]})"},
        {"haptics", R"({"enb":true})", R"({"enb":false})", R"({"enb":false})"},
        {"ftue", R"({"stepIds":[1]})", R"({"stepIds":[2,1]})", R"({"stepIds":[1,2]})"},
        {"purchasedPacks", R"({"pcs":{"a":2}})", R"({"pcs":{"b":1}})", R"({"pcs":{"b":1}})"},
        {"iap", R"({"pu":false})", R"({"pu":true})", R"({"pu":true})"},
        {"iap", R"({"pu":true})", R"({"pu":false})", R"({"pu":true})"},
        {"in", R"({"it":{"Coin":1}})", R"({"it":{"Coin":900,"Life":5}})", R"({"it":{"Coin":1}})"},
        {"cclo", R"({"uol":true,"olc":22})", R"({"uol":false,"olc":56})", R"({"uol":false,"olc":56})"},
    };
    for (const auto& c : cases) {
        // Doubled braces are literal ones to the formatter; key and value fill the rest, as in
        // {"qllp":{"mli":7}}.
        Have(fmt::format(R"({{"{}":{}}})", c.key, c.local));
        host.Step();
        Download(fmt::format(R"({{"{}":{}}})", c.key, c.cloud));
        host.Step();
        Restart();
        EXPECT_EQ(JsonText::Read(Local(c.key)), JsonText::Read(c.merged)) << c.local << " with " << c.cloud;
        // The cached copy holds what the cloud sent, not what the merge made of it, because later
        // changes are measured against it.
        EXPECT_EQ(store->CloudSettings()->PrivateSettings[c.key], JsonText::Read(c.cloud));
    }
}

TEST_F(CloudMerge, ThreeProvidersAlsoKeepWhatTheCloudHeldBefore)
{
    Have(R"({"winStreak":{"wi":true},"ftue":{"stepIds":[3,1]},"iap":{"pu":true}})");
    Upload();
    // Now wi, pu and step 3 are in neither the local settings nor the coming document, only in the
    // cached copy. That they are there after the merge shows that it was consulted: 1 is local, 2
    // arrives and 3 was known.
    Have(R"({"ftue":{"stepIds":[1]}})");
    Download(R"({"winStreak":{"wi":false},"ftue":{"stepIds":[2]},"iap":{"pu":false}})");
    EXPECT_THAT(Local("winStreak"), testing::HasSubstr(R"("wi":true)"));
    EXPECT_EQ(Local("ftue"), R"({"stepIds":[1,2,3]})");
    EXPECT_EQ(Local("iap"), R"({"pu":true})");
}

TEST_F(CloudMerge, WhatIsGoneFromTheCloudIsGoneHereUnlessItHasChangedHere)
{
    // A pack missing from the cloud is dropped only if the known copy, the one on its way (if any)
    // and the local one agree on it. With a known as 1 and now 2, it stays and goes into the
    // patch. If its removal was sent and it is here again, it stays too, although it equals the
    // known copy. A provider that is missing altogether is kept whole.
    const struct {
        const char* name;
        const char* known;
        const char* sent; // null when nothing is on its way
        const char* local;
        const char* cloud;
        const char* merged;
        const char* patch;
    } cases[] = {
        {"taken back", R"({"pcs":{"a":1,"b":1}})", nullptr, R"({"pcs":{"a":1,"b":1}})", R"({"pcs":{"b":1}})",
            R"({"pcs":{"b":1}})", "{}"},
        {"taken back, bought again here", R"({"pcs":{"a":1}})", nullptr, R"({"pcs":{"a":2}})", R"({"pcs":{}})",
            R"({"pcs":{"a":2}})", R"({"privateSettings.purchasedPacks.pcs.a":2})"},
        {"only ever bought here", R"({"pcs":{}})", nullptr, R"({"pcs":{"a":1}})", R"({"pcs":{"b":1}})",
            R"({"pcs":{"a":1,"b":1}})", R"({"privateSettings.purchasedPacks.pcs.a":1})"},
        {"the whole field", R"({"pcs":{"a":1,"b":1}})", nullptr, R"({"pcs":{"a":1,"b":2}})", "{}", R"({"pcs":{"b":2}})",
            R"({"privateSettings.purchasedPacks.pcs":{"b":2}})"},
        {"the whole provider", R"({"pcs":{"a":1}})", nullptr, R"({"pcs":{"a":1}})", "null", R"({"pcs":{"a":1}})",
            R"({"privateSettings.purchasedPacks":{"pcs":{"a":1}}})"},
        {"taken back while something else is on its way", R"({"pcs":{"a":1}})", R"({"pcs":{"a":1,"b":1}})",
            R"({"pcs":{"a":1,"b":1}})", R"({"pcs":{}})", R"({"pcs":{"b":1}})",
            R"({"privateSettings.purchasedPacks.pcs.b":1})"},
        {"its change is on its way", R"({"pcs":{"a":1}})", R"({"pcs":{"a":2}})", R"({"pcs":{"a":2}})", R"({"pcs":{}})",
            R"({"pcs":{"a":2}})", R"({"privateSettings.purchasedPacks.pcs.a":2})"},
        {"removed by this device, which has it again", R"({"pcs":{"a":1}})", R"({"pcs":{}})", R"({"pcs":{"a":1}})",
            R"({"pcs":{}})", R"({"pcs":{"a":1}})", R"({"privateSettings.purchasedPacks.pcs.a":1})"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        const auto have = [this](const char* purchases) { Have(fmt::format(R"({{"purchasedPacks":{}}})", purchases)); };
        have(c.known);
        Upload();
        if (c.sent) {
            have(c.sent);
            (void)store->NoteSending();
        }
        have(c.local);
        // Starts from the cached copy and replaces a single provider, so that no other one adds to
        // the patch. For "null" the provider stays removed.
        const auto document = MakeRef<UserSettingsDTO>(*store->CloudSettings());
        document->PrivateSettings.Remove("purchasedPacks");
        if (const JsonValue purchases = JsonText::Read(c.cloud); !purchases.IsNull())
            document->PrivateSettings.Set("purchasedPacks", purchases);
        store->MergeLocalWithData(document);

        EXPECT_EQ(JsonText::Read(Local("purchasedPacks")), JsonText::Read(c.merged));
        JsonTable set;
        JsonTable unset;
        store->GetChanges(set, unset);
        EXPECT_EQ(toJson(set), c.patch);
        // A pack that was dropped is already gone from the cloud, so there is nothing to unset.
        EXPECT_EQ(toJson(unset), "{}");
    }
}

TEST_F(CloudMerge, AProviderThatCantBeReadIsLoggedAndLeftWhileTheOthersMerge)
{
    Have(R"({"qllp":{"mli":3}})");
    for (const auto& [wrong, language] : {std::pair(R"("many")", 22), std::pair("[]", 56)}) { // A text reads as 0.
        // The number differs in each round, so cclo proves each time that it was merged although
        // qllp was not.
        const std::string choice = fmt::format(R"({{"uol":true,"olc":{}}})", language);
        Download(fmt::format(R"({{"qllp":{{"mli":{}}},"cclo":{}}})", wrong, choice));
        EXPECT_EQ(Local("qllp"), R"({"mli":3})");
        EXPECT_EQ(Local("cclo"), choice);
    }
    // Only the list gives a warning. The text counts as 0, which loses against 3 in the normal
    // way.
    EXPECT_EQ(host.Count(Engine::LogKind::Warning), 1u);

    Download(R"({"qllp":{"mli":4}})"); // The cached copy is the one that can't be read now.
    EXPECT_EQ(Local("qllp"), R"({"mli":4})");
}

TEST_F(CloudMerge, ProvidersMergeAfterThoseTheyDependOnAndACircleIsLeftAlone)
{
    Open(FiveSteps());
    Download(R"({"1":{"v":1},"3":{"v":3},"4":{"v":4},"5":{"v":5}})");
    Download(R"({"1":{"v":10},"2":{"v":20},"3":{"v":30}})");
    // In the first round 2 is absent and doesn't hold up 1. In the second all three come in the
    // order 3, 2, 1, and 2 has no earlier value. Steps 4 and 5 wait for each other and leave no
    // line at all.
    EXPECT_THAT(
        merges, ElementsAre("3: 3 after -1", "1: 1 after -1", "3: 30 after 3", "2: 20 after -1", "1: 10 after 1"));
    EXPECT_THROW(BakedSettingsProviders::GetMap({StepNumbered<6>()}), std::logic_error);
}

TEST_F(CloudMerge, AnErrorInsideAProvidersRuleEndsTheMergeAndKeepsTheOldCopy)
{
    Open(FiveSteps());
    host.ExpectError("Merge from other invocation failed");
    EXPECT_THROW(Download(R"({"1":{"v":1},"2":{"v":-2},"3":{"v":3}})"), std::runtime_error);
    // Step 3 has merged by the time 2 throws, and 1 is not reached. The document isn't cached
    // either.
    EXPECT_THAT(merges, ElementsAre("3: 3 after -1"));
    EXPECT_FALSE(store->HasCachedData());
}

TEST_F(CloudMerge, ADamagedEntryStartsFromTheCachedCloudCopyAndNoPatchIsDue)
{
    const std::string entry = "UserSettingsManagerLocalPrivateUserSettings_qllp";
    Have(R"({"qllp":{"mli":25}})");
    Upload();
    // Three ways to lose an entry: a value of the wrong kind, a text written without the secured
    // form, and no entry at all. The 99 must not be accepted; each time 25 returns from the cached
    // copy, and so nothing counts as modified.
    const std::function<void()> damages[] = {
        [&] { KorvanePlayerPrefs::SetSecuredString(entry, R"({"mli":[]})"); },
        [&] { KorvanePlayerPrefs::SetString(entry, R"({"mli":99})"); },
        [&] { KorvanePlayerPrefs::DeleteKey(entry); },
    };
    for (const auto& damage : damages) {
        host.Step();
        damage();
        Restart();
        EXPECT_EQ(Local("qllp"), R"({"mli":25})");
        EXPECT_FALSE(store->LocalSettingsModified());
    }
}

TEST_F(CloudMerge, ATableWithAKeyThatNoPathCanNameIsSetWhole)
{
    // Paths in a patch are joined with dots, so a key like "b.c" or "$b" can't be part of one. The
    // table around it is then set as a whole, even if that key only has to vanish, as in the third
    // row. Without a difference such a key causes no patch.
    const struct {
        const char* cloud;
        const char* local;
        const char* patch;
    } cases[] = {
        {R"({"a":1})", R"({"a":2})", R"({"privateSettings.in.it.a":2})"},
        {R"({"a":1})", R"({"a":1,"b.c":1})", R"({"privateSettings.in.it":{"a":1,"b.c":1}})"},
        {R"({"a":1,"$b":1})", R"({"a":1})", R"({"privateSettings.in.it":{"a":1}})"},
        {R"({"b.c":1})", R"({"b.c":1})", "{}"},
    };
    for (const auto& c : cases) {
        Have(fmt::format(R"({{"in":{{"it":{}}}}})", c.cloud));
        Upload();
        Have(fmt::format(R"({{"in":{{"it":{}}}}})", c.local));
        JsonTable set;
        JsonTable unset;
        store->GetChanges(set, unset);
        EXPECT_EQ(toJson(set), c.patch);
        EXPECT_EQ(toJson(unset), "{}");
    }
}

TEST_F(CloudMerge, ConsoleCommandsPrintExportAndRestoreTheSettings)
{
    Have(R"({"qllp":{"mli":8}})");
    RunCommand("SettingsToString");
    const std::string printed = host.Lines().back().text;
    RunCommand("ExportUserSettings");
    const JsonTable exported =
        hashtableFromJson(Engine::Files::ReadText(host.Home() + "/[Output]/UserSettingsExport.json")).value();
    EXPECT_EQ(exported["privateSettings"], hashtableFromJson(printed).value()["privateSettings"]);
    EXPECT_EQ(exported["_id"].ToText().size(), 24u);

    // Empties the local settings, so that the 8 below can only come from the printed text.
    Have("{}");
    EXPECT_THROW(RunCommand("RestoreFromString", {"nonsense"}), std::invalid_argument);
    RunCommand("RestoreFromString", {printed});
    EXPECT_EQ(Local("qllp"), R"({"mli":8})");
}

TEST_F(CloudMerge, TestSettingsOfTheContentReachAPlayerWhoIsNotMigratedYet)
{
    Open(FiveSteps());
    store->TryInjectTestSettingsIntoLocalStorage();
    // Without the content file nothing is injected.
    EXPECT_FALSE(KorvanePlayerPrefs::HasKey(UserSettingsManager::PREFS_LOCAL_PRIVATE_USER_SETTINGS));

    content.Write("TestSettings.txt", R"({"privateSettings":{"3":{"v":40}},"publicSettings":{}})");
    store->TryInjectTestSettingsIntoLocalStorage();
    // Without this mark the next store treats the player as not yet migrated and takes over the
    // injected settings.
    KorvanePlayerPrefs::DeleteKey("FullUserSettingsStorageMigrationDone");
    Open(FiveSteps());
    EXPECT_EQ(UserSettingsManager::Get<Step<3>>()->value, 40);
    store = nullptr;
    // With the store gone, asking for the instance throws instead of creating one.
    EXPECT_THROW(UserSettingsManager::Instance(), Engine::NoneError);
}

} // namespace CloudMergeTests
