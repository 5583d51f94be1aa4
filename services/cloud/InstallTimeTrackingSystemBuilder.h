/*
 * Declares a system with one service, the time since the first install, and a builder that takes
 * no arguments, since it makes its own clock and stores.
 */
#pragma once

#include "composition/ISystemBuilder.h"
#include "foundation/EngineNames.h"
#include "services/cloud/IInstallTime.h"

namespace KorvaneModules::InstallTimeTracking {

struct InstallTimeTrackingSystem final : Foundation::ISystem {
    Ref<IInstallTime> installTime;

    static void Describe(TypeDescription<InstallTimeTrackingSystem>& type);
};

class InstallTimeTrackingSystemBuilder final : public Foundation::ISystemBuilder {
public:
    Ref<Foundation::ISystem> Build() override;
    // Has to name the type that Build makes.
    Engine::TypeId GetSystemType() const override { return typeid(InstallTimeTrackingSystem); }

    static void Describe(TypeDescription<InstallTimeTrackingSystemBuilder>& type);
};

} // namespace KorvaneModules::InstallTimeTracking
