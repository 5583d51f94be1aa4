#pragma once

#include "engine/math/Rect.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

/// A picture of one face.
struct GlyphId {
    uint16_t face = 0;
    uint16_t number = 0;
};

/// The font files that a `Font` draws from: a round, bold face, one for other alphabets and signs, and a Japanese one.
/// The first that has a character draws it; each is opened when it is first needed. Lengths are in parts of the font
/// size.
class FontFaces {
public:
    struct Heights {
        float ascent = 0.0f;
        float descent = 0.0f; // below 0
        float line = 0.0f;
    };
    struct Shaped {
        GlyphId glyph;
        size_t byte; // where its character begins in the text; an accent has that of its letter
        float advance;
        Vector2 offset;
    };
    /// How much of each pixel a glyph covers, row by row from the top.
    struct Coverage {
        std::vector<uint8_t> pixels;
        int width = 0;
        int height = 0;
        // Of the top left corner, from the pen.
        int left = 0;
        int top = 0;
    };

    /// `ownFile`: a face that goes before the usual ones, or empty. Throws when it can't be read.
    explicit FontFaces(const std::string& ownFile);
    ~FontFaces();

    /// Those of the first face.
    Heights GetHeights();
    bool Has(char32_t character);
    /// The glyphs of one line, from left to right and kerned. A character that no face has becomes a box.
    std::vector<Shaped> Shape(std::string_view text);

    /// The font size at which the glyph is kept in a texture.
    int PixelsPerLetter(GlyphId glyph) const;
    /// Its strokes were made as thick as they can be without running together.
    bool IsThickened(GlyphId glyph) const;
    /// From the pen on the base line; empty for blanks.
    Rect Ink(GlyphId glyph);
    Coverage Draw(GlyphId glyph, int pixelsPerLetter);

private:
    class Face;
    struct Library;

    /// Null when none has it.
    Face* Find(char32_t character);

    std::unique_ptr<Library> library;
    std::vector<std::unique_ptr<Face>> faces;
};

} // namespace Engine
