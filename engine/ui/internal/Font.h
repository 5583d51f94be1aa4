#pragma once

#include "engine/core/Ref.h"
#include "engine/math/Rect.h"
#include "engine/render/Texture.h"

#include <cstdint>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

namespace Engine {

/// The letters of the interface: a round, bold face, and another one for characters that it lacks. Letters are put into
/// one texture as distances to their edge when they are first asked for, so they are sharp at every size.
/// Lengths are in parts of the font size.
class Font {
public:
    struct Glyph {
        float advance = 0.0f;
        Rect ink; // from the pen on the base line; empty for blanks
        Rect picture; // the same with the room for outlines
        Rect pixels; // where `picture` lies in the texture
    };

    /// `ownFile`: a face that goes before the usual ones; throws when it can't be read.
    explicit Font(const std::string& ownFile = "");
    ~Font();

    const Glyph& Find(char32_t character);
    /// What the pen moves more or less between two letters.
    float Kerning(char32_t left, char32_t right);

    float Ascent() const { return ascent; }
    float Descent() const { return descent; } // below 0
    float LineHeight() const { return lineHeight; }
    /// The distance value at which an outline of that width ends, as far as the texture has room for it.
    static float EdgeOfOutline(float width);

    /// With all letters that were asked for so far.
    const Ref<Texture>& Atlas();
    /// Grows when what lay at one place of the texture lies at another.
    uint32_t AtlasRevision() const { return atlasRevision; }
    /// `pixels` in parts of the texture as it is now.
    Rect TextureRect(const Glyph& glyph) const;

private:
    struct Library;

    Glyph Draw(char32_t character);
    /// Room for a picture of that size, which the texture grows for when it is full.
    bool Place(int width, int height, int& x, int& y);

    std::unique_ptr<Library> library;
    std::unordered_map<char32_t, Glyph> glyphs;
    float ascent = 0.0f;
    float descent = 0.0f;
    float lineHeight = 0.0f;

    std::vector<uint8_t> distances; // one byte for each pixel of the texture, from the bottom left
    int atlasHeight = 0;
    Ref<Texture> atlas;
    std::vector<Ref<Texture>> outgrown; // a picture under way may still use them
    bool hasNewLetters = false;
    uint32_t atlasRevision = 1;
    int nextX = 0;
    int rowY = 0;
    int rowHeight = 0;
};

} // namespace Engine
