#pragma once

#include <cstdint>

namespace Engine {

enum class Blending;

/// How what is seen through mixes with what is there. A target's alpha tells how much of it is covered.
void SetBlending(Blending blending);

/// The life of one graphics context. Assets outlive it: what they have on the card belongs to one context and is gone
/// with it.
class GpuContext {
public:
    /// The renderer holds one as long as it draws.
    GpuContext();
    ~GpuContext();
    GpuContext(const GpuContext&) = delete;

    /// 0 while there is none.
    static uint32_t Current();
};

} // namespace Engine
