#pragma once

#include "engine/render/Texture.h"

namespace Engine {

/// A texture that cameras and command buffers draw into, and that materials and graphics show. It begins clear and
/// keeps its picture from frame to frame. That lies on the card: `Texture::ReadPixels` fetches it.
class RenderTexture final : public Texture {
public:
    RenderTexture() = default;
    /// `depthBits`: 16, or 0 for none.
    RenderTexture(int width, int height, int depthBits = 0);

    bool HasDepth() const { return depthBits > 0; }
    /// Gives its memory back. When it is used again it is clear.
    void Release();

    /// The one that `Texture::ReadPixels` reads from; none: the screen. Being active doesn't keep it alive.
    static Ref<RenderTexture> Active();
    static void SetActive(const Ref<RenderTexture>& texture);

    void AfterLoad() override;
    static void Describe(TypeDescription<RenderTexture>& type);

private:
    int32_t depthBits = 0;
};

} // namespace Engine
