/*
 * Declares the collector of targeting parameters and a provider of general ones. The collector
 * does not create that provider: its fields are included once it has been registered like any
 * other.
 */
#pragma once

#include "runtime/device/ISystemInfo.h"
#include "services/cloud/IInstallTime.h"
#include "services/cloud/ITargetingParametersHandler.h"

#include <vector>

namespace KorvaneModules::KorvaneCloud::TargetingParameters {

class TargetingParametersHandler final : public ITargetingParametersHandler {
public:
    void RegisterTargetingParametersProvider(Ref<ITargetingParametersProvider> targetingParametersProvider) override;
    JsonTable GetTargetingParameters() override;

private:
    // In the order of registration, which is also the order of merging; there is no method to
    // remove one.
    std::vector<Ref<ITargetingParametersProvider>> allProviders;
};

/// What is known of every device, registered or not.
class CloudTargetingParametersProvider final : public ITargetingParametersProvider {
public:
    CloudTargetingParametersProvider(
        Ref<InstallTimeTracking::IInstallTime> installTime, Ref<SystemInfoHelperModule::ISystemInfo> systemInfo);

    JsonTable GetAdditionalTargetingParameters() override;

private:
    // Being const, the two sources are fixed at construction, and the provider cannot be assigned
    // to.
    const Ref<InstallTimeTracking::IInstallTime> installTime;
    const Ref<SystemInfoHelperModule::ISystemInfo> systemInfo;
};

} // namespace KorvaneModules::KorvaneCloud::TargetingParameters
