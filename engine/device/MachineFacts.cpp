/*
 * Reads figures about the process and the machine from the allocator, sysconf, /proc and /sys, and
 * keeps nothing between calls. In a sanitizer build the allocator's two figures come from the
 * sanitizer's own interface.
 */
#include "engine/device/MachineFacts.h"

#include "engine/math/Numbers.h"
#include "engine/text/NumberText.h"
#include "engine/text/Text.h"

#include <filesystem>
#include <fstream>
#include <malloc.h>
#include <thread>
#include <unistd.h>

// The sanitizers bring an allocator of their own.
#if __has_feature(address_sanitizer) || __has_feature(thread_sanitizer)
#define QUARLOW_SANITIZERS_ALLOCATE
#include <sanitizer/allocator_interface.h>
#endif

namespace Engine {

namespace {

/// Of the first processor.
std::string ProcessorFact(std::string_view name)
{
    // A file that can't be opened yields no lines, and so the empty text at the end. A line "cpu
    // MHz : 2400.000" gives "2400.000".
    std::ifstream facts("/proc/cpuinfo");
    for (std::string line; std::getline(facts, line);) {
        const size_t colon = line.find(':');
        if (line.starts_with(name) && colon != std::string::npos)
            return std::string(Text::Trim(std::string_view(line).substr(colon + 1)));
    }
    return "";
}

} // namespace

int64_t MachineFacts::AllocatedMemory()
{
#ifdef QUARLOW_SANITIZERS_ALLOCATE
    return static_cast<int64_t>(__sanitizer_get_current_allocated_bytes());
#else
    const auto heap = mallinfo2();
    // Large blocks that are mapped one by one aren't part of uordblks, so hblkhd is added.
    return static_cast<int64_t>(heap.uordblks + heap.hblkhd);
#endif
}

int64_t MachineFacts::ReservedMemory()
{
#ifdef QUARLOW_SANITIZERS_ALLOCATE
    return static_cast<int64_t>(__sanitizer_get_heap_size());
#else
    const auto heap = mallinfo2();
    return static_cast<int64_t>(heap.arena + heap.hblkhd);
#endif
}

int64_t MachineFacts::ResidentMemory()
{
    int64_t allPages = 0;
    int64_t residentPages = 0;
    // The first number is read only to reach the second. Both count pages: 2500 resident pages of
    // 4096 bytes make 10240000 bytes.
    std::ifstream("/proc/self/statm") >> allPages >> residentPages;
    return residentPages * sysconf(_SC_PAGESIZE);
}

int64_t MachineFacts::SystemMemory()
{
    return sysconf(_SC_PHYS_PAGES) * sysconf(_SC_PAGESIZE);
}

float MachineFacts::BatteryLevel()
{
    std::error_code error;
    // With the error code, a missing directory gives an empty loop instead of an exception.
    for (const auto& supply : std::filesystem::directory_iterator("/sys/class/power_supply", error)) {
        // A supply without a readable capacity, such as a mains adapter, is passed over; the first
        // that has one decides, and 87 becomes 0.87.
        if (float percent = 0.0f; std::ifstream(supply.path() / "capacity") >> percent)
            return Clamp01(percent / 100.0f);
    }
    return 1.0f;
}

std::string MachineFacts::ProcessorType()
{
    return ProcessorFact("model name");
}

int32_t MachineFacts::ProcessorCount()
{
    return static_cast<int32_t>(std::thread::hardware_concurrency());
}

int32_t MachineFacts::ProcessorFrequency()
{
    // Text that doesn't parse counts as 0.
    return RoundToInt(NumberText::ParseDouble(ProcessorFact("cpu MHz")).value_or(0.0));
}

} // namespace Engine
