/*
 * Breaks a text into lines, places the glyphs of each and later turns them into quads. The
 * constructor splits at "\n" and makes a Paragraph of each piece, which shapes its text once and
 * is then asked, line after line, where to end and what stands there. Glyphs, marks and line ends
 * meet through byte positions in the paragraph's cleaned text. Lengths stay in units of font size
 * 1 until AddLetters multiplies them, so one layout can be drawn at several sizes.
 */
#include "engine/ui/internal/TextLayout.h"

#include "engine/text/Text.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/internal/Font.h"

#include <algorithm>
#include <stdexcept>
#include <unicode/ubrk.h>

namespace Engine {

namespace {

/// How gladly a line ends before a glyph.
enum class LineEnd { Never, InsideWord, InsidePiece, Welcome };

/// The bytes of the text before which Unicode lets a line end.
std::vector<size_t> UnicodeLineEnds(std::string_view text)
{
    UErrorCode status = U_ZERO_ERROR;
    // Opened once and shared by later calls, so two threads must not be in here together.
    static UBreakIterator* const rules = ubrk_open(UBRK_LINE, "", nullptr, 0, &status);
    const icu::LocalUTextPointer characters(
        utext_openUTF8(nullptr, text.data(), static_cast<int64_t>(text.size()), &status));
    if (!rules || U_FAILURE(status))
        throw std::runtime_error("The rules for the ends of lines can't be read");
    ubrk_setUText(rules, characters.getAlias(), &status);
    std::vector<size_t> ends;
    // The positions rise, which the binary search in EndBefore needs.
    for (int32_t end = ubrk_next(rules); end != UBRK_DONE; end = ubrk_next(rules))
        ends.push_back(static_cast<size_t>(end));
    return ends;
}

/// What stands between two "\n".
class Paragraph {
public:
    Paragraph(Font& font, std::string_view written, bool isMarked)
        : isMarked(isMarked)
    {
        // A mark is kept as the byte it stands before: "ab\rcd" becomes "abcd" with mark 2.
        // Without the cast, bytes of UTF-8 above 127 would be negative where char is signed, and
        // be dropped.
        for (const char byte : written) {
            if (byte == '\r')
                marks.push_back(text.size());
            else if (static_cast<unsigned char>(byte) >= ' ')
                text += byte;
        }
        glyphs = font.Faces().Shape(text);
    }

    size_t Count() const { return glyphs.size(); }

    /// The first glyph of the line behind the one that begins at `first`.
    size_t EndOfLine(size_t first, float width)
    {
        const size_t tooFar = FirstBeyond(first, width);
        if (tooFar == Count())
            return tooFar;
        if (unicodeEnds.empty())
            unicodeEnds = UnicodeLineEnds(text);
        // With advances of 1 and width 4, "aa bb" first fails at glyph 4, inside a word. Glyph 3
        // follows a blank and is welcome, so the line takes glyphs 0 to 2. Among equally good ends
        // the strict comparison keeps the one furthest right.
        size_t best = tooFar;
        for (size_t end = tooFar; end > first && EndBefore(best) != LineEnd::Welcome; --end) {
            if (EndBefore(end) > EndBefore(best))
                best = end;
        }
        return best;
    }

    LineEnd EndBefore(size_t glyph) const
    {
        if (glyph == Count())
            return LineEnd::Welcome;
        const size_t byte = glyphs[glyph].byte;
        // Glyphs that share a byte can't be parted, and a blank stays on the line before it.
        // `glyph` must not be 0 here, and EndOfLine must have filled `unicodeEnds`.
        if (byte == glyphs[glyph - 1].byte || IsBlank(glyph))
            return LineEnd::Never;
        const bool isAllowed = std::ranges::binary_search(unicodeEnds, byte);
        if (std::ranges::binary_search(marks, byte) || (isAllowed && (!isMarked || IsBlank(glyph - 1))))
            return LineEnd::Welcome;
        return isAllowed ? LineEnd::InsidePiece : LineEnd::InsideWord;
    }

    TextLayout::Line MakeLine(size_t first, size_t end) const
    {
        TextLayout::Line line;
        float pen = 0.0f;
        for (size_t i = first; i < end; ++i) {
            line.characters.push_back({glyphs[i].glyph, Vector2{pen, 0.0f} + glyphs[i].offset, glyphs[i].advance});
            pen += glyphs[i].advance;
            if (!IsBlank(i))
                line.width = pen;
        }
        return line;
    }

private:
    /// Blanks may stand out, and so may a line's first glyph.
    size_t FirstBeyond(size_t first, float width) const
    {
        float pen = 0.0f;
        // A width of 0 skips the loop, so nothing is too far. Demanding a later byte than the
        // first glyph's keeps each line from being empty, however narrow it is.
        for (size_t i = first; i < Count() && width > 0.0f; ++i) {
            pen += glyphs[i].advance;
            if (pen > width && glyphs[i].byte > glyphs[first].byte && !IsBlank(i))
                return i;
        }
        return Count();
    }

    bool IsBlank(size_t glyph) const
    {
        std::string_view rest = std::string_view(text).substr(glyphs[glyph].byte);
        return Text::IsWhiteSpace(Text::TakeCharacter(rest));
    }

    const bool isMarked;
    std::string text; // without control characters
    std::vector<FontFaces::Shaped> glyphs;
    // Bytes of the text, in order.
    std::vector<size_t> marks;
    std::vector<size_t> unicodeEnds;
};

} // namespace

TextLayout::TextLayout(Font& font, std::string_view text, float width)
{
    const bool isMarked = text.find('\r') != std::string_view::npos;
    for (const std::string& written : Text::Split(text, '\n')) {
        Paragraph paragraph(font, written, isMarked);
        size_t first = 0;
        // An empty paragraph still gives one empty line and so keeps its height.
        do {
            const size_t end = paragraph.EndOfLine(first, width);
            hasBrokenWords |= paragraph.EndBefore(end) != LineEnd::Welcome;
            lines.push_back(paragraph.MakeLine(first, end));
            size.x = std::max(size.x, lines.back().width);
            first = end;
        } while (first < paragraph.Count());
    }
    // Ascent 0.8, descent -0.2, line height 1.2 and three lines give 1.0 + 2.4 = 3.4.
    size.y = font.Ascent() - font.Descent() + font.LineHeight() * static_cast<float>(lines.size() - 1);
}

void TextLayout::AddLetters(
    UiGeometry& geometry, Font& font, Vector2 position, float fontSize, Color color, bool centersLines) const
{
    // The first base line lies one ascent below the upper edge; y grows upwards, so later lines
    // subtract.
    float baseLine = position.y + (size.y - font.Ascent()) * fontSize;
    for (const Line& line : lines) {
        const float indent = centersLines ? (size.x - line.width) * 0.5f : 0.0f;
        for (const Character& placed : line.characters) {
            const Font::Glyph& glyph = font.Find(placed.glyph);
            const Vector2 corner = placed.pen + glyph.picture.Min();
            geometry.AddQuad({position.x + (indent + corner.x) * fontSize, baseLine + corner.y * fontSize,
                                 glyph.picture.width * fontSize, glyph.picture.height * fontSize},
                font.TextureRect(glyph), color);
        }
        baseLine -= font.LineHeight() * fontSize;
    }
}

} // namespace Engine
