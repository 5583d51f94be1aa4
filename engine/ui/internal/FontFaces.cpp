/*
 * Turns text into positioned glyphs and glyphs into pictures, with HarfBuzz for the shaping and
 * FreeType for the outlines. `Find` asks the faces in order and opens each at its first question,
 * so the order of the files decides who draws a character. `Shape` splits a line into runs of one
 * face and lets that face append its glyphs. Each glyph carries the index of its face, by which
 * `Ink`, `Draw` and the other questions find it again. Those don't open a face themselves and need
 * glyphs that came from `Shape`.
 */
#include "engine/ui/internal/FontFaces.h"

#include "engine/core/Log.h"
#include "engine/storage/Folders.h"
#include "engine/text/Text.h"

#include <algorithm>
#include <ft2build.h>
#include <harfbuzz/hb.h>
#include <stdexcept>
#include <utility>

#include FT_FREETYPE_H
#include FT_OUTLINE_H

namespace Engine {

namespace {

struct FaceFile {
    std::string path;
    int pixelsPerLetter = 64;
    /// What its strokes are made thicker by.
    float addedWeight = 0.0f;
};

std::vector<FaceFile> UsualFiles()
{
    const std::string folder = Folders::Application() + "/fonts/";
    // Japanese needs many more letters in the texture, and its face is thin beside ours.
    return {{folder + "Quicksand-Bold.ttf"}, {folder + "DejaVuSans-Bold.ttf"}, {folder + "MTLmr3m.ttf", 40, 0.025f}};
}

/// Each character keeps a glyph of its own, so that labels can move them one by one.
constexpr hb_feature_t NoLigatures = {
    HB_TAG('l', 'i', 'g', 'a'), 0, HB_FEATURE_GLOBAL_START, static_cast<unsigned int>(-1)};

} // namespace

struct FontFaces::Library {
    FT_Library freetype = nullptr;

    Library()
    {
        if (FT_Init_FreeType(&freetype) != 0)
            throw std::runtime_error("The library that draws letters doesn't start");
    }
    // Faces are declared after the library in `FontFaces` and so go first; they release only their
    // shaper and leave the FreeType face to this call.
    ~Library() { FT_Done_FreeType(freetype); } // With all its faces.
    Library(const Library&) = delete;
};

class FontFaces::Face {
public:
    Face(FT_Library freetype, FaceFile file, uint16_t number)
        : file(std::move(file))
        , freetype(freetype)
        , number(number)
    {
    }
    ~Face() { hb_font_destroy(shaper); }
    Face(const Face&) = delete;

    bool Open()
    {
        // Faces made of bitmaps only are refused, as both `Ink` and `Draw` need outlines.
        if (FT_New_Face(freetype, file.path.c_str(), 0, &outlines) != 0 || !FT_IS_SCALABLE(outlines))
            return false;
        hb_blob_t* const bytes = hb_blob_create_from_file(file.path.c_str());
        hb_face_t* const tables = hb_face_create(bytes, 0);
        shaper = hb_font_create(tables);
        // The font holds its own reference to the face, and the face one to the bytes, so only the
        // local ones are given up here.
        hb_face_destroy(tables);
        hb_blob_destroy(bytes);
        return true;
    }
    /// Opens it at the first question.
    bool IsUsable()
    {
        // `wasTried` makes a broken file cost one attempt and one warning, not one for each
        // character.
        if (!shaper && !std::exchange(wasTried, true) && !Open())
            Log::Warning("The font \"{}\" can't be read", file.path);
        return shaper != nullptr;
    }
    // FreeType returns index 0 for a character that the face lacks.
    bool Has(char32_t character) { return IsUsable() && FT_Get_Char_Index(outlines, character) != 0; }

    Heights GetHeights() const
    {
        // FreeType gives these in font units: an ascender of 800 at 1000 units per em becomes 0.8.
        return {InParts(outlines->ascender), InParts(outlines->descender), InParts(outlines->height)};
    }

    void Shape(std::string_view text, size_t first, size_t end, std::vector<Shaped>& shaped) const
    {
        const std::unique_ptr<hb_buffer_t, decltype(&hb_buffer_destroy)> buffer(hb_buffer_create(), hb_buffer_destroy);
        // The whole text goes in with the range of the run. HarfBuzz then sees what stands around
        // it, and clusters count bytes from the start of the text, not of the run, which
        // `Shaped::byte` relies on.
        hb_buffer_add_utf8(buffer.get(), text.data(), static_cast<int>(text.size()), static_cast<unsigned>(first),
            static_cast<int>(end - first));
        hb_buffer_set_direction(buffer.get(), HB_DIRECTION_LTR);
        hb_buffer_set_language(buffer.get(), hb_language_from_string("und", -1)); // never the machine's
        // Fills in only what is still unset, here the script, so direction and language have to be
        // set before.
        hb_buffer_guess_segment_properties(buffer.get());
        hb_shape(shaper, buffer.get(), &NoLigatures, 1);

        unsigned count = 0;
        const hb_glyph_info_t* const glyphs = hb_buffer_get_glyph_infos(buffer.get(), &count);
        const hb_glyph_position_t* const places = hb_buffer_get_glyph_positions(buffer.get(), nullptr);
        for (unsigned i = 0; i < count; ++i) {
            // After shaping, `codepoint` holds the glyph's index in the face and no longer a
            // character. Positions are in font units, because a HarfBuzz font has that scale
            // unless it is given another.
            shaped.push_back({{number, static_cast<uint16_t>(glyphs[i].codepoint)}, glyphs[i].cluster,
                InParts(places[i].x_advance), {InParts(places[i].x_offset), InParts(places[i].y_offset)}});
        }
    }

