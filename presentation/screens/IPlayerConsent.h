#pragma once

#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

#include <cstdint>

namespace KorvaneModules::PlayerConsent {

/// A question that the player may have to answer before the game starts.
class IPlayerConsent {
public:
    virtual ~IPlayerConsent() = default;

    /// Higher is asked earlier.
    virtual int32_t GetPriority() const = 0;
    /// Asked when its turn comes, after the answers to all earlier ones.
    virtual bool ShouldShow() = 0;
    /// Ends when the player has answered.
    virtual Fibers::Routine Show() = 0;
};

class IPlayerConsentRegistry {
public:
    virtual ~IPlayerConsentRegistry() = default;

    /// While the systems are built.
    virtual void AddConsent(Ref<IPlayerConsent> consent) = 0;
};

class IPlayerConsentsPresenter {
public:
    virtual ~IPlayerConsentsPresenter() = default;

    /// All that want to be shown, one after another. Costs no frame when there is none.
    virtual Fibers::Routine Show() = 0;
};

} // namespace KorvaneModules::PlayerConsent
