/*
 * Describes the version component and its two stored fields. The stored names are separate
 * strings, so renaming a member doesn't change them.
 */
#include "foundation/assets/AssetVersion.h"

#include "engine/types/TypeDescription.h"

namespace KorvaneModules::EditorTools {

void AssetVersion::Describe(TypeDescription<AssetVersion>& type)
{
    type.Is<Component>().Stored<&AssetVersion::version>("version").Stored<&AssetVersion::exampleAssetGuid>(
        "exampleAssetGuid");
}

} // namespace KorvaneModules::EditorTools
