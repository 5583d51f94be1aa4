#pragma once

#include "engine/device/Java.h"

#include <cstdint>
#include <string>

namespace KorvaneModules::SystemInfoHelperModule {

/// The phone's plugin "dk.korvane.SystemInfo", method by method and under their own names. Each call crosses to Java,
/// whose errors reach the caller; `SystemInfoHelper` remembers what can't change. Any thread may ask.
class AndroidSystemInfo {
public:
    /// Made at the first use.
    static Engine::Ref<Engine::JavaObject> Plugin();

    /// Makes the phone look again.
    static void update() { Plugin()->Call("update"); }

    static std::string getModel() { return Ask<std::string>("getModel"); }
    static std::string getDevice() { return Ask<std::string>("getDevice"); }
    static std::string getManufacturer() { return Ask<std::string>("getManufacturer"); }
    static std::string getTypeAllocationCode() { return Ask<std::string>("getTypeAllocationCode"); }
    static std::string getPackageName() { return Ask<std::string>("getPackageName"); }
    static std::string getPackageVersionName() { return Ask<std::string>("getPackageVersionName"); }
    static std::string uniqueGlobalDeviceIdentifier() { return Ask<std::string>("uniqueGlobalDeviceIdentifier"); }
    static std::string getAdvertisingId() { return Ask<std::string>("getAdvertisingId"); }
    static std::string getAdvertisingIdType() { return Ask<std::string>("getAdvertisingIdType"); }
    static std::string getAppSetId() { return Ask<std::string>("getAppSetId"); }
    static std::string getAndroidId() { return Ask<std::string>("getAndroidId"); }
    static std::string getLocaleCountryCode() { return Ask<std::string>("getLocaleCountryCode"); }
    static std::string getCurrentLocale() { return Ask<std::string>("getCurrentLocale"); }
    static std::string getOperatingSystemVersion() { return Ask<std::string>("getOperatingSystemVersion"); }
    static std::string getStandardizedTimeZoneId() { return Ask<std::string>("getStandardizedTimeZoneId"); }
    static int32_t getPackageVersionCode() { return Ask<int32_t>("getPackageVersionCode"); }
    static bool getIsAdvertisingInfoAvailable() { return Ask<bool>("getIsAdvertisingInfoAvailable"); }
    static bool getIsAdTrackingEnabled() { return Ask<bool>("getIsAdTrackingEnabled"); }
    static bool externalStorageAvailable() { return Ask<bool>("externalStorageAvailable"); }
    static bool isPackageInstalled(const std::string& packageName);

    // Bytes.
    static int64_t getAvailableInternalStorageSize() { return Ask<int64_t>("getAvailableInternalStorageSize"); }
    static int64_t getTotalInternalStorageSize() { return Ask<int64_t>("getTotalInternalStorageSize"); }
    static int64_t getAvailableExternalStorageSize() { return Ask<int64_t>("getAvailableExternalStorageSize"); }
    static int64_t getTotalExternalStorageSize() { return Ask<int64_t>("getTotalExternalStorageSize"); }
    static int64_t getAvailableStorage() { return Ask<int64_t>("getAvailableStorage"); }

private:
    template <class Result> static Result Ask(const char* method) { return Plugin()->Call(method).To<Result>(); }
};

} // namespace KorvaneModules::SystemInfoHelperModule
