/*
 * Keeps pictures in memory as rows of RGBA bytes from the bottom up, and converts them from PNG
 * and JPEG and back to PNG. Sizes pass the same limit whether they come from a constructor or a
 * file. Pixel access, reading from the screen and the coders all work on the one byte list.
 * Changing it doesn't raise the revision, so a caller has to call Apply afterwards; only Decode
 * does that itself.
 */
#include "engine/render/Texture.h"

#include "engine/math/Numbers.h"
#include "engine/render/RenderTexture.h"
#include "engine/render/Renderer.h"
#include "engine/render/internal/GpuTexture.h"
#include "engine/types/TypeDescription.h"

#include <algorithm>
#include <fmt/format.h>
#include <optional>
#include <png.h>
#include <stdexcept>
#include <turbojpeg.h>

namespace Engine {

namespace {

/// Larger pictures are refused: some come from downloads.
constexpr int LargestSide = 8192;

struct Picture {
    int width = 0;
    int height = 0;
    std::vector<uint8_t> pixels;
};

bool IsWithinLimits(int width, int height)
{
    return width > 0 && height > 0 && width <= LargestSide && height <= LargestSide;
}

// Also serves as an offset: ByteCount(y, width) is the start of row y, and ByteCount(1, x) the way
// to column x in it. The largest size allowed takes 8192 * 8192 * 4 = 268435456 bytes.
size_t ByteCount(int width, int height)
{
    return static_cast<size_t>(width) * static_cast<size_t>(height) * 4;
}

std::optional<Picture> DecodePng(std::span<const uint8_t> bytes)
{
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_memory(&image, bytes.data(), bytes.size()))
        return std::nullopt;
    // The file's size is unsigned and may not fit an int. Cut to 8193 it fits and is still
    // refused: 3000000000 becomes 8193, not a negative number.
    const int width = static_cast<int>(std::min<png_uint_32>(image.width, LargestSide + 1));
    const int height = static_cast<int>(std::min<png_uint_32>(image.height, LargestSide + 1));
    if (!IsWithinLimits(width, height)) {
        // Needed because reading stops halfway; png_image_finish_read frees the image itself.
        png_image_free(&image);
        return std::nullopt;
    }
    // Set after the header is read, which fills in the file's own format.
    image.format = PNG_FORMAT_RGBA;
    Picture picture{width, height, std::vector<uint8_t>(ByteCount(width, height))};
    // A negative stride puts the last row first.
    if (!png_image_finish_read(&image, nullptr, picture.pixels.data(), -width * 4, nullptr))
        return std::nullopt;
    return picture;
}

std::optional<Picture> DecodeJpeg(std::span<const uint8_t> bytes)
{
    const std::unique_ptr<void, int (*)(tjhandle)> decoder(tjInitDecompress(), &tjDestroy);
    Picture picture;
    int sampling = 0;
    int colorSpace = 0;
    const auto size = static_cast<unsigned long>(bytes.size());
    // The size is checked before memory is taken for it, so a header alone can't ask for a huge
    // buffer.
    if (!decoder
        || tjDecompressHeader3(
               decoder.get(), bytes.data(), size, &picture.width, &picture.height, &sampling, &colorSpace)
            != 0
        || !IsWithinLimits(picture.width, picture.height))
        return std::nullopt;
    picture.pixels.resize(ByteCount(picture.width, picture.height));
    // The 0 stands for rows without gaps. JPEG has no alpha, and the decoder fills it with 255.
    if (tjDecompress2(decoder.get(), bytes.data(), size, picture.pixels.data(), picture.width, 0, picture.height,
            TJPF_RGBA, TJFLAG_BOTTOMUP)
        != 0)
        return std::nullopt;
    return picture;
}

// Values outside 0 to 1 are cut: 1.5 gives 255, and 0.25 gives 63.75, rounded to 64.
uint8_t ToByte(float value)
{
    return static_cast<uint8_t>(RoundToInt(Clamp01(value) * 255.0f));
}

} // namespace

Texture::Texture(int width, int height, bool withSmallerLevels)
    : width(width)
    , height(height)
    , smallerLevels(withSmallerLevels)
{
    if (!IsFineSize(width, height))
        throw std::invalid_argument(fmt::format("A texture can't have {} x {} pixels", width, height));
    // New bytes are zero, so the texture begins clear.
    pixels.resize(ByteCount(width, height));
}

Texture::Texture(int width, int height, std::vector<uint8_t> pixels)
    : Texture(width, height)
{
    SetPixels(std::move(pixels));
}

Texture::Texture() = default;
// Defined here, where GpuTexture is complete: the header only declares it, and the unique_ptr has
// to delete it.
Texture::~Texture() = default;

bool Texture::IsFineSize(int width, int height)
{
    return IsWithinLimits(width, height);
}

