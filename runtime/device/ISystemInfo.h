#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace Engine {
template <class T> class TypeDescription;
}

enum class TrackingAuthorizationStatus : int32_t {
    NotSupported = -1,
    NotDetermined = 0,
    Restricted = 1,
    Denied = 2,
    Authorized = 3,
};

namespace KorvaneModules::SystemInfoModule {

enum class PackageType : int32_t { Local = 0, Inhouse = 1, Store = 2, Unknown = 3 };

} // namespace KorvaneModules::SystemInfoModule

namespace KorvaneModules::SystemInfoHelperModule {

enum class Environment : int32_t { Development = 0, Production = 1, Unknown = 2 };

/// A version with three numbers, "13.0.0".
struct Version {
    int32_t Major = 0;
    int32_t Minor = 0;
    int32_t Build = 0;

    std::string ToString() const;
    bool operator==(const Version& other) const = default;
};

/// The device and the installed build, as the services and rules of the game see them. Any thread may ask.
class ISystemInfo {
public:
    virtual ~ISystemInfo() = default;

    virtual std::string GetDevice() = 0;
    /// The raw name, as in the tables of the performance tiers.
    virtual std::string GetModel() = 0;
    virtual std::string GetManufacturer() = 0;
    /// Empty when the player doesn't share one.
    virtual std::string GetAdvertisingId() = 0;
    virtual std::string GetAdvertisingIdType() = 0;
    virtual std::string GetAppSetId() = 0;
    virtual std::string GetAndroidId() = 0;
    virtual std::string GetPackageName() = 0;
    /// A whole number as text.
    virtual std::string GetVersionCode() = 0;
    /// "Android" or "FireOS".
    virtual std::string GetDeviceType() = 0;
    virtual int32_t GetMajorVersion() = 0;
    virtual int32_t GetMinorVersion() = 0;
    virtual int32_t GetPatchVersion() = 0;
    /// Also true when nobody knows; the id is empty then.
    virtual bool GetAdTrackingEnabled() = 0;
    virtual std::string GetAid() = 0;
    virtual std::string GetVersionName() = 0;
    virtual std::string GetDeviceId() = 0;
    virtual std::string GetIfa() = 0;
    virtual std::optional<std::string> GetIfv() = 0;
    virtual std::string GetTypeAllocationCode() = 0;
    virtual bool IsKindleFire() = 0;
    virtual bool IsHuawei() = 0;
    /// Measures the screen, so main thread only.
    virtual bool IsTablet() = 0;
    virtual std::string GetCurrentLocale() = 0;
    virtual std::string GetLocaleCountryCode() = 0;
    virtual bool IsLowMemoryDevice() = 0;
    virtual bool IsLowPerformanceDevice() = 0;
    virtual std::string GetStore() = 0;
    virtual Environment GetEnvironment() = 0;
    virtual SystemInfoModule::PackageType GetPackageType() = 0;
    virtual bool IsEditor() = 0;
    virtual bool IsCheatMode() = 0;
    virtual std::string GetDeviceOperatingSystemVersion() = 0;
    virtual Version GetOperatingSystemVersion() = 0;
    /// The whole locale: the services know it like this.
    virtual std::string GetPreferredLocaleCountryCode() = 0;
    virtual std::string GetTimeZoneId() = 0;
    virtual int64_t GetAvailableStorage() = 0;

    static void Describe(Engine::TypeDescription<ISystemInfo>&) { }
};

} // namespace KorvaneModules::SystemInfoHelperModule
