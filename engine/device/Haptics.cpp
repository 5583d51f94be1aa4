/*
 * Writes a pulse's name to the log if the current device can vibrate.
 */
#include "engine/device/Haptics.h"

#include "engine/core/Log.h"
#include "engine/device/DeviceFacts.h"

#include <array>

namespace Engine {

bool Haptics::IsSupported()
{
    return DeviceFacts::Current().canVibrate;
}

void Haptics::Play(HapticPreset preset)
{
    // Indexed by the preset's number: Warning is 3, "warning". at() throws beyond the last.
    constexpr std::array Names = {"light impact", "medium impact", "heavy impact", "warning", "success"};
    if (IsSupported())
        Log::Plain("Haptics: {}", Names.at(static_cast<size_t>(preset)));
}

} // namespace Engine
