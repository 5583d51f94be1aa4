#pragma once

#include "engine/math/Color.h"
#include "engine/math/Vector2.h"
#include "engine/ui/internal/FontFaces.h"

#include <string_view>
#include <vector>

namespace Engine {

class Font;
struct UiGeometry;

/// Where the characters of a text stand: lines from the top, each from its left end, in units of a font of size 1.
///
/// A line that is too long ends where the rules of Unicode allow it. A text may name the places itself with "\r", which
/// has no width: its lines end only there and at blanks, unless one piece alone is too wide.
class TextLayout {
public:
    struct Character {
        GlyphId glyph;
        Vector2 pen; // from the line's left end on the base line
        float advance;
    };
    struct Line {
        std::vector<Character> characters;
        float width = 0.0f; // without blanks at its end
    };

    /// `width` 0: lines end only at "\n".
    TextLayout(Font& font, std::string_view text, float width);

    const std::vector<Line>& Lines() const { return lines; }
    Vector2 Size() const { return size; }
    /// A word was longer than a line.
    bool HasBrokenWords() const { return hasBrokenWords; }

    /// Plain letters, from the lower left corner of the whole text on.
    void AddLetters(
        UiGeometry& geometry, Font& font, Vector2 position, float fontSize, Color color, bool centersLines) const;

private:
    std::vector<Line> lines;
    Vector2 size;
    bool hasBrokenWords = false;
};

} // namespace Engine
