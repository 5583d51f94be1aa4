/*
 * Gathers targeting parameters: the handler asks each registered provider in turn and merges the
 * answers into one table, and the provider below supplies facts about the device, its locale and
 * the installation. Nothing is cached, so late registrations and changed values show in the next
 * table.
 */
#include "services/cloud/internal/TargetingParametersHandler.h"

#include "engine/device/DeviceFacts.h"
#include "services/cloud/internal/AddFields.h"

namespace KorvaneModules::KorvaneCloud::TargetingParameters {

void TargetingParametersHandler::RegisterTargetingParametersProvider(
    Ref<ITargetingParametersProvider> targetingParametersProvider)
{
    allProviders.push_back(std::move(targetingParametersProvider));
}

JsonTable TargetingParametersHandler::GetTargetingParameters()
{
    JsonTable parameters;
    // The fields all land in one flat table, so providers need keys that no other provider uses.
    for (const Ref<ITargetingParametersProvider>& provider : allProviders)
        AddFields(parameters, provider->GetAdditionalTargetingParameters());
    return parameters;
}

CloudTargetingParametersProvider::CloudTargetingParametersProvider(
    Ref<InstallTimeTracking::IInstallTime> installTime, Ref<SystemInfoHelperModule::ISystemInfo> systemInfo)
    : installTime(std::move(installTime))
    , systemInfo(std::move(systemInfo))
{
}

JsonTable CloudTargetingParametersProvider::GetAdditionalTargetingParameters()
{
    // The seconds since the install are taken at the call, so a stored table grows out of date.
    return {
        {"deviceLanguage", Engine::NameOf(Engine::DeviceFacts::Current().language)},
        {"secondsSinceInstall", installTime->GetSecondsSinceFirstInstall()},
        {"localeCountryCode", systemInfo->GetLocaleCountryCode()},
        {"currentLocale", systemInfo->GetCurrentLocale()},
        {"deviceId", systemInfo->GetDeviceId()},
    };
}

} // namespace KorvaneModules::KorvaneCloud::TargetingParameters
