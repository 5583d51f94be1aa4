#pragma once

#include "level/boosters/ITimeFreezeBooster.h"
#include "level/boosters/UnlockableBoosterBase.h"

namespace Client::Quarlow {

/// Holds the level's clock for a while, which begins with the first move at the earliest.
class TimeFreezeBooster final : public UnlockableBoosterBase, public ITimeFreezeBooster {
public:
    TimeFreezeBooster(Ref<IBoosterUnlockRule> unlockRule, Ref<BoosterRulesGetter> rulesGetter);

    float Duration() const override { return 10.0f; }
    bool HasUse(KorvaneModules::Quarlow::ILevelPlayServices& services) const override;
    Fibers::Routine Run(Ref<KorvaneModules::Quarlow::ILevelPlayServices> services) override;
};

} // namespace Client::Quarlow
