#pragma once

#include <cstddef>
#include <cstdint>

namespace Engine {

class RenderTexture;
class Texture;

/// A texture on the graphics card.
class GpuTexture {
public:
    /// Binds it to a unit, up to date; none: a white one.
    static void Bind(const Texture* texture, int unit);
    /// What is drawn from here on goes into it.
    static void DrawInto(const RenderTexture& texture);
    /// Its picture; clear when nothing was drawn.
    static Texture Read(const RenderTexture& texture);
    static size_t Count();
    /// What all of them take together.
    static int64_t TotalBytes();
    ~GpuTexture();
    GpuTexture(const GpuTexture&) = delete;

private:
    GpuTexture();
    void Upload(const Texture& texture);
    void MakeFramebuffer(const RenderTexture& texture);

    uint32_t context;
    uint32_t revision = 0;
    bool isFilled = false;
    unsigned name = 0;
    int64_t bytes = 0;
    // Only of a render texture.
    unsigned framebuffer = 0;
    unsigned depthBuffer = 0;
};

} // namespace Engine
