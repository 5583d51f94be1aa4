#include "engine/ui/internal/TextLayout.h"

#include "engine/text/Text.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/internal/Font.h"

#include <algorithm>

namespace Engine {

namespace {

constexpr char32_t NoBreakSpace = 0xA0;

bool IsBlank(char32_t character)
{
    return Text::IsWhiteSpace(character);
}

/// Scripts without blanks between words break between any two characters.
bool IsIdeograph(char32_t character)
{
    return (character >= 0x2E80 && character <= 0x9FFF) || (character >= 0xAC00 && character <= 0xD7AF)
        || (character >= 0xF900 && character <= 0xFAFF) || (character >= 0xFF00 && character <= 0xFFEF)
        || (character >= 0x20000 && character <= 0x3FFFF);
}

/// Takes what stands from `first` on to a line of its own.
void MoveToNextLine(std::vector<TextLayout::Line>& lines, size_t first)
{
    TextLayout::Line next;
    auto& characters = lines.back().characters;
    const float start = first < characters.size() ? characters[first].x : 0.0f;
    for (size_t i = first; i < characters.size(); ++i)
        next.characters.push_back({characters[i].code, characters[i].x - start});
    characters.resize(first);
    lines.push_back(std::move(next));
}

} // namespace

TextLayout::TextLayout(Font& font, std::string_view text, float width)
{
    lines.emplace_back();
    float pen = 0.0f;
    size_t wordStart = 0; // the last place where the line may end
    while (!text.empty()) {
        const char32_t code = Text::TakeCharacter(text);
        if (code == U'\r')
            continue;
        if (code == U'\n') {
            lines.emplace_back();
            pen = 0.0f;
            wordStart = 0;
            continue;
        }
        auto& characters = lines.back().characters;
        if (!characters.empty()) {
            const char32_t before = characters.back().code;
            pen += font.Kerning(before, code);
            if ((IsBlank(before) && before != NoBreakSpace && !IsBlank(code)) || IsIdeograph(code)
                || IsIdeograph(before))
                wordStart = characters.size();
        }
        characters.push_back({code, pen});
        pen += font.Find(code).advance;
        if (width > 0.0f && pen > width && !IsBlank(code) && characters.size() > 1) {
            const bool isWordTooLong = wordStart == 0;
            hasBrokenWords |= isWordTooLong;
            MoveToNextLine(lines, isWordTooLong ? characters.size() - 1 : wordStart);
            const Character& last = lines.back().characters.back();
            pen = last.x + font.Find(last.code).advance;
            wordStart = 0;
        }
    }
    for (Line& line : lines) {
        for (const Character& character : line.characters) {
            if (!IsBlank(character.code))
                line.width = character.x + font.Find(character.code).advance;
        }
        size.x = std::max(size.x, line.width);
    }
    size.y = font.Ascent() - font.Descent() + font.LineHeight() * static_cast<float>(lines.size() - 1);
}

void TextLayout::AddLetters(
    UiGeometry& geometry, Font& font, Vector2 position, float fontSize, Color color, bool centersLines) const
{
    float baseLine = position.y + (size.y - font.Ascent()) * fontSize;
    for (const Line& line : lines) {
        const float indent = centersLines ? (size.x - line.width) * 0.5f : 0.0f;
        for (const Character& placed : line.characters) {
            const Font::Glyph& glyph = font.Find(placed.code);
            const Rect& picture = glyph.picture;
            geometry.AddQuad({position.x + (indent + placed.x + picture.x) * fontSize, baseLine + picture.y * fontSize,
                                 picture.width * fontSize, picture.height * fontSize},
                font.TextureRect(glyph), color);
        }
        baseLine -= font.LineHeight() * fontSize;
    }
}

} // namespace Engine
