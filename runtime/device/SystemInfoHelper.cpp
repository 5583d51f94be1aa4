/*
 * Answers questions about the phone and the installed game, mostly by asking AndroidSystemInfo.
 * Texts that are fixed for a run go through a LastingText, which keeps the first answer that isn't
 * empty; the others are asked for anew at each call. Some answers build on others: DeviceType
 * needs IsKindleFire, which needs Manufacturer. The version parsers depend on nothing but the text
 * they are given.
 */
#include "runtime/device/SystemInfoHelper.h"

#include "engine/core/Mutex.h"
#include "engine/device/DeviceFacts.h"
#include "engine/device/Java.h"
#include "engine/device/TrackingPrompt.h"
#include "engine/text/NumberText.h"
#include "engine/text/Text.h"
#include "engine/types/Types.h"
#include "runtime/device/AndroidSystemInfo.h"
#include "runtime/device/DeviceUtilsAndroid.h"

#include <fmt/format.h>

using Engine::Java;
using KorvaneModules::SystemInfoHelperModule::AndroidSystemInfo;

namespace {

constexpr float SmallestTabletInInches = 6.5f;

/// A text that stays the same for the run once the phone has given one.
class LastingText {
public:
    explicit LastingText(std::string (*ask)())
        : ask(ask)
    {
    }

    // Locks to look and again to store, but not while asking, so a slow phone doesn't hold up
    // other threads. Two threads may therefore both ask at the start, and the last to finish
    // leaves its answer. An empty answer is handed back but never served from the store, so the
    // next call asks again.
    std::string Get()
    {
        {
            const Engine::Lock lock(mutex);
            if (run == Java::Run() && !text.empty())
                return text;
        }
        // Read before asking. Should the run change meanwhile, the answer is filed under the old
        // run and asked for again, instead of passing as one from the new run.
        const int askedIn = Java::Run();
        std::string answer = ask();
        const Engine::Lock lock(mutex);
        text = answer;
        run = askedIn;
        return answer;
    }

private:
    // A plain function pointer, so a lambda given here can't capture anything.
    std::string (*const ask)();
    Engine::Mutex mutex;
    std::string text QUARLOW_GUARDED_BY(mutex);
    // The run in which `text` was asked for. The 0 needs no special meaning, as the empty `text`
    // already makes the first call ask.
    int run QUARLOW_GUARDED_BY(mutex) = 0;
};

// Callers can't tell a text that doesn't parse from a real 0.
int32_t Number(std::string_view text)
{
    return Engine::NumberText::ParseInt32(text).value_or(0);
}

/// A dot at the very beginning separates nothing.
bool IsSeparator(size_t dot)
{
    // In ".5" the dot is at 0, so the callers pass on the whole text instead of an empty part
    // before the dot.
    return dot != std::string_view::npos && dot > 0;
}

} // namespace

void SystemInfoHelper::Update()
{
    // Leaves the texts held by LastingText alone; those are asked for again only in another Java
    // run or while empty.
    AndroidSystemInfo::update();
}

std::string SystemInfoHelper::Model()
{
    return AndroidSystemInfo::getModel();
}

std::string SystemInfoHelper::Device()
{
    return AndroidSystemInfo::getDevice();
}

std::string SystemInfoHelper::DeviceID()
{
    // Made at the first call, and only once even when threads race for it, as the language
    // promises for local statics.
    static LastingText deviceId(&AndroidSystemInfo::uniqueGlobalDeviceIdentifier);
    return deviceId.Get();
}

std::string SystemInfoHelper::Manufacturer()
{
    static LastingText manufacturer(&AndroidSystemInfo::getManufacturer);
    return manufacturer.Get();
}

std::string SystemInfoHelper::BundleIdentifier()
{
    static LastingText bundleIdentifier(&AndroidSystemInfo::getPackageName);
    return bundleIdentifier.Get();
}

std::string SystemInfoHelper::BundleVersion()
{
    // A code of 0 becomes "0", which isn't empty and so is kept like any other.
    static LastingText bundleVersion([] { return std::to_string(AndroidSystemInfo::getPackageVersionCode()); });
    return bundleVersion.Get();
}

std::string SystemInfoHelper::BundleShortVersion()
{
    static LastingText bundleShortVersion(&AndroidSystemInfo::getPackageVersionName);
    return bundleShortVersion.Get();
}

