#pragma once

#include <functional>
#include <string>
#include <vector>

namespace Engine {

/// The phone's plugin for crash reports, reached through `Java`. "getPreferencesAsJson" gives every key of the
/// preferences, with the values of numbers and of harmless texts and null for all others. Development builds also
/// have "forceCrashNullPointer", "forceCrashThrowException", "forceCrashRaiseException" and "forceCrashNative".
class CrashReportingPlugin {
public:
    static constexpr const char* ClassName = "dk.korvane.crashreporting.CrashReportingPlugin";

    /// `listKeys` names the texts that may leave the device, and is asked when the preferences are. Until this is
    /// called in a run, none may.
    static void SetHarmlessTexts(std::function<std::vector<std::string>()> listKeys);

    /// Called for the stand-in phone.
    static void AddClass();
};

} // namespace Engine
