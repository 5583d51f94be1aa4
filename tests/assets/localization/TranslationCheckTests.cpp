/*
 * Covers the tools that prepare texts: collecting source texts from code and content, checking the
 * translators' files against them, and baking those files into arrays of JSON. Findings from code
 * and content go into one SourceInfoStore, which the check compares with the files read from the
 * Translations folder. Baking works from the translators' files alone and gives each language an
 * array in the order of a common list of keys. The last test covers how entries are joined and how
 * the catalogues are written as JSON.
 */
#include "assets/localization/authoring/TranslationCheck.h"

#include "assets/localization/LocalizedStringFieldAttribute.h"
#include "assets/localization/authoring/ManualInfoStore.h"
#include "assets/localization/authoring/SourceTexts.h"
#include "engine/resources/DataAsset.h"
#include "engine/text/Text.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "runtime/json/JsonSerializer.h"
#include "tests/support/WrittenContent.h"

#include <filesystem>
#include <gmock/gmock.h>

using namespace KorvaneModules::Localization;
using Engine::Files;
using testing::ElementsAre;
using testing::HasSubstr;

namespace TextAuthoringTests {

// A data asset with one marked field and one unmarked: "hints" carries the attribute and is
// collected, "id" doesn't and must stay out.
struct Riddle final : Engine::DataAsset {
    std::string id;
    std::vector<std::string> hints;

    static void Describe(Engine::TypeDescription<Riddle>& type)
    {
        type.Is<DataAsset>().Stored<&Riddle::id>("id").Stored<&Riddle::hints>("hints", LocalizedStringFieldAttribute());
    }
};

class TextAuthoring : public testing::Test {
protected:
    // The module is added once for the suite rather than in the constructor, which runs anew for
    // every test.
    static void SetUpTestSuite() { Engine::Types::AddModule("com.vudaradidave.texts.tests").Add<Riddle>(); }

    std::vector<std::string> Found() const
    {
        std::vector<std::string> lines;
        for (const auto& [key, source] : found)
            lines.push_back(source.Sources.back() + " " + source.Context + "|" + source.Text);
        return lines;
    }
    // Reads the whole folder, not just the German file, so a file that the test has written before
    // comes along too.
    std::vector<TranslatorsFile> German(const std::string& lines) const
    {
        content.Write("Translations/DE.txt", lines);
        return TranslatorsFile::ReadAll(content.folder);
    }

    WrittenContent content;
    Engine::TestHost& host = content.Start();
    SourceInfoStore found;
};

TEST_F(TextAuthoring, FindsTheLiteralsThatCodeHandsToL)
{
    // The snippet mixes calls that count with near misses. The remark, the call quoted inside a
    // string, URL::Get and the lookup by a variable key must be passed over, and the quote
    // character in '"' must not open a string. Neighbouring literals are joined to one text.
    SourceTexts::FindInCode(R"code(// L::Get("A remark")
        Show(L::Get("Two\n" "lines"), '"', "L::Get(\"A literal\")", URL::Get("An address"));
        L::Format(isLast ? "Last of {0}" : "One of {0}", Name("key"), L::_("Inner"), "value");
        L::Get(table.Find("key")); L::Get("Free", "price"); Other(L::Get("Plain"), "no context");
        constexpr auto Later = L::Source("Later");)code",
        "a.cpp", found);
    // A conditional gives both of its texts, and L::_ and L::Source count like L::Get. "Plain" has
    // no context, because the literal after it belongs to the outer call.
    EXPECT_THAT(Found(),
        ElementsAre("a.cpp:2 |Two\nlines", "a.cpp:3 |Last of {0}", "a.cpp:3 |One of {0}", "a.cpp:3 |Inner",
            "a.cpp:4 price|Free", "a.cpp:4 |Plain", "a.cpp:5 |Later"));
}

TEST_F(TextAuthoring, FindsLabelsThatTranslateAndMarkedFieldsInTheContent)
{
    content.Write("Riddle.json", R"({"kind": "data", "type": "Riddle", "id": "first", "hints": ["Round", "Deep"]})");
    content.Write("View.json", R"({"kind": "template", "children": [
        {"name": "A", "active": false, "components": [{"type": "TextLabel", "text": "Hidden"}]},
        {"name": "B", "components": [{"type": "TextLabel", "text": "Quarlow", "translates": false}]},
        {"name": "C", "components": [{"type": "TextLabel", "text": "00:00"}]}]})");
    SourceTexts::FindInContent(found);
    // An inactive object is searched as well, hence "Hidden". "Quarlow" is out because its label
    // doesn't translate, and "00:00" isn't collected either.
    EXPECT_THAT(Found(), ElementsAre("data/Riddle.json |Round", "data/Riddle.json |Deep", "data/View.json |Hidden"));
}

