/*
 * Runs the localization system from language detection to the text on a label, with small files of
 * texts written for each test. The fixture sets the device's language, builds a system and hands
 * out its runtime; the tests then read texts through the static functions of L, which answer from
 * that system while it lives and with the source text afterwards. A text is found by position: the
 * file of keys gives the order, and a language's array has its translation at the same index.
 * Parsing of language codes and the debug store are tested without the fixture.
 */
#include "assets/localization/L.h"
#include "assets/localization/LanguageCodeParser.h"
#include "assets/localization/LanguageOverridePersistentState.h"
#include "assets/localization/LocalizationSystemBuilder.h"
#include "assets/localization/SourceInfoKeyGenerator.h"
#include "assets/localization/TranslationStoreDeserializer.h"
#include "assets/localization/internal/LanguageDetectors.h"
#include "engine/device/DeviceFacts.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/storage/Folders.h"
#include "engine/ui/TextLabel.h"
#include "runtime/json/JsonText.h"
#include "services/settings/SettingsProviderUtilities.h"
#include "services/settings/UserSettingsSystemBuilder.h"
#include "tests/support/RunCommand.h"
#include "tests/support/WrittenContent.h"

#include <filesystem>
#include <gmock/gmock.h>

using namespace KorvaneModules;
using namespace KorvaneModules::Localization;
using Engine::SystemLanguage;
using Engine::TextLabel;
using enum LanguageCode;

namespace {

// The order here is the contract for every array of texts below: index 0 is "Full", 1 is "Full"
// with the context "stomach", 2 is "h". Changing it means changing those arrays too.
std::string Keys()
{
    return toJson(JsonList{SourceInfoKeyGenerator::GenerateKey("Full"),
        SourceInfoKeyGenerator::GenerateKey("Full", "stomach"), SourceInfoKeyGenerator::GenerateKey("h")});
}

// A download held in memory. It carries its own Keys.json, so its arrays are matched by those keys
// and not by the ones on disk.
struct Bundle final : IAssetBundleReader {
    explicit Bundle(std::string german)
        : texts{{"Keys.json", Keys()}, {"DE.json", std::move(german)}}
    {
    }
    bool Contains(const std::string& assetName) const override { return texts.Contains(assetName); }
    std::string GetTextAssetContents(const std::string& assetName) const override { return texts.At(assetName); }

    // Open to the tests, so that one can add a file for another language.
    OrderedMap<std::string, std::string> texts;
};

class Languages : public testing::Test {
protected:
    Languages()
    {
        Engine::Folders::SetStreaming(content.folder); // The game's own languages stay out.
        content.Write("Keys.txt", Keys());
        content.Write("EN.txt", R"(["Full", "Full", "h"])");
        // The fourth entry has no key at its index and must do no harm to the three before it.
        content.Write("DE.txt", R"(["Voll", "Satt", "Std", "One too many"])");
    }

    // Acts as a fresh start of the game on a device with this language. The facts are set first
    // because the system picks its language while it is being built.
    ILocalizationRuntime& Start(SystemLanguage language, const std::string& locale = "")
    {
        Engine::DeviceFacts::Set({.language = language, .locale = locale});
        // Without this line the old system would still be alive while the new one is built, and
        // would be torn down only after it, by the assignment.
        system = nullptr;
        system = Engine::AnyRef(LocalizationSystemBuilder(MakeRef<StringFormattingOptions>(), settings).Build())
                     .As<LocalizationSystem>();
        return *system->localizationRuntime;
    }

    // The order of these members matters: the host is started from the content, the settings are
    // built once the host runs, and the system, declared last, is destroyed first.
    WrittenContent content;
    Engine::TestHost& host = content.Start();
    Ref<Korvane::IUserSettings> settings =
        UserSettings::UserSettingsSystemBuilder::BuildStore(UserSettings::SettingsProviderUtilities());
    Ref<LocalizationSystem> system;
};

} // namespace

TEST(LanguageCodes, AreReadFromCodesNamesAndSystemLanguages)
{
    // Codes are read with an underscore and in lower case; the hyphen of "PT-BR" makes it unknown,
    // which gives N.
    EXPECT_EQ(LanguageCodeParser::ParseLanguageCodeString("pt_br"), PT_BR);
    EXPECT_EQ(LanguageCodeParser::ParseLanguageCodeString("it"), IT);
    EXPECT_EQ(LanguageCodeParser::ParseLanguageCodeString("PT-BR"), N);
    // Names of languages are matched with their case, so "english" gives N where "English" gives
    // EN.
    const std::pair<const char*, LanguageCode> names[] = {{"English", EN}, {"english", N}, {"Basque", BA},
        {"Faroese", FA}, {"Latvian", LA}, {"Japanese", JA}, {"ChineseTraditional", ZH_HANT}, {"Hindi", N}};
    for (const auto& [name, code] : names)
        EXPECT_EQ(L::LanguageCodeFromLanguageName(name), code) << name;
    EXPECT_EQ(LanguageCodeParser::ParseSystemLanguage(static_cast<SystemLanguage>(44)), N);
    EXPECT_EQ(EditorLanguageDetector(MakeRef<EditorPreferencesQuery>()).DetectLanguage(), EN);
}

