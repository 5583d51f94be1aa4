#pragma once

#include <cstdint>

namespace Engine {

class Texture;

/// A texture on the graphics card.
class GpuTexture {
public:
    /// Binds it to a unit, up to date; none: a white one.
    static void Bind(const Texture* texture, int unit);
    ~GpuTexture();
    GpuTexture(const GpuTexture&) = delete;

private:
    GpuTexture();
    void Upload(const Texture& texture);

    uint32_t context;
    uint32_t revision = 0;
    bool isFilled = false;
    unsigned name = 0;
};

} // namespace Engine
