/*
 * Finds a booster's rules by asking the configuration getter anew on each call, and keeps no entry
 * between calls.
 */
#include "level/boosters/BoosterRulesGetter.h"

#include <algorithm>

namespace Client::Quarlow {

BoosterRulesGetter::BoosterRulesGetter(
    Ref<KorvaneModules::Configuration::IConfigurationRepositoryGetter> repositoryGetter)
    : configGetter(std::move(repositoryGetter))
{
}

std::optional<BoosterRules> BoosterRulesGetter::Get(std::string_view boosterId) const
{
    const Ref<BoostersConfig> config = configGetter.Get();
    const auto found = std::ranges::find(config->BoosterRules, boosterId, &BoosterRules::Item);
    // The entry is copied, so the result stays usable after the configuration is released.
    return found == config->BoosterRules.end() ? std::nullopt : std::optional(*found);
}

} // namespace Client::Quarlow
