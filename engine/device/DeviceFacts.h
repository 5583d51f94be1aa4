#pragma once

#include "engine/device/SystemLanguage.h"

#include <cstdint>
#include <string>

namespace Engine {

enum class DeviceClass { Unknown, Handheld, Console, Desktop };

/// What the game was built for.
enum class Platform { IPhone, Android, Other };

/// What the device says of itself. A desktop stands in for a phone whose values come from `device.json` beside the
/// build's settings file. See `Screen` for the screen. Any thread may ask.
struct DeviceFacts {
    std::string model = "Korvane One";
    /// Of the form "Android OS 13 / API-33 (x)".
    std::string operatingSystem = "Android OS 13 / API-33 (x)";
    DeviceClass deviceClass = DeviceClass::Handheld;
    SystemLanguage language = SystemLanguage::English;
    /// The store from which the game came.
    std::string installerName;
    bool canVibrate = true;
    std::string manufacturer = "Korvane";
    /// The maker's own name for the model.
    std::string device = "korvane_one";
    /// As in "en_US".
    std::string locale = "en_US";
    std::string timeZone = "Etc/UTC";
    /// Empty: the player doesn't share one.
    std::string advertisingId;
    // What the phone knows of the installed game.
    std::string packageName = "dk.korvane.quarlow";
    std::string versionName = "1.0.0";
    int32_t versionCode = 1;

    static constexpr Platform BuiltFor = Platform::Android;
    static constexpr const char* EngineVersion = "1.0";

    static const DeviceFacts& Current();
    /// Before other threads run: a test's own device.
    static void Set(DeviceFacts facts);
    /// From the file. A value that can't be read is logged and keeps its default.
    static DeviceFacts Read(const std::string& path);
    /// Called by the application at start.
    static void Restart();
};

} // namespace Engine
