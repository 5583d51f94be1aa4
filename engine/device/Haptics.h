#pragma once

namespace Engine {

enum class HapticPreset { LightImpact, MediumImpact, HeavyImpact, Warning, Success };

/// The phone's vibration motor. A desktop has none, and writes each pulse into the log: "Haptics: light impact".
class Haptics {
public:
    static bool IsSupported();
    /// Plays the pulse once. A device that can't vibrate does nothing.
    static void Play(HapticPreset preset);
};

} // namespace Engine
