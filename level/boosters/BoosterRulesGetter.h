#pragma once

#include "level/boosters/BoostersConfig.h"
#include "runtime/configuration/IConfigurationGetterFactory.h"

#include <optional>
#include <string_view>

namespace Client::Quarlow {

/// The rules of a booster as they hold at the moment.
class BoosterRulesGetter final {
public:
    explicit BoosterRulesGetter(Ref<KorvaneModules::Configuration::IConfigurationRepositoryGetter> repositoryGetter);

    /// The first entry of the booster, or none: not even the game ships with one.
    std::optional<BoosterRules> Get(std::string_view boosterId) const;

private:
    KorvaneModules::PuzzleGames::Configuration::ConfigGetter<BoostersConfig> configGetter;
};

} // namespace Client::Quarlow
