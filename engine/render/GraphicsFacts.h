#pragma once

#include <cstdint>
#include <string>

namespace Engine {

/// What the graphics device can do; nothing where there is none. Main thread only.
struct GraphicsFacts {
    std::string deviceName = "None";
    /// 0 where the system doesn't tell.
    int32_t vendorId = 0;
    /// 35 for OpenGL ES 3.0, 45 from 3.1, 50 from 3.2.
    int32_t shaderLevel = 0;
    /// The driver doesn't tell, so this is a quarter of the machine's, as on a phone that shares it.
    int32_t memoryInMegabytes = 0;
    int32_t largestTexture = 0;
    int32_t renderTargetCount = 0;

    bool hasEtc2 = false;
    bool hasAstc = false;
    bool hasDxt5 = false;
    bool hasAlpha8 = false;
    bool hasShadows = false;
    bool hasInstancing = false;
    bool hasImageEffects = false;
    /// For textures whose sides aren't powers of two: "None", "Restricted" or "Full".
    std::string oddSizeSupport = "None";
    /// The kinds of copying between textures, joined by ", ".
    std::string copySupport = "None";

    static GraphicsFacts Read();
    /// Bytes that all textures take on the device now.
    static int64_t TextureMemory();
    /// Every frame is drawn.
    static constexpr int32_t RenderFrameInterval = 1;
};

} // namespace Engine
