/*
 * Describes the hashing mark as a component with one stored field, its version.
 */
#include "assets/loading/AssetHashing.h"

#include "engine/types/TypeDescription.h"

namespace KorvaneModules::AssetHashing {

void ForceNewHash::Describe(TypeDescription<ForceNewHash>& type)
{
    type.Is<Component>().Stored<&ForceNewHash::version>("version");
}

} // namespace KorvaneModules::AssetHashing