TEST_F(Languages, TheFirstThatIsShippedOfCountryLanguageAndEnglishIsLoaded)
{
    // An empty array is enough to count as shipped, since only the choice of language is tested.
    for (const char* shipped : {"PT.txt", "FR_CA.txt", "ZH.txt"})
        content.Write(shipped, "[]");
    // The candidates are tried from the narrowest to English. "de_AT" has no file of its own and
    // ends at DE; "fr" ends at EN, because FR_CA is shipped but plain FR is not, and a country's
    // file doesn't stand in for the language.
    const struct {
        SystemLanguage language;
        const char* locale;
        LanguageCode loaded;
    } cases[] = {
        {SystemLanguage::German, "de_AT", DE},
        {SystemLanguage::Portuguese, "pt_BR", PT},
        {SystemLanguage::French, "fr_CA", FR_CA},
        {SystemLanguage::French, "fr", EN},
        {SystemLanguage::ChineseSimplified, "zh_CN", ZH},
        {SystemLanguage::English, "en_GB", EN},
        {SystemLanguage::Hindi, "hi_IN", EN},
    };
    for (const auto& c : cases)
        EXPECT_EQ(Start(c.language, c.locale).CurrentLanguageCode(), c.loaded) << c.locale;

    // Without keys no array can be matched to texts, so not even English loads: the code is N and
    // the source text is shown.
    content.Write("Keys.txt", "");
    EXPECT_EQ(Start(SystemLanguage::German).CurrentLanguageCode(), N);
    EXPECT_EQ(L::Get("Full"), "Full");
}

TEST_F(Languages, TextsAreLookedUpWithTheirContextWhileTheSystemLives)
{
    Start(SystemLanguage::German);
    EXPECT_EQ(L::Get("Full"), "Voll");
    EXPECT_EQ(L::Get("Full", "stomach"), "Satt");
    // An unknown context gives the source text, not the "Voll" of the same word without a context.
    EXPECT_EQ(L::Get("Full", "moon"), "Full");
    // The unit is itself a translated text: 3600 seconds are "1h", and "h" is "Std" in this German
    // file.
    EXPECT_EQ(L::FormatSecondsAsColumnSeparated(3600, "", TimeFormatOptions::UnifiedTimerFormatting), "1Std");
    L::SetLocalizationFormatOptions({U' '});
    EXPECT_EQ(L::FormatNumber(int64_t{12500}), "12 500");

    // Once the system is gone, L answers as if nothing had been loaded and reports EN, not the
    // German of before.
    system = nullptr;
    EXPECT_EQ(L::Get("Full"), "Full");
    EXPECT_EQ(L::CurrentLanguageCode(), EN);
}

TEST_F(Languages, MissingNullAndBlankEntriesCountAsUntranslated)
{
    // Three ways to lack a translation: null for the first key, a blank for the second, and no
    // entry at all for the third.
    content.Write("JA.txt", R"([null, " "])");
    Start(SystemLanguage::Japanese);
    EXPECT_EQ(L::Get("Full") + L::Get("Full", "stomach") + L::Get("h"), "FullFullh");
    EXPECT_EQ(L::Get("あいうえお"), "あいうえ\rお") << "Formatters work on source texts, too";
}

TEST_F(Languages, AFileThatIsNoJsonArrayIsLoggedOnceAndTheNextLanguageIsTried)
{
    host.AllowErrors("The language DE can't be loaded");
    // The kinds of damage are plain text, an array cut off in a string, an object, an unreadable
    // number, and a nested array after a good entry. The last one shows that a file is dropped as
    // a whole.
    for (const char* broken : {"no JSON", R"(["Voll", "Sa)", R"({"Full": "Voll"})", "[1x]", R"(["Voll", []])"}) {
        // Counting from here keeps the lines of earlier rounds out, so each start has to add
        // exactly one.
        const size_t before = host.Lines().size();
        content.Write("DE.txt", broken);
        EXPECT_EQ(Start(SystemLanguage::German).CurrentLanguageCode(), EN) << broken;
        EXPECT_EQ(host.Lines().size(), before + 1) << broken;
    }
}

TEST_F(Languages, ABakedFileThatCannotBeReadIsLoggedAndTheNextLanguageIsTried)
{
    // Moves the lookup of baked texts to a folder that the test may fill; the fixture had pointed
    // it elsewhere.
    Engine::Folders::SetStreaming(host.Home());
    Engine::Files::CreateFolder(host.Home() + "/Texts");
    std::filesystem::create_symlink("/proc/self/mem", host.Home() + "/Texts/FI.json"); // Not even root reads its start.
    host.ExpectError("A file of texts can't be read");
    EXPECT_EQ(Start(SystemLanguage::Finnish).CurrentLanguageCode(), EN);
}

