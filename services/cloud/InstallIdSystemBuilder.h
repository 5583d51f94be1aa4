/*
 * Declares a system with one service, the install id, and its builder, which needs nothing from
 * other systems.
 */
#pragma once

#include "composition/ISystemBuilder.h"
#include "services/cloud/IInstallId.h"

namespace KorvaneModules::InstallIdentification {

struct InstallIdSystem final : Foundation::ISystem {
    Ref<IInstallId> installId;

    static void Describe(TypeDescription<InstallIdSystem>& type);
};

class InstallIdSystemBuilder final : public Foundation::ISystemBuilder {
public:
    Ref<Foundation::ISystem> Build() override;
    // Has to name the type that Build makes.
    Engine::TypeId GetSystemType() const override { return typeid(InstallIdSystem); }

    static void Describe(TypeDescription<InstallIdSystemBuilder>& type);
};

} // namespace KorvaneModules::InstallIdentification
