/*
 * Checks the size of a texture whose picture lies on the card, gives that memory back on request,
 * and remembers which texture is active without owning it.
 */
#include "engine/render/RenderTexture.h"

#include "engine/render/internal/GpuTexture.h"
#include "engine/types/TypeDescription.h"

#include <fmt/format.h>
#include <stdexcept>
#include <utility>

namespace Engine {

namespace {

WeakRef<RenderTexture> active;

} // namespace

RenderTexture::RenderTexture(int width, int height, int depthBits)
    : depthBits(depthBits)
{
    this->width = width;
    this->height = height;
    AfterLoad();
}

void RenderTexture::AfterLoad()
{
    // Texture describes this field as stored, so a loaded value is overruled here.
    smallerLevels = false;
    if (!IsFineSize(width, height)) {
        // The message gets the refused size while the object keeps a valid one: 0 x 64 is
        // reported, and both sides become 1.
        throw std::invalid_argument(
            fmt::format("A texture can't have {} x {} pixels", std::exchange(width, 1), std::exchange(height, 1)));
    }
}

void RenderTexture::Release()
{
    onCard.reset();
}

Ref<RenderTexture> RenderTexture::Active()
{
    return active.Lock();
}

void RenderTexture::SetActive(const Ref<RenderTexture>& texture)
{
    active = texture;
}

void RenderTexture::Describe(TypeDescription<RenderTexture>& type)
{
    type.Is<Texture>()
        .Stored<&RenderTexture::width>("width")
        .Stored<&RenderTexture::height>("height")
        .Stored<&RenderTexture::depthBits>("depthBits");
}

} // namespace Engine
