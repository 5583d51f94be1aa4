#pragma once

#include "level/boosters/IRunnableBooster.h"

namespace Client::Quarlow {

class BoosterRulesGetter;
class IBoosterUnlockRule;

/// Base of the boosters that the player unlocks, buys and owns. Their rules are read anew for every question, so a new
/// configuration holds at once.
class UnlockableBoosterBase : public KorvaneModules::Quarlow::IRunnableBooster {
public:
    KorvaneModules::Quarlow::BoosterType Type() const final { return type; }
    const std::string& Id() const final { return id; }
    const std::string& Name() const final { return id; }
    bool IsUnlocked() const final;
    int UnlocksAtLevel() const final;
    int Cost() const final;
    int PurchaseAmount() const final;

protected:
    UnlockableBoosterBase(KorvaneModules::Quarlow::BoosterType type, std::string id, Ref<IBoosterUnlockRule> unlockRule,
        Ref<BoosterRulesGetter> rulesGetter);

private:
    KorvaneModules::Quarlow::BoosterType type;
    std::string id;
    Ref<IBoosterUnlockRule> unlockRule;
    Ref<BoosterRulesGetter> rulesGetter;
};

} // namespace Client::Quarlow