TEST_F(TextAuthoring, TheCheckNamesEachFaultWithTextAndFile)
{
    SourceTexts::FindInCode(R"(L::Get("{0} of {1}"))", "a.cpp", found);
    const std::string whole = R"("{0} of {1}" = "Von {1}: {0}")";
    std::string tooMany;
    // Gathers the characters from 0x4E00 up to but not including 0x9FA0, 20,896 of them, which is
    // more than one language may use.
    for (char32_t character = 0x4E00; character < 0x9FA0; ++character)
        Engine::Text::Append(tooMany, character);

    // Remarks and empty lines are skipped, and placeholders may change their order, as "Von {1}:
    // {0}" does.
    EXPECT_THAT(CheckTranslations(found, German("# A note\n\n" + whole)), testing::IsEmpty());
    // Pairs the content of the German file with a part of the expected fault. Faults of a single
    // entry name its line in the file, so a second entry is reported as DE.txt:2; a missing entry
    // has no line and names the place in the code instead.
    const std::pair<std::string, std::string> cases[] = {
        {"", R"(DE.txt: for a.cpp:1 add the line "{0} of {1}" = "…")"},
        {R"("{0} of {1}" = " ")", "DE.txt:1: the translation is missing"},
        {whole + "\n\"Old\" = \"Alt\"",
            R"(DE.txt:2: no code or data has this source text any more; remove the line "Old")"},
        {whole + "\n" + whole, "DE.txt:2: line 1 translates this already"},
        {R"("{0} of {1}" = "{0} von {2}")", "DE.txt:1: the placeholders differ"},
        {R"("{0} of {1}" = "{0} von {1} {")", "DE.txt:1: the placeholders differ"},
        {R"("{0} of {1}" = "{0} 중 {1}")", R"(DE.txt:1: no font has "중")"},
        {R"("{0} of {1}" = "{0}{1})" + tooMany + "\"", "DE.txt: the characters of this language don't fit"},
    };
    // Looks for a part of one message, so a row may cause further faults without failing here.
    for (const auto& [lines, fault] : cases)
        EXPECT_THAT(CheckTranslations(found, German(lines)), testing::Contains(HasSubstr(fault)));

    EXPECT_THAT(
        [&] { German("\n\"Play\" \"Spielen\""); }, testing::ThrowsMessage<std::runtime_error>(HasSubstr("DE.txt:2: ")));
}

TEST_F(TextAuthoring, BakingGivesEveryLanguageOneEntryForEachKey)
{
    // Has to be written before German() is called below, since that call reads the folder.
    content.Write("Translations/JA.txt", R"("Full" = "\"満\"")");
    const std::string folder = host.Home() + "/Texts";
    TranslatorsFile::Bake(German(R"("B" in "A" = "Zwei\nZeilen")"), folder);

    const auto baked = [&](const std::string& name) { return JsonText::Read(Files::ReadText(folder + name)); };
    // The position of a key here is the position of its text in each language's array, so no array
    // may leave out an entry. DE translates one key and JA the other, yet both arrays have two
    // entries.
    EXPECT_EQ(baked("/Keys.json"), (JsonList{"B86FC6B051F63D73DE262D4C34E3A0A9", "BBD47109890259C0127154DB1AF26C75"}));
    EXPECT_EQ(baked("/EN.json"), (JsonList{"B", "Full"}));
    EXPECT_EQ(baked("/DE.json"), (JsonList{"Zwei\nZeilen", ""}));
    EXPECT_EQ(baked("/JA.json"), (JsonList{"", "\"満\""}));
}

TEST_F(TextAuthoring, BakedTextsAreAsOpenToOtherUsersAsAnyFolder)
{
    // A folder made in the plain way shows which permissions the current umask gives, so the test
    // holds no fixed number that would fail on another machine.
    const std::string usual = host.Home() + "/Usual";
    const std::string baked = host.Home() + "/Texts";
    std::filesystem::create_directory(usual);
    TranslatorsFile::Bake(German(R"("Full" = "Voll")"), baked);
    EXPECT_EQ(std::filesystem::status(baked).permissions(), std::filesystem::status(usual).permissions());
}

TEST_F(TextAuthoring, CataloguesJoinWhatIsKnownOfATextAndKeepItAsJson)
{
    const std::string key = found.AddSourceInfo({.Text = "Full", .Sources = {"a"}, .Tags = {{"x", "1"}, {"y", "1"}}});
    // Text and context are the same, so this joins the first entry: source "a" isn't repeated, the
    // newer value of tag "x" wins, and "y" stays although it isn't given again.
    found.AddSourceInfo({.Text = "Full", .Sources = {"b", "a"}, .Tags = {{"x", "2"}}});
    EXPECT_EQ(JsonSerializer::Encode(found),
        R"({"SourceInfosByKey":{")" + key
            + R"(":{"Text":"Full","Context":"","SortingValue":"","Sources":["a","b"],"Tags":{"x":"2","y":"1"}}}})");

    const auto notes = JsonSerializer::Decode<ManualInfoStore>(R"({"ManualInfosByKey":{"K":{"DevOnly":true}}})");
    EXPECT_TRUE(notes->GetManualInfo("K")->DevOnly);
    // A key without notes gives null, so callers have to check before they use the result.
    EXPECT_EQ(notes->GetManualInfo(key), nullptr);
}

} // namespace TextAuthoringTests
