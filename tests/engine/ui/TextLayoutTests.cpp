/*
 * Checks where a text is cut into lines, how wide it comes out, and what the glyph texture does
 * when it runs full. The line cases go through Broken, which lays a text out at a measured width
 * and writes the outcome as one string that a table can hold. The texture case fills the font's
 * atlas glyph by glyph, then lets the host take a step so that it starts anew.
 */
#include "engine/ui/internal/TextLayout.h"

#include "engine/testing/TestHost.h"
#include "engine/text/Text.h"
#include "engine/ui/internal/Font.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

class TextLayoutTest : public testing::Test {
protected:
    // A width of 0 has to mean no limit here, since Broken takes the result for a whole phrase as
    // its own limit.
    float Width(std::string_view text) { return TextLayout(font, text, 0.0f).Size().x; }

    /// The text with "/" where a line ends, when lines are just as wide as `widest`.
    std::string Broken(std::string_view text, std::string_view widest)
    {
        const TextLayout layout(font, text, Width(widest) + 0.01f);
        // The lines hold no entry for "\r" and "\n", so both must go before characters are counted
        // off, or each would shift what follows by one.
        const std::string letters = Text::Replace(Text::Replace(text, "\r", ""), "\n", "");
        std::string_view rest = letters;
        std::vector<std::string> lines;
        for (const TextLayout::Line& line : layout.Lines()) {
            lines.emplace_back();
            for (size_t i = 0; i < line.characters.size(); ++i)
                Text::Append(lines.back(), Text::TakeCharacter(rest));
        }
        return Text::Join(lines, "/") + (layout.HasBrokenWords() ? " (broken)" : "");
    }

    TestHost host;
    Font font;
};

} // namespace

TEST_F(TextLayoutTest, EndsLinesWhereUnicodeOrTheTextsOwnMarksAllow)
{
    // With a "\r" in the text, lines end there or at a space, no longer between letters or after a
    // hyphen: "あ いう-え\r" breaks at the space though "あ いう-" would fit. A stretch that is too wide
    // even so is broken and reported.
    const struct {
        const char* text;
        const char* widest;
        const char* lines;
    } cases[] = {
        {"Well done you !", "Well done you", "Well done /you !"},
        {"Well   done", "done", "Well   /done"},
        {"a 12\u00A0500", "12\u00A0500", "a /12\u00A0500"},
        {"Extra-Zeit\n\nda", "Extra-Z", "Extra-/Zeit//da"},
        {"mmmmm", "mm", "mm/mm/m (broken)"},
        {"あいうえ。お", "あいうえ", "あいう/え。お"},
        {"あい\rうえおか\rき", "あいうえお", "あい/うえおかき"},
        {"あ いう-え\r", "あ いう-", "あ /いう-え"},
        {"あいうえ。\rお", "あいうえ", "あいう/え。お (broken)"},
    };
    for (const auto& c : cases)
        EXPECT_EQ(Broken(c.text, c.widest), c.lines);
}

TEST_F(TextLayoutTest, KernsLettersAndGivesMarksNoWidth)
{
    EXPECT_LT(Width("To"), Width("T") + Width("o") - 0.02f);
    EXPECT_EQ(Width("あ\rい\r"), Width("あい"));
}

TEST_F(TextLayoutTest, TheTextureTakesOverAThousandJapaneseLettersAndStartsAnewWhenItIsFull)
{
    std::string text;
    for (char32_t character = 0x4E00; character < 0x9FA0; ++character) {
        if (font.Faces().Has(character))
            Text::Append(text, character);
    }
    std::vector<GlyphId> drawn;
    GlyphId leftOut;
    for (const FontFaces::Shaped& shaped : font.Faces().Shape(text)) {
        leftOut = shaped.glyph;
        // No width in pixels means that the texture had no room left for this glyph.
        if (font.Find(shaped.glyph).pixels.width == 0.0f)
            break;
        drawn.push_back(shaped.glyph);
    }
    ASSERT_GT(drawn.size(), 1300u);
    EXPECT_TRUE(font.HasRoomFor({drawn.begin(), drawn.begin() + 1200}));
    drawn.push_back(leftOut);
    EXPECT_FALSE(font.HasRoomFor(drawn));

    const uint32_t revision = font.AtlasRevision();
    host.Step();
    EXPECT_GT(font.AtlasRevision(), revision);
    EXPECT_GT(font.Find(leftOut).pixels.width, 0.0f);
}
