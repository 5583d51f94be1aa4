/*
 * Checks how a label measures, aligns, wraps and shrinks its text, and how it finds characters
 * that its own face lacks. The tests read the results from bounds, characters and geometry instead
 * of from a picture. Where a plain field is changed, Rebuild has to follow before the results are
 * read.
 */
#include "tests/support/InterfaceFixture.h"

#include "engine/text/Text.h"
#include "engine/ui/TextLabel.h"

using namespace Engine;

namespace {

struct TextLabelTest : InterfaceFixture {
    TextLabel& AddLabel(std::string text, Vector2 size = {400.0f, 200.0f})
    {
        TextLabel& label = Add<TextLabel>("Label", {}, size);
        label.SetText(std::move(text));
        return label;
    }
};

} // namespace

TEST_F(TextLabelTest, TellsItsSizeWithoutGraphics)
{
    TextLabel& label = AddLabel("1234");
    const Vector2 size = label.PreferredSize();
    // Four digits, each between a half and three quarters of the font size wide. The bounds are
    // loose so that the test does not hang on the exact widths.
    EXPECT_GT(size.x, 2.0f * label.fontSize);
    EXPECT_LT(size.x, 3.0f * label.fontSize);
    label.SetFontSize(label.fontSize * 2.0f);
    EXPECT_NEAR(label.PreferredSize().x, size.x * 2.0f, 0.01f);

    label.SetText("");
    // An empty text has no size at all, not even the height of a line.
    EXPECT_EQ(label.PreferredSize(), Vector2::Zero);
    EXPECT_TRUE(label.Geometry().vertices.empty());
    EXPECT_EQ(label.TextBounds(), Rect());
}

TEST_F(TextLabelTest, AlignsTheTextInItsRectangle)
{
    TextLabel& label = AddLabel("Hole");
    struct Case {
        TextAlignment alignment;
        Vector2 nearTo; // -1 left or bottom, 1 right or top
    };
    for (const Case& c : {Case{TextAlignment::TopLeft, {-1, 1}}, Case{TextAlignment::Center, {0, 0}},
             Case{TextAlignment::BottomRight, {1, -1}}, Case{TextAlignment::Right, {1, 0}}}) {
        SCOPED_TRACE(static_cast<int>(c.alignment));
        label.alignment = c.alignment;
        label.Rebuild();
        const Rect bounds = label.TextBounds();
        // The room left around the text. Its centre lies half of that from the middle: a text 100
        // wide leaves 300, so at the left its centre is at -150.
        const Vector2 free = Vector2{400.0f, 200.0f} - bounds.Size();
        EXPECT_NEAR(bounds.Center().x, c.nearTo.x * free.x * 0.5f, 10.0f);
        EXPECT_NEAR(bounds.Center().y, c.nearTo.y * free.y * 0.5f, 25.0f);
    }
}

TEST_F(TextLabelTest, WrapsBetweenWordsOrShrinksUntilTheTextFits)
{
    const Vector2 room = {400.0f, 150.0f};
    TextLabel& label = AddLabel("Swallow everything in sight", room);
    // The preferred size is that of the unwrapped text, so this is the height of a single line.
    const float lineHeight = label.PreferredSize().y;
    const Rect wrapped = label.TextBounds();
    EXPECT_LE(wrapped.width, room.x);
    EXPECT_GT(wrapped.height, lineHeight);
    const std::vector<TextLabel::Character>& characters = label.Characters();
    // Starts at 1 because each character is compared with the one before it.
    for (size_t i = 1; i < characters.size(); ++i) {
        // A line begins where the next character stands further left: only behind a blank.
        if (characters[i].left < characters[i - 1].left)
            EXPECT_FALSE(characters[i - 1].isVisible) << i;
    }

    // With wrapping off the text stays on one line and only a smaller font makes it fit.
    label.wraps = false;
    label.shrinksToFit = true;
    label.Rebuild();
    EXPECT_LE(label.TextBounds().width, room.x);
    EXPECT_LT(label.TextBounds().height, lineHeight);
    EXPECT_LT(label.ShownFontSize(), label.fontSize);

    // The limit goes before fitting: the font shrinks to exactly 50 and no further.
    label.smallestFontSize = 50.0f;
    label.Rebuild();
    EXPECT_EQ(label.ShownFontSize(), 50.0f);
}

TEST_F(TextLabelTest, SharesTheTextOutEvenlyAmongAsFewLinesAsItTakes)
{
    TextLabel& label = AddLabel("hole hole hole hole");
    // Wide enough for four words with a tenth to spare, so the fifth forces a second line.
    label.GetUiRect().SetSizeDelta(label.PreferredSize() * 1.1f);
    label.SetText("hole hole hole hole hole");
    std::vector<int> lettersPerLine;
    float last = 0.0f;
    for (const TextLabel::Character& character : label.Characters()) {
        // A step back to the left marks the start of a new line.
        if (lettersPerLine.empty() || character.left < last)
            lettersPerLine.push_back(0);
        // Blanks are not visible and do not count, so each word adds 4.
        lettersPerLine.back() += character.isVisible ? 1 : 0;
        last = character.left;
    }
    // Three words and two. Filling the first line as far as it goes would give 16 and 4 instead.
    EXPECT_EQ(lettersPerLine, (std::vector{12, 8}));
}

TEST_F(TextLabelTest, ShowsCharactersThatItsOwnFaceLacksAndGrowsItsTextureForMany)
{
    TextLabel& label = AddLabel("\u0416\u2665"); // Cyrillic, and a heart
    EXPECT_TRUE(label.Characters()[0].isVisible && label.Characters()[1].isVisible);

    std::string many;
    // 0x530 - 0x400 makes 304 different letters, enough to outgrow the texture.
    for (char32_t letter = 0x400; letter < 0x530; ++letter)
        Text::Append(many, letter);
    // Keeps the texture coordinates of one corner of the first character, with x as the width and
    // y as the height.
    const Rect before = {
        0, 0, label.Geometry().vertices[2].textureCoordinate.x, label.Geometry().vertices[2].textureCoordinate.y};
    // A second label brings the new letters in, but both draw from the same texture.
    AddLabel(many).Rebuild();
    EXPECT_GT(label.GetTexture()->Height(), 1024);
    // The texture got taller while the character kept its place, so its coordinate shrinks. The
    // first label has to notice this without being told to rebuild.
    EXPECT_LT(label.Geometry().vertices[2].textureCoordinate.y, before.height);
}
