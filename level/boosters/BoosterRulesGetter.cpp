#include "level/boosters/BoosterRulesGetter.h"

#include "runtime/configuration/ShippedConfiguration.h"

#include <algorithm>

namespace Client::Quarlow {

BoosterRulesGetter::BoosterRulesGetter(
    Ref<KorvaneModules::Configuration::IConfigurationRepositoryGetter> repositoryGetter)
    : configGetter(std::move(repositoryGetter))
    , shipped(KorvaneModules::Configuration::ReadShippedModule<BoostersConfig>(BoostersConfig::MODULE))
{
}

std::optional<BoosterRules> BoosterRulesGetter::Get(std::string_view boosterId) const
{
    for (const Ref<BoostersConfig>& config : {configGetter.Get(), shipped}) {
        if (!config)
            continue;
        const auto found = std::ranges::find(config->BoosterRules, boosterId, &BoosterRules::Item);
        if (found == config->BoosterRules.end())
            continue;
        BoosterRules rules = *found;
        rules.PurchasePrice = std::max(rules.PurchasePrice, 0);
        rules.PurchaseAmount = std::max(rules.PurchaseAmount, 1);
        return rules;
    }
    return std::nullopt;
}

} // namespace Client::Quarlow