std::optional<std::string> SystemInfoHelper::GetOverrideVersionName()
{
    // Looked up by name at run time, so a build without the type or the constant still compiles
    // and gets no value.
    if (const Engine::TypeInfo* const constants = Engine::Types::Find("Constants")) {
        for (const Engine::TypeInfo::Constant& constant : constants->constants) {
            if (constant.name == "OVERRIDE_VERSION_NAME")
                return constant.ReadAs<std::string>();
        }
    }
    return std::nullopt;
}

bool SystemInfoHelper::AdTrackingEnabled()
{
    // True as long as there is no advertising info, when AdvertisingId is empty; after that the
    // phone's setting decides.
    return !AndroidSystemInfo::getIsAdvertisingInfoAvailable() || AndroidSystemInfo::getIsAdTrackingEnabled();
}

std::string SystemInfoHelper::AdvertisingId()
{
    return AndroidSystemInfo::getIsAdvertisingInfoAvailable() ? AndroidSystemInfo::getAdvertisingId() : "";
}

std::string SystemInfoHelper::GetAdvertisingIdType()
{
    return AndroidSystemInfo::getAdvertisingIdType();
}

std::string SystemInfoHelper::TypeAllocationCode()
{
    return AndroidSystemInfo::getTypeAllocationCode();
}

std::string SystemInfoHelper::GetAppSetId()
{
    return AndroidSystemInfo::getAppSetId();
}

std::string SystemInfoHelper::GetAndroidId()
{
    return AndroidSystemInfo::getAndroidId();
}

bool SystemInfoHelper::IsHuawei()
{
    // Lower case first, so that "HUAWEI" and "Huawei" both match.
    return Engine::Text::ToLower(Manufacturer()) == "huawei";
}

bool SystemInfoHelper::IsKindleFire()
{
    const std::string& model = Engine::DeviceFacts::Current().model;
    // Maker and model both have to match, with exact case. This model comes from DeviceFacts, not
    // from Model(), and is expected to start with the maker, as in "Amazon KFTT".
    return Manufacturer() == "Amazon" && (model == "Amazon Kindle Fire" || model.starts_with("Amazon KF"));
}

std::string SystemInfoHelper::DeviceType()
{
    return IsKindleFire() ? "FireOS" : "Android";
}

bool SystemInfoHelper::IsTablet()
{
    // Exactly 6.5 inches is not yet a tablet.
    return DeviceUtilsAndroid::getScreenInches() > SmallestTabletInInches;
}

std::string SystemInfoHelper::GetLocaleCountryCode()
{
    return AndroidSystemInfo::getLocaleCountryCode();
}

std::string SystemInfoHelper::GetCurrentLocale()
{
    return AndroidSystemInfo::getCurrentLocale();
}

std::string SystemInfoHelper::GetDeviceOperatingSystemVersion()
{
    return AndroidSystemInfo::getOperatingSystemVersion();
}

std::string SystemInfoHelper::GetTimeZoneId()
{
    return AndroidSystemInfo::getStandardizedTimeZoneId();
}

TrackingAuthorizationStatus SystemInfoHelper::GetTrackingAuthorizationStatus()
{
    // The cast checks nothing, so the numbers of Status() and of the enum have to stay in step.
    return static_cast<TrackingAuthorizationStatus>(Engine::TrackingPrompt::Status());
}

int64_t SystemInfoHelper::GetAvailableStorage()
{
    return AndroidSystemInfo::getAvailableStorage();
}

int64_t SystemInfoHelper::GetAvailableInternalStorage()
{
    return AndroidSystemInfo::getAvailableInternalStorageSize();
}

int64_t SystemInfoHelper::GetTotalInternalStorage()
{
    return AndroidSystemInfo::getTotalInternalStorageSize();
}

int64_t SystemInfoHelper::GetAvailableExternalStorage()
{
    return AndroidSystemInfo::getAvailableExternalStorageSize();
}

int64_t SystemInfoHelper::GetTotalExternalStorage()
{
    return AndroidSystemInfo::getTotalExternalStorageSize();
}

int32_t SystemInfoHelper::ParseMajorVersion(std::string_view version)
{
    const size_t dot = version.find('.');
    // "12.3.1" is cut at the first dot and gives 12; "12" has no dot and is read whole.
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
    // "1.2.3" gives 3. "7" has no dot and gives 7, so a lone number is major, minor and patch
    // alike.
    return Number(IsSeparator(dot) ? version.substr(dot + 1) : version);
}

std::string SystemInfoHelper::ParseMajorAndMinorVersion(std::string_view version)
{
    // Put together from the parsed numbers, not cut from the text: "1.2.3" becomes "1.2", and
    // "beta" becomes "0.0".
    return fmt::format("{}.{}", ParseMajorVersion(version), ParseMinorVersion(version));
}
