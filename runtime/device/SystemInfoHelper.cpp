#include "runtime/device/SystemInfoHelper.h"

#include "engine/core/Mutex.h"
#include "engine/device/DeviceFacts.h"
#include "engine/device/Java.h"
#include "engine/device/TrackingPrompt.h"
#include "engine/text/NumberText.h"
#include "engine/text/Text.h"
#include "runtime/device/DeviceUtilsAndroid.h"

#include <fmt/format.h>

using Engine::Java;
using Engine::JavaValue;

namespace {

constexpr float SmallestTabletInInches = 6.5f;

JavaValue Ask(const char* method)
{
    static Engine::KeptJavaObject plugin([] { return Java::New("dk.korvane.SystemInfo", Java::CurrentActivity()); });
    return plugin.Get()->Call(method);
}

std::string AskText(const char* method)
{
    return Ask(method).To<std::string>();
}

/// A text that stays the same for the run once the phone has given one.
class LastingText {
public:
    explicit LastingText(std::string (*ask)())
        : ask(ask)
    {
    }

    std::string Get()
    {
        {
            const Engine::Lock lock(mutex);
            if (run == Java::Run() && !text.empty())
                return text;
        }
        const int askedIn = Java::Run();
        std::string answer = ask();
        const Engine::Lock lock(mutex);
        text = answer;
        run = askedIn;
        return answer;
    }

private:
    std::string (*const ask)();
    Engine::Mutex mutex;
    std::string text QUARLOW_GUARDED_BY(mutex);
    int run QUARLOW_GUARDED_BY(mutex) = 0;
};

int32_t Number(std::string_view text)
{
    return Engine::NumberText::ParseInt32(text).value_or(0);
}

/// A dot at the very beginning separates nothing.
bool IsSeparator(size_t dot)
{
    return dot != std::string_view::npos && dot > 0;
}

} // namespace

void SystemInfoHelper::Update()
{
    Ask("update");
}

std::string SystemInfoHelper::Model()
{
    return AskText("getModel");
}

std::string SystemInfoHelper::Device()
{
    return AskText("getDevice");
}

std::string SystemInfoHelper::DeviceID()
{
    static LastingText deviceId([] { return AskText("uniqueGlobalDeviceIdentifier"); });
    return deviceId.Get();
}

std::string SystemInfoHelper::Manufacturer()
{
    static LastingText manufacturer([] { return AskText("getManufacturer"); });
    return manufacturer.Get();
}

std::string SystemInfoHelper::BundleIdentifier()
{
    static LastingText bundleIdentifier([] { return AskText("getPackageName"); });
    return bundleIdentifier.Get();
}

std::string SystemInfoHelper::BundleVersion()
{
    static LastingText bundleVersion([] { return std::to_string(Ask("getPackageVersionCode").To<int32_t>()); });
    return bundleVersion.Get();
}

std::string SystemInfoHelper::BundleShortVersion()
{
    static LastingText bundleShortVersion([] { return AskText("getPackageVersionName"); });
    return bundleShortVersion.Get();
}

bool SystemInfoHelper::AdTrackingEnabled()
{
    return !Ask("getIsAdvertisingInfoAvailable").To<bool>() || Ask("getIsAdTrackingEnabled").To<bool>();
}

std::string SystemInfoHelper::AdvertisingId()
{
    return Ask("getIsAdvertisingInfoAvailable").To<bool>() ? AskText("getAdvertisingId") : "";
}

std::string SystemInfoHelper::GetAdvertisingIdType()
{
    return AskText("getAdvertisingIdType");
}

std::string SystemInfoHelper::TypeAllocationCode()
{
    return AskText("getTypeAllocationCode");
}

std::string SystemInfoHelper::GetAppSetId()
{
    return AskText("getAppSetId");
}

std::string SystemInfoHelper::GetAndroidId()
{
    return AskText("getAndroidId");
}

bool SystemInfoHelper::IsHuawei()
{
    return Engine::Text::ToLower(Manufacturer()) == "huawei";
}

bool SystemInfoHelper::IsKindleFire()
{
    const std::string& model = Engine::DeviceFacts::Current().model;
    return Manufacturer() == "Amazon" && (model == "Amazon Kindle Fire" || model.starts_with("Amazon KF"));
}

std::string SystemInfoHelper::DeviceType()
{
    return IsKindleFire() ? "FireOS" : "Android";
}

bool SystemInfoHelper::IsTablet()
{
    return DeviceUtilsAndroid::getScreenInches() > SmallestTabletInInches;
}

std::string SystemInfoHelper::GetLocaleCountryCode()
{
    return AskText("getLocaleCountryCode");
}

std::string SystemInfoHelper::GetCurrentLocale()
{
    return AskText("getCurrentLocale");
}

std::string SystemInfoHelper::GetDeviceOperatingSystemVersion()
{
    return AskText("getOperatingSystemVersion");
}

std::string SystemInfoHelper::GetTimeZoneId()
{
    return AskText("getStandardizedTimeZoneId");
}

TrackingAuthorizationStatus SystemInfoHelper::GetTrackingAuthorizationStatus()
{
    return static_cast<TrackingAuthorizationStatus>(Engine::TrackingPrompt::Status());
}

int64_t SystemInfoHelper::GetAvailableStorage()
{
    return Ask("getAvailableStorage").To<int64_t>();
}

int64_t SystemInfoHelper::GetAvailableInternalStorage()
{
    return Ask("getAvailableInternalStorageSize").To<int64_t>();
}

int64_t SystemInfoHelper::GetTotalInternalStorage()
{
    return Ask("getTotalInternalStorageSize").To<int64_t>();
}

int64_t SystemInfoHelper::GetAvailableExternalStorage()
{
    return Ask("getAvailableExternalStorageSize").To<int64_t>();
}

int64_t SystemInfoHelper::GetTotalExternalStorage()
{
    return Ask("getTotalExternalStorageSize").To<int64_t>();
}

int32_t SystemInfoHelper::ParseMajorVersion(std::string_view version)
{
    const size_t dot = version.find('.');
    return Number(IsSeparator(dot) ? version.substr(0, dot) : version);
}

int32_t SystemInfoHelper::ParseMinorVersion(std::string_view version)
{
    if (const size_t dot = version.rfind('.'); IsSeparator(dot)) {
        const std::string_view withoutLast = version.substr(0, dot);
        const size_t before = withoutLast.rfind('.');
        return Number(IsSeparator(before) ? withoutLast.substr(before + 1) : withoutLast);
    }
    return Number(version);
}

int32_t SystemInfoHelper::ParsePatchVersion(std::string_view version)
{
    const size_t dot = version.rfind('.');
    return Number(IsSeparator(dot) ? version.substr(dot + 1) : version);
}

std::string SystemInfoHelper::ParseMajorAndMinorVersion(std::string_view version)
{
    return fmt::format("{}.{}", ParseMajorVersion(version), ParseMinorVersion(version));
}
