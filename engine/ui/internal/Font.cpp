#include "engine/ui/internal/Font.h"

#include "engine/core/Log.h"
#include "engine/math/Numbers.h"
#include "engine/ui/internal/EdgeDistances.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <ft2build.h>
#include <stdexcept>
#include <utility>
#include <vector>

#include FT_FREETYPE_H

namespace Engine {

namespace {

constexpr int PixelsPerLetter = 64; // font size in the texture
constexpr int Finer = 2; // letters are drawn this much larger than they are kept
constexpr int Spread = 10; // pixels over which distances are kept, on either side of the edge
constexpr int AtlasWidth = 1024;
constexpr int FirstAtlasHeight = 256;
constexpr int LargestAtlasHeight = 4096;

constexpr std::array FaceFiles = {QUARLOW_FONT_FILE, QUARLOW_FALLBACK_FONT_FILE};

float InParts(FT_Pos position)
{
    return static_cast<float>(position) / (64.0f * PixelsPerLetter * Finer);
}

} // namespace

struct Font::Library {
    FT_Library freetype = nullptr;
    std::vector<FT_Face> faces; // the first one that has a character draws it

    Library()
    {
        if (FT_Init_FreeType(&freetype) != 0)
            throw std::runtime_error("The library that draws letters doesn't start");
    }
    ~Library() { FT_Done_FreeType(freetype); } // With all its faces.
    Library(const Library&) = delete;

    bool Add(const char* file)
    {
        FT_Face face = nullptr;
        const bool isRead = FT_New_Face(freetype, file, 0, &face) == 0 && FT_IS_SCALABLE(face)
            && FT_Set_Pixel_Sizes(face, 0, PixelsPerLetter * Finer) == 0;
        if (isRead)
            faces.push_back(face);
        return isRead;
    }

    FT_Face FaceFor(char32_t character) const
    {
        for (FT_Face face : faces) {
            if (FT_Get_Char_Index(face, character) != 0)
                return face;
        }
        return faces.front();
    }
};

Font::Font(const std::string& ownFile)
    : library(std::make_unique<Library>())
{
    if (!ownFile.empty() && !library->Add(ownFile.c_str()))
        throw std::runtime_error("can't be read as a font");
    for (const char* file : FaceFiles) {
        if (!library->Add(file))
            Log::Warning("The font \"{}\" can't be read", file);
    }
    if (library->faces.empty())
        return;
    const FT_Face face = library->faces.front();
    const auto unitsPerLetter = static_cast<float>(face->units_per_EM);
    ascent = static_cast<float>(face->ascender) / unitsPerLetter;
    descent = static_cast<float>(face->descender) / unitsPerLetter;
    lineHeight = static_cast<float>(face->height) / unitsPerLetter;
}

Font::~Font() = default;

float Font::EdgeOfOutline(float width)
{
    constexpr float LastEdge = 0.05f;
    return std::max(0.5f - 0.5f * width * PixelsPerLetter / Spread, LastEdge);
}

const Font::Glyph& Font::Find(char32_t character)
{
    const auto known = glyphs.find(character);
    return known != glyphs.end() ? known->second : glyphs.emplace(character, Draw(character)).first->second;
}

float Font::Kerning(char32_t left, char32_t right)
{
    if (library->faces.empty())
        return 0.0f;
    const FT_Face face = library->faces.front();
    if (!FT_HAS_KERNING(face))
        return 0.0f;
    FT_Vector distance = {};
    FT_Get_Kerning(face, FT_Get_Char_Index(face, left), FT_Get_Char_Index(face, right), FT_KERNING_UNFITTED, &distance);
    return InParts(distance.x);
}

Rect Font::TextureRect(const Glyph& glyph) const
{
    const auto width = static_cast<float>(AtlasWidth);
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

Font::Glyph Font::Draw(char32_t character)
{
    Glyph glyph;
    if (library->faces.empty() || character < U' ')
        return glyph;
    const FT_Face face = library->FaceFor(character);
    if (FT_Load_Char(face, character, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0)
        return glyph;
    const FT_GlyphSlot slot = face->glyph;
    glyph.advance = InParts(slot->advance.x);
    const FT_Glyph_Metrics& metrics = slot->metrics;
    if (metrics.width <= 0 || metrics.height <= 0 || FT_Render_Glyph(slot, FT_RENDER_MODE_NORMAL) != 0)
        return glyph;

    // With room for the outline all round, in whole pixels of the texture.
    const FT_Bitmap& bitmap = slot->bitmap;
    const int width = (static_cast<int>(bitmap.width) + Finer - 1) / Finer + 2 * Spread;
    const int height = (static_cast<int>(bitmap.rows) + Finer - 1) / Finer + 2 * Spread;
    int x = 0;
    int y = 0;
    if (!Place(width, height, x, y))
        return glyph;
    // Their first row is the top one, ours the bottom one.
    const int fineWidth = width * Finer;
    const int fineHeight = height * Finer;
    std::vector<uint8_t> coverage(static_cast<size_t>(fineWidth * fineHeight));
    for (int row = 0; row < static_cast<int>(bitmap.rows); ++row) {
        const uint8_t* const from = bitmap.buffer + static_cast<ptrdiff_t>(row) * bitmap.pitch;
        const int to = (fineHeight - 1 - Spread * Finer - row) * fineWidth + Spread * Finer;
        std::copy(from, from + bitmap.width, coverage.begin() + to);
    }
    const EdgeDistances toEdge(coverage, fineWidth, fineHeight);
    for (int row = 0; row < height; ++row) {
        for (int column = 0; column < width; ++column) {
            float sum = 0.0f;
            for (int fine = 0; fine < Finer * Finer; ++fine)
                sum += toEdge.At(column * Finer + fine % Finer, row * Finer + fine / Finer);
            const float pixels = sum / (Finer * Finer * Finer);
            distances[static_cast<size_t>((y + row) * AtlasWidth + x + column)] =
                static_cast<uint8_t>(Clamp01(0.5f - 0.5f * pixels / Spread) * 255.0f + 0.5f);
        }
    }
    hasNewLetters = true;

    constexpr float pixel = 1.0f / PixelsPerLetter;
    glyph.ink = {InParts(metrics.horiBearingX), InParts(metrics.horiBearingY - metrics.height), InParts(metrics.width),
        InParts(metrics.height)};
    glyph.picture = {(static_cast<float>(slot->bitmap_left) / Finer - Spread) * pixel,
        (static_cast<float>(slot->bitmap_top) / Finer + Spread - static_cast<float>(height)) * pixel,
        static_cast<float>(width) * pixel, static_cast<float>(height) * pixel};
    glyph.pixels = {
        static_cast<float>(x), static_cast<float>(y), static_cast<float>(width), static_cast<float>(height)};
    return glyph;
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
        if (newHeight > LargestAtlasHeight || width > AtlasWidth) {
            Log::Warning("No room for more letters");
            return false;
        }
        // What is there keeps its rows from the bottom.
        distances.resize(static_cast<size_t>(AtlasWidth) * static_cast<size_t>(newHeight));
        atlasHeight = newHeight;
        ++atlasRevision;
    }
    x = nextX;
    y = rowY;
    nextX += width + 1;
    rowHeight = std::max(rowHeight, height);
    return true;
}

} // namespace Engine
