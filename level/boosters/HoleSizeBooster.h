#pragma once

#include "level/boosters/UnlockableBoosterBase.h"

namespace Client::Quarlow {

/// Makes the hole a size bigger for a while.
class HoleSizeBooster final : public UnlockableBoosterBase {
public:
    HoleSizeBooster(Ref<IBoosterUnlockRule> unlockRule, Ref<BoosterRulesGetter> rulesGetter);

    float Duration() const override { return 10.0f; }
    bool HasUse(KorvaneModules::Quarlow::ILevelPlayServices& services) const override;
    Fibers::Routine Run(Ref<KorvaneModules::Quarlow::ILevelPlayServices> services) override;
};

} // namespace Client::Quarlow
