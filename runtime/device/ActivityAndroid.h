#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

/// What the activity plugin knows and does, by the names of its Java methods. Off Android nothing is asked: texts are
/// empty, sizes -1. What comes back from the player's phone later arrives through `ActivityManager`.
class ActivityAndroid {
public:
    static std::string getManufacturer();
    static std::string getModel();
    static std::string getDevice();
    static std::string getTypeAllocationCode();
    static std::string getPackageName();
    static int32_t getPackageVersionCode();
    static std::string getPackageVersionName();
    static std::string uniqueGlobalDeviceIdentifier();
    static bool isPackageInstalled(const std::string& packageName);
    static void launchOtherApp(const std::string& packageName);
    static void launchOtherApp(const std::string& packageName, const std::optional<std::string>& url);
    static bool getIsAdvertisingInfoAvailable();
    static std::string getAdvertisingId();
    static std::string getAppSetId();
    static std::string getAndroidId();
    static std::string getAdvertisingIdType();
    static bool getIsAdTrackingEnabled();
    static void requestPermissions(const std::vector<std::string>& permissions, int32_t requestCode);
    static bool checkSelfPermission(const std::string& permission);
    static bool shouldShowRequestPermissionRationale(const std::string& permission);
    static std::string getLocaleCountryCode();
    static std::string getCurrentLocale();
    static bool externalStorageAvailable();
    static int64_t getAvailableInternalStorageSize();
    static int64_t getTotalInternalStorageSize();
    static int64_t getAvailableExternalStorageSize();
    static int64_t getTotalExternalStorageSize();
    static int64_t getAvailableStorage();
    static std::string getStandardizedTimeZoneId();
};