    Rect Ink(uint16_t glyph) const
    {
        // Without scaling the metrics are in font units. A blank returns here, or the added weight
        // would give it ink.
        if (FT_Load_Glyph(outlines, glyph, FT_LOAD_NO_SCALE) != 0 || outlines->glyph->metrics.width <= 0)
            return {};
        const FT_Glyph_Metrics& metrics = outlines->glyph->metrics;
        const float added = file.addedWeight;
        // Half of the added weight goes to each side: with 0.025 a letter 0.5 wide starts 0.0125
        // further left and becomes 0.525 wide.
        return {InParts(metrics.horiBearingX) - added * 0.5f,
            InParts(metrics.horiBearingY - metrics.height) - added * 0.5f, InParts(metrics.width) + added,
            InParts(metrics.height) + added};
    }

    Coverage Draw(uint16_t glyph, int pixelsPerLetter) const
    {
        if (FT_Set_Pixel_Sizes(outlines, 0, static_cast<FT_UInt>(pixelsPerLetter)) != 0
            || FT_Load_Glyph(outlines, glyph, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0)
            return {};
        const FT_GlyphSlot slot = outlines->glyph;
        // FreeType counts in 64ths of a pixel: 0.025 at 80 pixels per letter is 2 pixels, or 128.
        const auto added = static_cast<FT_Pos>(file.addedWeight * static_cast<float>(pixelsPerLetter * 64));
        FT_Outline_Embolden(&slot->outline, added);
        // Emboldening lets the outline grow to the right and upwards. Moving it back by half
        // centres it again, as `Ink` assumes.
        FT_Outline_Translate(&slot->outline, -added / 2, -added / 2);
        if (FT_Render_Glyph(slot, FT_RENDER_MODE_NORMAL) != 0)
            return {};

        const FT_Bitmap& bitmap = slot->bitmap;
        Coverage coverage = {
            {}, static_cast<int>(bitmap.width), static_cast<int>(bitmap.rows), slot->bitmap_left, slot->bitmap_top};
        for (int row = 0; row < coverage.height; ++row) {
            // `pitch` is the step from one row to the next and may be larger than the width, so
            // rows are copied one by one.
            const uint8_t* const from = bitmap.buffer + static_cast<ptrdiff_t>(row) * bitmap.pitch;
            coverage.pixels.insert(coverage.pixels.end(), from, from + bitmap.width);
        }
        return coverage;
    }

    const FaceFile file;

private:
    float InParts(FT_Pos units) const { return static_cast<float>(units) / static_cast<float>(outlines->units_per_EM); }

    const FT_Library freetype;
    const uint16_t number;
    bool wasTried = false;
    FT_Face outlines = nullptr;
    hb_font_t* shaper = nullptr;
};

FontFaces::FontFaces(const std::string& ownFile)
    : library(std::make_unique<Library>())
{
    std::vector<FaceFile> files = UsualFiles();
    if (!ownFile.empty())
        files.insert(files.begin(), {ownFile});
    // The number is the index that the face is about to get in `faces`.
    for (const FaceFile& file : files)
        faces.push_back(std::make_unique<Face>(library->freetype, file, static_cast<uint16_t>(faces.size())));
    // Opened at once, so that the caller learns of a bad file here. The usual files only cause a
    // warning later.
    if (!ownFile.empty() && !faces.front()->Open())
        throw std::runtime_error("can't be read as a font");
}

// Stands here because `Library` and `Face` are complete only in this file.
FontFaces::~FontFaces() = default;

FontFaces::Heights FontFaces::GetHeights()
{
    const auto first = std::ranges::find_if(faces, &Face::IsUsable);
    // Without a usable face all heights are 0.
    return first == faces.end() ? Heights() : (*first)->GetHeights();
}

bool FontFaces::Has(char32_t character)
{
    return Find(character) != nullptr;
}

std::vector<FontFaces::Shaped> FontFaces::Shape(std::string_view text)
{
    std::vector<Shaped> shaped;
    const Face* runFace = nullptr; // of the characters from `runStart` on
    size_t runStart = 0;
    for (std::string_view rest = text; !rest.empty();) {
        const size_t byte = text.size() - rest.size();
        const char32_t character = Text::TakeCharacter(rest);
        const Face* face = Find(character);
        // The face that draws spaces also draws the box for an unknown character. If no face has a
        // space either, the character is left out.
        if (!face)
            face = Find(U' ');
        if (face == runFace)
            continue;
        // A run is shaped when the face changes. For a letter, a three-byte character of another
        // face and a letter again, the runs are bytes 0 to 1, 1 to 4 and 4 to 5.
        if (runFace)
            runFace->Shape(text, runStart, byte, shaped);
        runFace = face;
        runStart = byte;
    }
    if (runFace)
        runFace->Shape(text, runStart, text.size(), shaped);
    return shaped;
}

int FontFaces::PixelsPerLetter(GlyphId glyph) const
{
    return faces[glyph.face]->file.pixelsPerLetter;
}

bool FontFaces::IsThickened(GlyphId glyph) const
{
    return faces[glyph.face]->file.addedWeight > 0.0f;
}

Rect FontFaces::Ink(GlyphId glyph)
{
    return faces[glyph.face]->Ink(glyph.number);
}

FontFaces::Coverage FontFaces::Draw(GlyphId glyph, int pixelsPerLetter)
{
    return faces[glyph.face]->Draw(glyph.number, pixelsPerLetter);
}

FontFaces::Face* FontFaces::Find(char32_t character)
{
    // Stops at the first match, so later files stay closed until a character needs them.
    const auto found = std::ranges::find_if(faces, [character](const auto& face) { return face->Has(character); });
    return found == faces.end() ? nullptr : found->get();
}

} // namespace Engine
