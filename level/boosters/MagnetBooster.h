/*
 * Declares the in-game booster that draws marked elements to the hole, worth running only where
 * HasUse finds one.
 */
#pragma once

#include "level/boosters/UnlockableBoosterBase.h"

namespace Client::Quarlow {

/// Runs the hole's magnet for a while.
class MagnetBooster final : public UnlockableBoosterBase {
public:
    MagnetBooster(Ref<IBoosterUnlockRule> unlockRule, Ref<BoosterRulesGetter> rulesGetter);

    // Seconds. Run passes them to the magnet, whose reach grows over this time.
    float Duration() const override { return 10.0f; }
    bool HasUse(KorvaneModules::Quarlow::ILevelPlayServices& services) const override;
    Fibers::Routine Run(Ref<KorvaneModules::Quarlow::ILevelPlayServices> services) override;
};

} // namespace Client::Quarlow
