#pragma once

#include <cstdint>
#include <string>

/// What Android's own classes tell about the device. The screen is measured once, at first use: the way the phone is
/// held then decides which side is the width. Main thread only.
class DeviceUtilsAndroid {
public:
    /// Bytes.
    struct MemoryInfo {
        int64_t availMem;
        bool lowMemory;
        /// Below this Android counts memory as low.
        int64_t threshold;
        int64_t totalMem;
    };

    static int32_t getWidthPixels();
    static int32_t getHeightPixels();
    /// Dots per inch.
    static float getXDPI();
    static float getYDPI();
    static float getWidthInches();
    static float getHeightInches();
    /// The diagonal.
    static float getScreenInches();
    static int32_t getDensityDpi();
    static float getDensity();

    // Asked afresh each time.
    /// In quarters of a turn.
    static int32_t getRotation();
    static int32_t getAccelerometerRotation();
    static int32_t getUserRotation(int32_t defaultValue);
    static int32_t getSystemSetting(const std::string& name, int32_t defaultValue);
    static int32_t getAPILevel();
    static MemoryInfo getMemoryInfo();

    /// Shows the game's page in the settings of the phone.
    static void openAppSettings();
};
