#pragma once

#include <cstdint>
#include <string>

namespace Engine {

/// What this machine has, and what the process takes of it. Asked afresh each time; 0 or empty for what isn't known.
class MachineFacts {
public:
    // Bytes.
    /// Handed out by the allocator and not yet freed.
    static int64_t AllocatedMemory();
    /// Taken from the system by the allocator.
    static int64_t ReservedMemory();
    static int64_t ResidentMemory();
    static int64_t SystemMemory();

    /// 0 to 1; 1 for a machine without a battery.
    static float BatteryLevel();

    static std::string ProcessorType();
    static int32_t ProcessorCount();
    /// MHz.
    static int32_t ProcessorFrequency();
};

} // namespace Engine
