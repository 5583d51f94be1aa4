#pragma once

#include "engine/math/Color.h"
#include "engine/math/Rect.h"
#include "engine/math/Vector2.h"
#include "engine/resources/DataAsset.h"

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace Engine {

class GpuTexture;

enum class TextureFilter { Point, Smooth };
enum class TextureWrap { Clamp, Repeat };
void Describe(TypeDescription<TextureFilter>& type);
void Describe(TypeDescription<TextureWrap>& type);

/// A picture of 32-bit pixels with alpha; row 0 is the bottom. Changes show after `Apply`.
class Texture : public DataAsset {
public:
    Texture();
    Texture(int width, int height, bool withSmallerLevels = false);
    /// Four bytes a pixel, as `Pixels` gives them.
    Texture(int width, int height, std::vector<uint8_t> pixels);
    ~Texture() override;

    int Width() const { return width; }
    int Height() const { return height; }

    TextureFilter filter = TextureFilter::Smooth;
    TextureWrap wrap = TextureWrap::Clamp;

    Color GetPixel(int x, int y) const;
    void SetPixel(int x, int y, Color color);
    /// Red, green, blue, alpha for each pixel.
    const std::vector<uint8_t>& Pixels() const { return pixels; }
    void SetPixels(std::vector<uint8_t> values);
    /// From the active render texture, or else the screen, to the place (x, y) in this one. Both are in pixels from the
    /// bottom left, and what lies outside is left out. Without graphics it reads as clear.
    void ReadPixels(const Rect& area, int x, int y);
    /// As much as fits.
    void ReadPixels() { ReadPixels({0.0f, 0.0f, static_cast<float>(width), static_cast<float>(height)}, 0, 0); }
    void Apply() { ++revision; }

    /// How many textures hold memory on the card. For leak checks.
    static size_t CountOnCard();

    /// PNG or JPEG; takes over its size. False, and nothing changed, when the bytes are no such picture.
    bool Decode(std::span<const uint8_t> bytes);
    std::vector<uint8_t> EncodePng() const;

    static void Describe(TypeDescription<Texture>& type);

protected:
    friend class GpuTexture;

    static bool IsFineSize(int width, int height);

    int width = 0;
    int height = 0;
    bool smallerLevels = false;
    uint32_t revision = 0;
    std::vector<uint8_t> pixels;
    mutable std::unique_ptr<GpuTexture> onCard;
};

} // namespace Engine
