#pragma once

#include "analytics/events/IStatefulParameter.h"
#include "services/cloud/IInstallId.h"

#include <vector>

namespace KorvaneModules::KorvaneAnalyticsModule {

/// The stateful parameters that describe the device and the installed game.
class DeviceStatefulParameters {
public:
    /// In the order in which they are sent. Those that are refreshed in the background are so as long as they live.
    static std::vector<Ref<IStatefulParameter>> Create(const Ref<InstallIdentification::IInstallId>& installId);

    static void Describe(TypeDescription<DeviceStatefulParameters>& type);
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
