#include "level/boosters/BoostersConfig.h"

#include "engine/types/TypeDescription.h"
#include "runtime/configuration/ConfigProviderAttribute.h"

namespace Client::Quarlow {

void BoosterRules::Describe(TypeDescription<BoosterRules>& type)
{
    type.Json<&BoosterRules::Item>("id")
        .Json<&BoosterRules::UnlocksAtLevel>("ual")
        .Json<&BoosterRules::PurchasePrice>("pp")
        .Json<&BoosterRules::PurchaseAmount>("pa");
}

void BoostersConfig::Describe(TypeDescription<BoostersConfig>& type)
{
    type.Attribute(Korvane::ConfigProviderAttribute{MODULE}).Json<&BoostersConfig::BoosterRules>("br");
}

} // namespace Client::Quarlow
