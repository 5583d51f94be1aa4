/*
 * Keeps a texture of distances to the edges of letters and fills it as letters are asked for.
 * `Find` returns a known glyph or has `Draw` make it: the face renders it enlarged, `Place`
 * reserves room in rows from the bottom, and the averaged distances become bytes. `Atlas` uploads
 * those bytes only after new letters came. When the largest texture is full, `Place` notes the
 * frame, and the first `Find` or `AtlasRevision` of another frame empties everything. Whoever
 * stores texture coordinates has to compare `AtlasRevision`, since both growing and emptying make
 * them wrong.
 */
#include "engine/ui/internal/Font.h"

#include "engine/core/Clock.h"
#include "engine/math/Numbers.h"
#include "engine/ui/internal/EdgeDistances.h"

#include <algorithm>
#include <cmath>
#include <unordered_set>
#include <utility>

namespace Engine {

namespace {

constexpr int Finer = 2; // letters are drawn this much larger than they are kept
constexpr float Spread = 10.0f / 64.0f; // how far from the edge distances are kept, on either side
constexpr int AtlasWidth = 1024;
constexpr int FirstAtlasHeight = 256;
constexpr int LargestAtlasHeight = 4096;

uint32_t KeyOf(GlyphId id)
{
    // The face takes the upper 16 bits and the number the lower ones, so no two glyphs share a
    // key.
    return static_cast<uint32_t>(id.face) << 16 | id.number;
}

/// Whole pixels of the texture that leave room for the outline.
int Margin(int pixelsPerLetter)
{
    // 64 pixels give a margin of 10, and 40 give 6.25, rounded up to 7.
    return static_cast<int>(std::ceil(Spread * static_cast<float>(pixelsPerLetter)));
}

} // namespace

// `heights` is read from `faces`, so `faces` has to stay declared before it.
Font::Font(const std::string& ownFile)
    : faces(ownFile)
    , heights(faces.GetHeights())
{
}

float Font::EdgeOfOutline(float width)
{
    constexpr float LastEdge = 0.05f;
    // The inverse of what `Draw` stores: a width of 0.05 ends at 0.5 - 0.16 = 0.34. The limit is
    // reached at a width of about 0.14 and keeps the edge above 0, the value of empty texture.
    return std::max(0.5f - 0.5f * width / Spread, LastEdge);
}

const Font::Glyph& Font::Find(GlyphId id)
{
    StartAnewIfFull();
    const auto known = glyphs.find(KeyOf(id));
    // A glyph that could not be drawn or placed is stored as well, with empty rectangles, and
    // isn't tried again until the texture starts anew.
    return known != glyphs.end() ? known->second : glyphs.emplace(KeyOf(id), Draw(id)).first->second;
}

bool Font::HasRoomFor(const std::vector<GlyphId>& ids)
{
    // At worst every row is as high as the highest letter, and has just too little left for the widest.
    std::unordered_set<uint32_t> counted;
    Vector2 largest;
    float length = 0.0f;
    for (const GlyphId id : ids) {
        if (!counted.insert(KeyOf(id)).second)
            continue;
        const int pixelsPerLetter = faces.PixelsPerLetter(id);
        const auto around = static_cast<float>(2 * Margin(pixelsPerLetter) + 2); // rounded up, and a gap
        const Vector2 size = faces.Ink(id).Size() * static_cast<float>(pixelsPerLetter) + Vector2{around, around};
        largest = {std::max(largest.x, size.x), std::max(largest.y, size.y)};
        length += size.x;
    }
    // 500 letters of 60 by 70 pixels are 30000 long. Each row takes at least 1024 - 60 = 964 of
    // that, which makes 32 rows or 2240 pixels, so they fit.
    return std::ceil(length / (AtlasWidth - largest.x)) * largest.y <= LargestAtlasHeight;
}

uint32_t Font::AtlasRevision()
{
    // Emptying comes first, so that the caller already sees the revision that its next `Find` will
    // work with.
    StartAnewIfFull();
    return atlasRevision;
}

Rect Font::TextureRect(const Glyph& glyph) const
{
    const auto width = static_cast<float>(AtlasWidth);
    // The height is 0 before the first letter. It also changes the result for letters already
    // placed: y = 128 is 0.5 of 256 rows, but 0.25 of 512.
    const auto height = static_cast<float>(std::max(atlasHeight, 1));
    return {glyph.pixels.x / width, glyph.pixels.y / height, glyph.pixels.width / width, glyph.pixels.height / height};
}

const Ref<Texture>& Font::Atlas()
{
    if (!std::exchange(hasNewLetters, false))
        return atlas;
    if (!atlas || atlas->Height() != atlasHeight) {
        if (atlas)
            outgrown.push_back(atlas);
        atlas = MakeRef<Texture>(AtlasWidth, atlasHeight);
    }
    // White everywhere: only the alpha tells something.
    std::vector<uint8_t> pixels(distances.size() * 4, 255);
    for (size_t i = 0; i < distances.size(); ++i)
        pixels[i * 4 + 3] = distances[i];
    atlas->SetPixels(std::move(pixels));
    atlas->Apply();
    return atlas;
}

Font::Glyph Font::Draw(GlyphId id)
{
    const int pixelsPerLetter = faces.PixelsPerLetter(id);
    const FontFaces::Coverage drawn = faces.Draw(id, pixelsPerLetter * Finer);
    const int margin = Margin(pixelsPerLetter);
    // Rounded up, so that an odd number of fine pixels still fits.
    const int width = (drawn.width + Finer - 1) / Finer + 2 * margin;
    const int height = (drawn.height + Finer - 1) / Finer + 2 * margin;
    int x = 0;
    int y = 0;
    // `Place` may enlarge `distances`, so it has to run before anything is written there. Blanks
    // have no pixels and take no room.
    if (drawn.pixels.empty() || width > AtlasWidth || !Place(width, height, x, y))
        return {};

    // Their first row is the top one, ours the bottom one.
    const int fineWidth = width * Finer;
    const int fineHeight = height * Finer;
    std::vector<uint8_t> coverage(static_cast<size_t>(fineWidth * fineHeight));
    for (int row = 0; row < drawn.height; ++row) {
        const int from = row * drawn.width;
        const int to = (fineHeight - 1 - margin * Finer - row) * fineWidth + margin * Finer;
        std::copy_n(drawn.pixels.begin() + from, drawn.width, coverage.begin() + to);
    }
    const float pixel = 1.0f / static_cast<float>(pixelsPerLetter);
    const EdgeDistances toEdge(coverage, fineWidth, fineHeight);
    for (int row = 0; row < height; ++row) {
        for (int column = 0; column < width; ++column) {
            float sum = 0.0f;
            for (int fine = 0; fine < Finer * Finer; ++fine)
                sum += toEdge.At(column * Finer + fine % Finer, row * Finer + fine / Finer);
            // One `Finer` turns fine pixels into kept ones, the other two average the four
            // samples. The edge itself is then stored as 128, `Spread` or more outside as 0, and
            // as much inside as 255.
            const float distance = sum / (Finer * Finer * Finer) * pixel;
            distances[static_cast<size_t>((y + row) * AtlasWidth + x + column)] =
                static_cast<uint8_t>(Clamp01(0.5f - 0.5f * distance / Spread) * 255.0f + 0.5f);
        }
    }
    hasNewLetters = true;

    const Rect pixels = {
        static_cast<float>(x), static_cast<float>(y), static_cast<float>(width), static_cast<float>(height)};
    const float left = static_cast<float>(drawn.left) / Finer - static_cast<float>(margin);
    // The top of the picture is the margin above the top of the letter. What rounding up added
    // lies at the bottom.
    const float bottom = static_cast<float>(drawn.top) / Finer + static_cast<float>(margin - height);
    return {faces.Ink(id), {left * pixel, bottom * pixel, pixels.width * pixel, pixels.height * pixel}, pixels,
        !faces.IsThickened(id)};
}

bool Font::Place(int width, int height, int& x, int& y)
{
    if (nextX + width > AtlasWidth) {
        rowY += rowHeight + 1;
        nextX = 0;
        rowHeight = 0;
    }
    const int needed = rowY + height;
    if (needed > atlasHeight) {
        int newHeight = std::max(atlasHeight, FirstAtlasHeight);
        while (newHeight < needed)
            newHeight *= 2;
        if (newHeight > LargestAtlasHeight) {
            fullInFrame = Clock::FrameNumber();
            return false;
        }
        // What is there keeps its rows from the bottom.
        distances.resize(static_cast<size_t>(AtlasWidth) * static_cast<size_t>(newHeight));
        atlasHeight = newHeight;
        ++atlasRevision;
    }
    x = nextX;
    y = rowY;
    // One pixel stays free between neighbours, here and between rows; `HasRoomFor` counts it too.
    nextX += width + 1;
    rowHeight = std::max(rowHeight, height);
    return true;
}

// Not in the same frame: labels that were laid out in it count on their letters.
void Font::StartAnewIfFull()
{
    if (!fullInFrame || *fullInFrame == Clock::FrameNumber())
        return;
    fullInFrame.reset();
    glyphs.clear();
    // New pictures cover only their own rectangles, so old bytes would otherwise remain in the
    // gaps. The height is kept.
    std::ranges::fill(distances, 0);
    nextX = 0;
    rowY = 0;
    rowHeight = 0;
    ++atlasRevision;
}

} // namespace Engine
