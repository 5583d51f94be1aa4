/*
 * Checks texts against a font of its own, made once with the checker and asked for its faces and
 * its room.
 */
#include "engine/ui/FontCheck.h"

#include "engine/text/Text.h"
#include "engine/ui/internal/Font.h"

namespace Engine {

FontCheck::FontCheck()
    : font(std::make_unique<Font>())
{
}

// Defined here because the header only declares Font, and deleting it needs the whole type.
FontCheck::~FontCheck() = default;

std::string FontCheck::MissingCharacters(std::string_view text) const
{
    std::string missing;
    while (!text.empty()) {
        // Characters below the space, such as line breaks, are not reported. One that is missing
        // twice is listed twice.
        if (const char32_t character = Text::TakeCharacter(text); character >= U' ' && !font->Faces().Has(character))
            Text::Append(missing, character);
    }
    return missing;
}

bool FontCheck::FitsLetterTexture(std::string_view text) const
{
    std::vector<GlyphId> glyphs;
    for (const FontFaces::Shaped& shaped : font->Faces().Shape(text))
        glyphs.push_back(shaped.glyph);
    return font->HasRoomFor(glyphs);
}

} // namespace Engine
