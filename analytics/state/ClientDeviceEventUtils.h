#pragma once

#include <string>

namespace KorvaneModules::KorvaneAnalyticsModule {

/// Facts of the device in the words of the dashboards.
class ClientDeviceEventUtils {
public:
    /// "MOBILE_PHONE", "TABLET", ... Main thread only.
    static std::string GetDeviceType();
    /// "ANDROID", "FIREOS", ...
    static std::string GetOperatingSystem();
    /// Whole hours: "+05", also for five and a half.
    static std::string GetTimezoneOffset();
    /// Two letters; "en" for a language that has none here.
    static std::string GetDeviceLanguageCode();
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
