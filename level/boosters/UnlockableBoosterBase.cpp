/*
 * Answers the questions about unlocking and price by looking up the booster's id each time. A
 * booster without rules falls back to level 1, a cost of 0 and one piece per purchase.
 */
#include "level/boosters/UnlockableBoosterBase.h"

#include "level/boosters/BoosterUnlockRule.h"

namespace Client::Quarlow {

UnlockableBoosterBase::UnlockableBoosterBase(KorvaneModules::Quarlow::BoosterType type, std::string id,
    Ref<IBoosterUnlockRule> unlockRule, Ref<BoosterRulesGetter> rulesGetter)
    : type(type)
    , id(std::move(id))
    , unlockRule(std::move(unlockRule))
    , rulesGetter(std::move(rulesGetter))
{
}

bool UnlockableBoosterBase::IsUnlocked() const
{
    // The unlock rule alone decides; the number from UnlocksAtLevel() isn't compared here.
    return unlockRule->BoosterIsUnlocked(id);
}

int UnlockableBoosterBase::UnlocksAtLevel() const
{
    // Empty if there are no rules for this id, so test it before reading a field.
    const std::optional<BoosterRules> rules = rulesGetter->Get(id);
    return rules ? rules->UnlocksAtLevel : 1;
}

int UnlockableBoosterBase::Cost() const
{
    const std::optional<BoosterRules> rules = rulesGetter->Get(id);
    return rules ? rules->PurchasePrice : 0;
}

int UnlockableBoosterBase::PurchaseAmount() const
{
    const std::optional<BoosterRules> rules = rulesGetter->Get(id);
    return rules ? rules->PurchaseAmount : 1;
}

} // namespace Client::Quarlow
