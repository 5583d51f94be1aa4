/*
 * Registers the requirements and the diameters under the names by which they are stored, as data
 * of an asset.
 */
#include "level/hole/HoleSizesSetup.h"

#include "engine/types/TypeDescription.h"

namespace Client::Quarlow {

void HoleSizesSetup::Describe(TypeDescription<HoleSizesSetup>& type)
{
    type.Is<Engine::DataAsset>()
        .Stored<&HoleSizesSetup::nextLevelRequirements>("nextLevelRequirements")
        .Stored<&HoleSizesSetup::levelSize>("levelSize");
}

} // namespace Client::Quarlow
