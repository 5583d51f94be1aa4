/*
 * Packs the pictures of sprites into one texture, in rows from left to right. The first pass
 * settles places and the size of the sheet, the second copies pixels, and the third turns places
 * into shares of the sheet, which needs the final width and height.
 */
#include "engine/animation/internal/SpriteSheet.h"

#include "engine/math/Numbers.h"
#include "engine/ui/Sprite.h"

#include <algorithm>

namespace Engine {

namespace {

constexpr int RowWidth = 1024; // pixels, unless one sprite is wider
constexpr int Margin = 4; // pixels round each sprite, which repeat its edge: no neighbour shines through

struct Pixels {
    int x = 0;
    int y = 0;
    int width = 0;
    int height = 0;
};

struct Placed {
    Ref<Sprite> sprite;
    Pixels from;
    Pixels to;
};

Pixels PixelsOf(const Sprite& sprite)
{
    const Rect part = sprite.TextureRect();
    const auto width = static_cast<float>(sprite.GetTexture()->Width());
    const auto height = static_cast<float>(sprite.GetTexture()->Height());
    // At least 1 each way, so that the upper bound of the clamps in Copy never falls below 0.
    return {RoundToInt(part.x * width), RoundToInt(part.y * height), std::max(RoundToInt(part.width * width), 1),
        std::max(RoundToInt(part.height * height), 1)};
}

void Copy(const Placed& one, Texture& sheet)
{
    const Texture& source = *one.sprite->GetTexture();
    for (int y = -Margin; y < one.to.height + Margin; ++y) {
        // The margin repeats the nearest edge: at a height of 10, y = -4 reads row 0 and y = 13
        // reads row 9.
        const int fromY = one.from.y + std::clamp(y, 0, one.from.height - 1);
        for (int x = -Margin; x < one.to.width + Margin; ++x) {
            const int fromX = one.from.x + std::clamp(x, 0, one.from.width - 1);
            sheet.SetPixel(one.to.x + x, one.to.y + y, source.GetPixel(fromX, fromY));
        }
    }
}

} // namespace

SkeletonData::Sheet PackSprites(const std::vector<Ref<Sprite>>& sprites)
{
    std::vector<Placed> placed;
    Pixels next;
    int width = 1;
    int height = 1;
    for (const Ref<Sprite>& sprite : sprites) {
        // A sprite used twice is placed once, and both entries find that place in the last loop.
        if (!sprite || !sprite->GetTexture() || std::ranges::count(placed, sprite, &Placed::sprite) > 0)
            continue;
        const Pixels from = PixelsOf(*sprite);
        // A sprite 500 wide takes 508: two reach 1016, and a third begins a new row. At x = 0 any
        // width is accepted.
        if (next.x > 0 && next.x + from.width + 2 * Margin > RowWidth)
            next = {.x = 0, .y = height};
        placed.push_back({sprite, from, {next.x + Margin, next.y + Margin, from.width, from.height}});
        next.x += from.width + 2 * Margin;
        width = std::max(width, next.x);
        height = std::max(height, next.y + from.height + 2 * Margin);
    }

    SkeletonData::Sheet sheet{MakeRef<Texture>(width, height, true), {}};
    for (const Placed& one : placed)
        Copy(one, *sheet.texture);
    sheet.texture->Apply();

    const auto share = [](int pixels, int all) { return static_cast<float>(pixels) / static_cast<float>(all); };
    for (const Ref<Sprite>& sprite : sprites) {
        const auto one = std::ranges::find(placed, sprite, &Placed::sprite);
        // A sprite that was not placed gets zeros, so that `parts` keeps the order and length of
        // `sprites`.
        const Pixels to = one == placed.end() ? Pixels() : one->to;
        sheet.parts.push_back(
            {share(to.x, width), share(to.y, height), share(to.width, width), share(to.height, height)});
    }
    return sheet;
}

} // namespace Engine