TEST_F(Languages, ADownloadGoesOverWhatIsLoadedAndABrokenOneLeavesIt)
{
    ILocalizationRuntime& runtime = Start(SystemLanguage::German);
    // The null leaves the loaded "Satt" in place, while "Gefüllt" replaces "Voll".
    runtime.UpdateTranslations(Bundle(R"(["Gefüllt", null])"));
    host.ExpectError("downloaded translations");
    // The 5 spoils the whole array, so the readable "Kaputt" before it isn't taken over either.
    runtime.UpdateTranslations(Bundle(R"(["Kaputt", 5])"));
    EXPECT_EQ(L::Get("Full"), "Gefüllt");
    EXPECT_EQ(L::Get("Full", "stomach"), "Satt");

    // The bundle has German only, so a system that runs in English takes nothing from it.
    Start(SystemLanguage::English).UpdateTranslations(Bundle(R"(["Gefüllt"])"));
    EXPECT_EQ(L::Get("Full"), "Full");
}

TEST_F(Languages, ADownloadNeedsNoLoadedLanguage)
{
    // With no keys on disk the current language is N, and so the download is looked up as N.json.
    content.Write("Keys.txt", "");
    Bundle bundle("");
    bundle.texts.Set("N.json", R"(["Brimming"])");
    Start(SystemLanguage::German).UpdateTranslations(bundle);
    EXPECT_EQ(L::Get("Full"), "Brimming");
}

TEST_F(Languages, ConsoleCommandsChangeTheLanguageOfLabelsAndNoteTheChoice)
{
    // The labels differ in one point each: the first translates, the second is told not to, and
    // the third gets its text from code below.
    content.Write("View.json", R"({"kind": "template", "children": [
        {"name": "Word", "components": [{"type": "TextLabel", "text": "Full"}]},
        {"name": "Name", "components": [{"type": "TextLabel", "text": "Full", "translates": false}]},
        {"name": "Replaced", "components": [{"type": "TextLabel", "text": "Full"}]}]})");
    Start(SystemLanguage::German);
    const auto labels = Engine::Scene::Copy(Engine::Resources::Load<SceneObject>("View")).FindAllBelow<TextLabel>();
    // German has "Std" for "h", yet the label keeps showing "h": a text set by code isn't
    // translated, neither now nor when the language changes.
    labels[2]->SetText("h");
    // Asks the settings anew on every call, so it shows what the last command has stored.
    const auto state = [&] {
        const auto choice = settings->GetSettings<LanguageOverridePersistentState>();
        return fmt::format("{} {} {}, {} {}", labels[0]->Text(), labels[1]->Text(), labels[2]->Text(),
            NameOf(choice->OverrideLanguageCode), choice->UseOverrideLanguage);
    };
    EXPECT_EQ(state(), "Voll Full h, N false");

    // The choice is noted as EN_GB, but the flag to use it stays false; the debug language below
    // is the one that sets it.
    RunCommand("SetLanguage", {"en_gb"});
    EXPECT_EQ(state(), "Full Full h, EN_GB false");
    RunCommand("ResetLanguage");
    EXPECT_EQ(state(), "Voll Full h, N false");
    RunCommand("SetDebugLanguage");
    EXPECT_EQ(state(), "Full Full h, DEBUG true");

    host.Step();
    // A new store has to get the choice from what the first one saved. The choice is still there,
    // yet the start goes by the device's language and loads DE.
    settings = UserSettings::UserSettingsSystemBuilder::BuildStore(UserSettings::SettingsProviderUtilities());
    EXPECT_EQ(Start(SystemLanguage::German).CurrentLanguageCode(), DE);
    EXPECT_EQ(state(), "Voll Full h, DEBUG true");
}

TEST(TranslationStores, TheDebugLanguageHasTheLongestOfEachText)
{
    DebugTranslationStore store;
    // Length isn't counted in bytes: "いっぱい" has 4 characters in 12 bytes of UTF-8, "Gefüllt" has 7
    // in 8, and the latter wins. The language code "de" is accepted in lower case.
    TranslationStoreDeserializer::DeserializeTranslationsToExistingStore(
        {{"JA", R"({"a": "いっぱい", "b": null})"}, {"de", R"({"a": "Gefüllt", "b": "  "})"}}, store);
    EXPECT_EQ(store.GetTranslation(DEBUG, "a"), "Gefüllt");
    EXPECT_TRUE(store.IsTranslated(DEBUG, "a"));
    EXPECT_FALSE(store.IsTranslated(DEBUG, "b"));
    // A blank is stored and handed out as it is, though it doesn't count as translated; a null
    // makes no entry at all.
    EXPECT_EQ(store.GetTranslation(DE, "b"), "  ");
    EXPECT_FALSE(store.HasTranslationEntry(JA, "b"));

    // The debug text isn't fixed when texts are added: with the German one gone, the next longest
    // takes its place.
    store.RemoveTranslation(DE, "a");
    EXPECT_EQ(store.GetTranslation(DEBUG, "a"), "いっぱい");
    store.RemoveAllTranslations("a");
    EXPECT_FALSE(store.IsTranslated(DEBUG, "a"));
    // JA has no text left by now, but a language that was once added stays in the list.
    EXPECT_THAT(store.GetAllLanguages(), testing::ElementsAre(JA, DE));
}
