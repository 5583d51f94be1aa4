/*
 * Reads the memory in use from the engine and gives it in kilobytes of 1024 bytes.
 */
#pragma once

#include "engine/device/MachineFacts.h"
#include "engine/math/Numbers.h"
#include "engine/render/GraphicsFacts.h"

namespace KorvaneModules::LiveProfiling {

class LiveProfilerUtils {
public:
    // 1536 bytes are 1.5 before the cut to a whole number. In kilobytes an int32_t reaches almost
    // 2 TB, where bytes would end near 2 GB.
    static int32_t Kilobytes(int64_t bytes) { return Engine::CutToInt(static_cast<double>(bytes) / 1024.0); }

    /// What the allocator has handed out.
    static int32_t GetManagedMemoryUsageKB() { return Kilobytes(Engine::MachineFacts::AllocatedMemory()); }
    static int32_t GetMemoryUsageKB() { return GetManagedMemoryUsageKB(); }
    /// The resident size of the process.
    static int32_t GetApplicationMemoryUsageKB() { return Kilobytes(Engine::MachineFacts::ResidentMemory()); }
    static int32_t GetTextureMemoryUsageKB() { return Kilobytes(Engine::GraphicsFacts::TextureMemory()); }
};

} // namespace KorvaneModules::LiveProfiling
