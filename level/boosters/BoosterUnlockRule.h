#pragma once

#include "level/boosters/BoosterRulesGetter.h"

namespace KorvaneModules::Quarlow {
class ILevelProgressionGetter;
}

namespace Client::Quarlow {

class IBoosterUnlockRule {
public:
    virtual ~IBoosterUnlockRule() = default;

    /// Throws for a booster that has no rules.
    virtual bool BoosterIsUnlocked(std::string_view boosterId) const = 0;
};

/// A booster is unlocked from the main level on that its rules name.
class BoosterUnlockRule final : public IBoosterUnlockRule {
public:
    BoosterUnlockRule(Ref<KorvaneModules::Quarlow::ILevelProgressionGetter> levelProgressionGetter,
        Ref<KorvaneModules::Configuration::IConfigurationRepositoryGetter> configurationRepositoryGetter);

    bool BoosterIsUnlocked(std::string_view boosterId) const override;

    static void Describe(TypeDescription<BoosterUnlockRule>& type);

private:
    Ref<KorvaneModules::Quarlow::ILevelProgressionGetter> levelProgressionGetter;
    BoosterRulesGetter rulesGetter;
};

} // namespace Client::Quarlow
