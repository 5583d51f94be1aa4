#pragma once

#include "engine/core/Ref.h"
#include "engine/render/Texture.h"
#include "engine/ui/internal/FontFaces.h"

#include <optional>
#include <unordered_map>

namespace Engine {

/// The letters of the interface. They are put into one texture as distances to their edge when they are first asked
/// for, so they are sharp at every size. A texture that is full starts anew with the next frame.
/// Lengths are in parts of the font size.
class Font {
public:
    struct Glyph {
        Rect ink; // from the pen on the base line; empty for blanks
        Rect picture; // the same with the room for outlines
        Rect pixels; // where `picture` lies in the texture
        bool takesBoldness = true;
    };

    /// `ownFile`: a face that goes before the usual ones; throws when it can't be read.
    explicit Font(const std::string& ownFile = "");

    FontFaces& Faces() { return faces; }
    /// Good for this frame.
    const Glyph& Find(GlyphId id);
    /// Whether an empty texture takes all of them, in whatever order they come.
    bool HasRoomFor(const std::vector<GlyphId>& ids);

    float Ascent() const { return heights.ascent; }
    float Descent() const { return heights.descent; } // below 0
    float LineHeight() const { return heights.line; }
    /// The distance value at which an outline of that width ends, as far as the texture has room for it.
    static float EdgeOfOutline(float width);

    /// With all letters that were asked for so far.
    const Ref<Texture>& Atlas();
    /// Grows when what lay at one place of the texture lies at another, or no longer there.
    uint32_t AtlasRevision();
    /// `pixels` in parts of the texture as it is now.
    Rect TextureRect(const Glyph& glyph) const;

private:
    Glyph Draw(GlyphId id);
    /// Room for a picture of that size, which the texture grows for when it is full.
    bool Place(int width, int height, int& x, int& y);
    void StartAnewIfFull();

    FontFaces faces;
    const FontFaces::Heights heights;
    std::unordered_map<uint32_t, Glyph> glyphs;

    std::vector<uint8_t> distances; // one byte for each pixel of the texture, from the bottom left
    int atlasHeight = 0;
    Ref<Texture> atlas;
    std::vector<Ref<Texture>> outgrown; // a picture under way may still use them
    bool hasNewLetters = false;
    uint32_t atlasRevision = 1;
    std::optional<int64_t> fullInFrame;
    int nextX = 0;
    int rowY = 0;
    int rowHeight = 0;
};

} // namespace Engine
