/*
 * Declares the booster, chosen before the level, that enlarges the hole in one step.
 */
#pragma once

#include "level/boosters/UnlockableBoosterBase.h"

namespace Client::Quarlow {

/// Lets the level begin with a bigger hole.
class PregameHoleSizeBooster final : public UnlockableBoosterBase {
public:
    PregameHoleSizeBooster(Ref<IBoosterUnlockRule> unlockRule, Ref<BoosterRulesGetter> rulesGetter);

    // Seconds. Run doesn't wait for them: the hole has its new size before they are over.
    float Duration() const override { return 0.25f; }
    bool HasUse(KorvaneModules::Quarlow::ILevelPlayServices& services) const override;
    Fibers::Routine Run(Ref<KorvaneModules::Quarlow::ILevelPlayServices> services) override;
};

} // namespace Client::Quarlow
