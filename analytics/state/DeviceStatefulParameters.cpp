#include "analytics/state/DeviceStatefulParameters.h"

#include "analytics/events/DeclaredStatefulParameter.h"
#include "analytics/state/ClientDeviceEventUtils.h"
#include "analytics/state/internal/DeviceParameterRepository.h"
#include "analytics/tracking/AppTrackingAuthorization.h"
#include "engine/device/DeviceFacts.h"
#include "engine/text/NumberText.h"
#include "engine/text/Text.h"
#include "engine/types/TypeDescription.h"
#include "runtime/device/SystemInfoHelper.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

using Engine::DeviceFacts;
using InstallIdentification::IInstallId;

namespace {

using Getter = std::function<ParameterValue()>;

enum class Read { AtCreation, Always, EveryMinute, EveryTenMinutes };

struct DeviceFact {
    StatefulParameterDeclaration declaration;
    Read read;
    Getter getter;
    /// Off for what changes all the time.
    bool triggers = true;
};

Getter BytesOf(int64_t (*ask)())
{
    return [ask] { return static_cast<double>(ask()); };
}

Getter TextFact(std::string DeviceFacts::* fact)
{
    return [fact] { return DeviceFacts::Current().*fact; };
}

std::string InstallIdOrMark(const IInstallId& installId)
{
    const std::string id = installId.Get().value_or("");
    return Engine::Text::Trim(id).empty() ? "{{INSTALL_ID_NOT_AVAILABLE}}" : id;
}

std::string TypeAllocationCode()
{
    const std::string code = SystemInfoHelper::TypeAllocationCode();
    return code.empty() ? "N/A" : code;
}

std::vector<DeviceFact> AllDeviceFacts(const Ref<IInstallId>& installId)
{
    using enum ParameterValueType;
    using enum Read;
    using Helper = SystemInfoHelper;
    using Utils = ClientDeviceEventUtils;
    return {
        {{"AdTrackingEnabled", Boolean, "Denotes whether ad tracking is enabled or not."}, EveryTenMinutes,
            Helper::AdTrackingEnabled},
        {{"AvailableExternalStorage", Double,
             "The currently available external storage (such as an SD card), in bytes, on the device. This only "
             "applies to Android. All other platforms return '-1'."},
            EveryMinute, BytesOf(Helper::GetAvailableExternalStorage), false},
        {{"AvailableInternalStorage", Double,
             "The currently available internal storage, in bytes, on the device. This only applies to iOS and "
             "Android. All other platforms return '-1'."},
            EveryMinute, BytesOf(Helper::GetAvailableInternalStorage), false},
        {{"DeviceLanguageCode", String, "The language of the system as its two letters of ISO 639-1."}, Always,
            Utils::GetDeviceLanguageCode},
        {{"DeviceModel", String, "The model as the platform names it. Deprecated in favour of 'Model'."}, AtCreation,
            TextFact(&DeviceFacts::model)},
        {{"DeviceName", String,
             "The same as 'DeviceModel', except on platforms with a mapping of their own. Deprecated in favour of "
             "'Device'."},
            AtCreation, TextFact(&DeviceFacts::model)},
        {{"Device", String,
             "Device name: iOS examples: 'iPhone' or 'iPod Touch'. Android examples: 'j3xlte' or 'idol3'."},
            AtCreation, Helper::Device},
        {{"DeviceType", String,
             "The type of the device. Can be either 'CONSOLE', 'PC', 'TABLET', 'MOBILE_PHONE' or 'UNKNOWN'."},
            AtCreation, Utils::GetDeviceType},
        {{"InstallerName", String, "The store that installed the app, as the platform names it."}, AtCreation,
            TextFact(&DeviceFacts::installerName)},
        {{"installId", String, "The install ID of the game."}, Always,
            [installId] { return InstallIdOrMark(*installId); }},
        {{"Manufacturer", String,
             "The device manufacturer. For example 'Apple', 'WebGL', 'Gameroom' or 'Unknown'. Android returns the "
             "value of 'android.os.Build.MANUFACTURER', for example 'Motorola'."},
            AtCreation, Helper::Manufacturer},
        {{"Model", String,
             "The raw model name: iOS examples : 'iPad8,4' or 'iPhone9,4'. Android examples: 'SM-A320F' or "
             "'LG-US996'."},
            AtCreation, Helper::Model},
        {{"OperatingSystem", String,
             "The operating system of the device. Can be either 'WINDOWS', 'OSX', 'IOS', 'LINUX', 'FIREOS', "
             "'ANDROID', 'BLACKBERRY' or 'UNKNOWN'."},
            AtCreation, Utils::GetOperatingSystem},
        {{"OperatingSystemEngine", String, "The operating system in the platform's own words."}, AtCreation,
            TextFact(&DeviceFacts::operatingSystem)},
        {{"OperatingSystemVersion", String, "The version of the device's operating system."}, Always,
            Helper::GetDeviceOperatingSystemVersion},
        {{"platform", String, "The platform the game is running on"}, AtCreation,
            [] { return Engine::Text::ToUpper(Helper::DeviceType()); }},
        {{"Store", String,
             "The store from which the app was installed from. Examples: 'apple', 'google', 'amazon' or 'huawei'"},
            AtCreation, Helper::GetStore},
        {{"TimezoneOffset", String, "The time zone offset for the client from UTC."}, EveryMinute,
            Utils::GetTimezoneOffset},
        {{"TotalExternalStorage", Double,
             "The total available external storage (such as an SD card), in bytes, on the device. This only applies "
             "to Android. All other platforms return '-1'."},
            EveryMinute, BytesOf(Helper::GetTotalExternalStorage)},
        {{"TotalInternalStorage", Double,
             "The total available internal storage, in bytes, on the device. This only applies to iOS and Android. "
             "All other platforms return '-1'."},
            EveryMinute, BytesOf(Helper::GetTotalInternalStorage)},
        {{"TrackingAuthorizationStatus", String,
             "The tracking authorization status. Possible values: Authorized, Denied, NotDetermined, Restricted, "
             "NotSupported."},
            EveryTenMinutes, [] { return AppTracking::NameOf(Helper::GetTrackingAuthorizationStatus()); }},
        {{"TypeAllocationCode", String,
             "The ´Type Allocation Code´ (TAC). The first eight digits of the IMEI. Identifies a particular device "
             "model. Only available on Android 10 or higher. On other platforms this is an empty string."},
            AtCreation, TypeAllocationCode},
        {{"userId", String, "The id of the current user"}, AtCreation, Helper::DeviceID},
        {{"versionCode", Int32, "The version code of the game"}, AtCreation,
            [] { return Engine::NumberText::ParseInt32(Helper::BundleVersion()).value(); }},
        {{"versionName", String, "The version name of the game"}, AtCreation, Helper::BundleShortVersion},
    };
}

class DeviceParameter : public DeclaredStatefulParameter {
public:
    DeviceParameter(const DeviceFact& fact, const Ref<DeviceParameterRepository>& refreshed)
        : DeclaredStatefulParameter(fact.declaration)
        , name(fact.declaration.Name)
    {
        if (fact.read == Read::AtCreation) {
            value = AskDevice(name, fact.getter);
        } else if (fact.read == Read::Always) {
            getter = fact.getter;
        } else {
            refreshed->Register(name, fact.read == Read::EveryMinute ? 60.0 : 600.0, fact.getter);
            getter = [this, refreshed] { return refreshed->Get(name); };
        }
    }

