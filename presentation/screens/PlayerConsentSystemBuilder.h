/*
 * Declares the system through which consents are registered and presented, and the builder that
 * makes it without needing any other service.
 */
#pragma once

#include "composition/ISystemBuilder.h"
#include "presentation/screens/IPlayerConsent.h"

namespace KorvaneModules::PlayerConsent {

struct PlayerConsentSystem final : Foundation::ISystem {
    // Fill this one before the presenter's `Show` begins: a consent added during a run is not part
    // of it.
    Ref<IPlayerConsentRegistry> playerConsentRegistry;
    Ref<IPlayerConsentsPresenter> playerConsentsPresenter;

    static void Describe(TypeDescription<PlayerConsentSystem>& type);
};

class PlayerConsentSystemBuilder final : public Foundation::ISystemBuilder {
public:
    Ref<Foundation::ISystem> Build() override;
    Engine::TypeId GetSystemType() const override { return typeid(PlayerConsentSystem); }

    static void Describe(TypeDescription<PlayerConsentSystemBuilder>& type);
};

} // namespace KorvaneModules::PlayerConsent
