/*
 * Declares the booster, chosen before the level, that adds to the clock in one step.
 */
#pragma once

#include "level/boosters/UnlockableBoosterBase.h"

namespace Client::Quarlow {

/// Lets the level begin with more time.
class PregameTimeBooster final : public UnlockableBoosterBase {
public:
    PregameTimeBooster(Ref<IBoosterUnlockRule> unlockRule, Ref<BoosterRulesGetter> rulesGetter);

    // Seconds that the booster states as its length; Run is done at once and doesn't wait for
    // them.
    float Duration() const override { return 0.25f; }
    bool HasUse(KorvaneModules::Quarlow::ILevelPlayServices& services) const override;
    Fibers::Routine Run(Ref<KorvaneModules::Quarlow::ILevelPlayServices> services) override;
};

} // namespace Client::Quarlow