size_t Texture::CountOnCard()
{
    return GpuTexture::Count();
}

Color Texture::GetPixel(int x, int y) const
{
    // Comes before the clamping, which has no valid range when the width is 0. Render textures
    // have a size but no pixels here, so they also read as clear.
    if (pixels.empty())
        return Color::Clear;
    // Places outside give the nearest edge: in a texture 4 wide and 4 high, (9, 1) is read as (3,
    // 1), at byte 16 + 12 = 28.
    const size_t first = ByteCount(std::clamp(y, 0, height - 1), width) + ByteCount(1, std::clamp(x, 0, width - 1));
    const auto part = [&](size_t i) { return static_cast<float>(pixels[first + i]) / 255.0f; };
    return {part(0), part(1), part(2), part(3)};
}

void Texture::SetPixel(int x, int y, Color color)
{
    if (x < 0 || y < 0 || x >= width || y >= height || pixels.empty())
        return;
    uint8_t* const pixel = pixels.data() + ByteCount(y, width) + ByteCount(1, x);
    pixel[0] = ToByte(color.r);
    pixel[1] = ToByte(color.g);
    pixel[2] = ToByte(color.b);
    pixel[3] = ToByte(color.a);
}

void Texture::SetPixels(std::vector<uint8_t> values)
{
    // A wrong count throws before anything changes. 2 x 2 pixels need 16 bytes.
    if (values.size() != pixels.size()) {
        throw std::invalid_argument(fmt::format("The texture \"{}\" of {} x {} pixels needs {} bytes, not {}", Name(),
            width, height, pixels.size(), values.size()));
    }
    pixels = std::move(values);
}

void Texture::ReadPixels(const Rect& area, int x, int y)
{
    const Ref<RenderTexture> active = RenderTexture::Active();
    const Texture source = active ? GpuTexture::Read(*active) : Renderer::ReadScreen();
    const int left = CutToInt(area.x);
    const int bottom = CutToInt(area.y);
    // Columns and rows count from the corner of the area, and the first is the one that lies
    // inside both pictures. With left = -3, x = 0, an area 10 wide and ample room on both sides,
    // firstColumn is 3 and 7 columns remain: 0 to 6 of the source go to 3 to 9 here.
    const int firstColumn = std::max({0, -left, -x});
    const int columns = std::min({CutToInt(area.width), source.width - left, width - x}) - firstColumn;
    const int endRow = std::min({CutToInt(area.height), source.height - bottom, height - y});
    for (int row = std::max({0, -bottom, -y}); row < endRow && columns > 0 && !pixels.empty(); ++row) {
        std::copy_n(&source.pixels[ByteCount(bottom + row, source.width) + ByteCount(1, left + firstColumn)],
            ByteCount(1, columns), &pixels[ByteCount(y + row, width) + ByteCount(1, x + firstColumn)]);
    }
}

bool Texture::Decode(std::span<const uint8_t> bytes)
{
    // Whatever doesn't begin like a JPEG is tried as PNG, which then refuses what it can't read.
    const bool isJpeg = bytes.size() > 2 && bytes[0] == 0xFF && bytes[1] == 0xD8;
    std::optional<Picture> picture = isJpeg ? DecodeJpeg(bytes) : DecodePng(bytes);
    if (!picture)
        return false;
    // Reached only with a whole picture, so a failure leaves size and pixels as they were.
    width = picture->width;
    height = picture->height;
    pixels = std::move(picture->pixels);
    Apply();
    return true;
}

std::vector<uint8_t> Texture::EncodePng() const
{
    if (pixels.empty())
        return {};
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = static_cast<png_uint_32>(width);
    image.height = static_cast<png_uint_32>(height);
    image.format = PNG_FORMAT_RGBA;
    // An upper bound; writing puts the true size in its place, and the list is cut to it. The
    // negative stride writes the top row first, as PNG wants it.
    png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
    std::vector<uint8_t> bytes(size);
    if (!png_image_write_to_memory(&image, bytes.data(), &size, 0, pixels.data(), -width * 4, nullptr))
        throw std::runtime_error(fmt::format("The picture \"{}\" can't be encoded: {}", Name(), image.message));
    bytes.resize(size);
    return bytes;
}

void Texture::Describe(TypeDescription<Texture>& type)
{
    type.Is<DataAsset>()
        .Stored<&Texture::filter>("filter")
        .Stored<&Texture::wrap>("wrap")
        .Stored<&Texture::smallerLevels>("smallerLevels");
}

void Describe(TypeDescription<TextureFilter>& type)
{
    type.Value(TextureFilter::Point, "Point").Value(TextureFilter::Smooth, "Smooth");
}

void Describe(TypeDescription<TextureWrap>& type)
{
    type.Value(TextureWrap::Clamp, "Clamp").Value(TextureWrap::Repeat, "Repeat");
}

} // namespace Engine