    ParameterValue GetValue() const override
    {
        if (ParameterValue now = getter ? AskDevice(name, getter) : ParameterValue(); HasValue(now))
            value = std::move(now);
        return value;
    }

private:
    const std::string name;
    Getter getter;
    mutable ParameterValue value; // the last good one
};

class NonTriggeringDeviceParameter final : public DeviceParameter, public INonTriggeringStatefulParameter {
public:
    using DeviceParameter::DeviceParameter;
};

} // namespace

std::vector<Ref<IStatefulParameter>> DeviceStatefulParameters::Create(const Ref<IInstallId>& installId)
{
    const auto refreshed = MakeRef<DeviceParameterRepository>();
    std::vector<Ref<IStatefulParameter>> parameters;
    for (const DeviceFact& fact : AllDeviceFacts(installId)) {
        if (fact.triggers)
            parameters.emplace_back(MakeRef<DeviceParameter>(fact, refreshed));
        else
            parameters.emplace_back(MakeRef<NonTriggeringDeviceParameter>(fact, refreshed));
    }
    return parameters;
}

void DeviceStatefulParameters::Describe(TypeDescription<DeviceStatefulParameters>& type)
{
    type.Static();
    for (const DeviceFact& fact : AllDeviceFacts(nullptr))
        type.Attribute(fact.declaration);
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
