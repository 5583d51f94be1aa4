#pragma once

#include "level/boosters/BoostersConfig.h"
#include "runtime/configuration/IConfigurationGetterFactory.h"

#include <optional>
#include <string_view>

namespace Client::Quarlow {

/// The rules of a booster as they hold at the moment, made safe against a careless download.
class BoosterRulesGetter final {
public:
    explicit BoosterRulesGetter(Ref<KorvaneModules::Configuration::IConfigurationRepositoryGetter> repositoryGetter);

    /// The first entry of the booster, else the one that the game shipped with, else none. The price is at least 0, the
    /// amount at least 1.
    std::optional<BoosterRules> Get(std::string_view boosterId) const;

private:
    KorvaneModules::PuzzleGames::Configuration::ConfigGetter<BoostersConfig> configGetter;
    Ref<BoostersConfig> shipped;
};

} // namespace Client::Quarlow
