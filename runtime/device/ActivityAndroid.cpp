#include "runtime/device/ActivityAndroid.h"

#include "runtime/device/AndroidPluginManager.h"

using Engine::Java;
using Engine::JavaValue;

namespace {

/// Not in a template: each of its functions would fetch one of its own.
Engine::Ref<Engine::JavaObject> Plugin()
{
    static Engine::KeptJavaObject plugin(
        [] { return AndroidPluginManager::GetPlugin("dk.korvane.activity.ActivityPlugin"); });
    return plugin.Get();
}

template <class... A> JavaValue Call(const char* method, A... arguments)
{
    return Plugin()->Call(method, std::move(arguments)...);
}

/// The plugin's answer, or `offAndroid`.
template <class Result, class... A> Result Ask(const char* method, const Result& offAndroid, A... arguments)
{
    return Java::IsRunningOnAndroid() ? Call(method, std::move(arguments)...).template To<Result>() : offAndroid;
}

std::string AskText(const char* method)
{
    return Ask(method, std::string());
}

int64_t AskSize(const char* method)
{
    return Ask(method, int64_t(-1));
}

template <class... A> void Tell(const char* method, A... arguments)
{
    if (Java::IsRunningOnAndroid())
        Call(method, std::move(arguments)...);
}

} // namespace

std::string ActivityAndroid::getManufacturer()
{
    return AskText("getManufacturer");
}

std::string ActivityAndroid::getModel()
{
    return AskText("getModel");
}

std::string ActivityAndroid::getDevice()
{
    return AskText("getDevice");
}

std::string ActivityAndroid::getTypeAllocationCode()
{
    return AskText("getTypeAllocationCode");
}

std::string ActivityAndroid::getPackageName()
{
    return AskText("getPackageName");
}

int32_t ActivityAndroid::getPackageVersionCode()
{
    return Ask("getPackageVersionCode", int32_t(-1));
}

std::string ActivityAndroid::getPackageVersionName()
{
    return AskText("getPackageVersionName");
}

std::string ActivityAndroid::uniqueGlobalDeviceIdentifier()
{
    return AskText("uniqueGlobalDeviceIdentifier");
}

bool ActivityAndroid::isPackageInstalled(const std::string& packageName)
{
    return Ask("isPackageInstalled", false, packageName);
}

void ActivityAndroid::launchOtherApp(const std::string& packageName)
{
    Tell("launchOtherApp", packageName);
}

void ActivityAndroid::launchOtherApp(const std::string& packageName, const std::optional<std::string>& url)
{
    Tell("launchOtherApp", packageName, url ? JavaValue(*url) : JavaValue());
}

bool ActivityAndroid::getIsAdvertisingInfoAvailable()
{
    return Ask("getIsAdvertisingInfoAvailable", true);
}

std::string ActivityAndroid::getAdvertisingId()
{
    return AskText("getAdvertisingId");
}

std::string ActivityAndroid::getAppSetId()
{
    return AskText("getAppSetId");
}

std::string ActivityAndroid::getAndroidId()
{
    return AskText("getAndroidId");
}

std::string ActivityAndroid::getAdvertisingIdType()
{
    return AskText("getAdvertisingIdType");
}

bool ActivityAndroid::getIsAdTrackingEnabled()
{
    return Ask("getIsAdTrackingEnabled", true);
}

void ActivityAndroid::requestPermissions(const std::vector<std::string>& permissions, int32_t requestCode)
{
    Tell("requestPermissions", permissions, requestCode);
}

bool ActivityAndroid::checkSelfPermission(const std::string& permission)
{
    return Ask("checkSelfPermission", false, permission);
}

bool ActivityAndroid::shouldShowRequestPermissionRationale(const std::string& permission)
{
    return Ask("shouldShowRequestPermissionRationale", false, permission);
}

std::string ActivityAndroid::getLocaleCountryCode()
{
    return AskText("getLocaleCountryCode");
}

std::string ActivityAndroid::getCurrentLocale()
{
    return AskText("getCurrentLocale");
}

bool ActivityAndroid::externalStorageAvailable()
{
    return Ask("externalStorageAvailable", false);
}

int64_t ActivityAndroid::getAvailableInternalStorageSize()
{
    return AskSize("getAvailableInternalStorageSize");
}

int64_t ActivityAndroid::getTotalInternalStorageSize()
{
    return AskSize("getTotalInternalStorageSize");
}

int64_t ActivityAndroid::getAvailableExternalStorageSize()
{
    return AskSize("getAvailableExternalStorageSize");
}

int64_t ActivityAndroid::getTotalExternalStorageSize()
{
    return AskSize("getTotalExternalStorageSize");
}

int64_t ActivityAndroid::getAvailableStorage()
{
    return AskSize("getAvailableStorage");
}

std::string ActivityAndroid::getStandardizedTimeZoneId()
{
    return AskText("getStandardizedTimeZoneId");
}
