/*
 * Describes the build settings asset with its stored id and its path, which
 * `SingletonAsset::AssetPathToResourcePath` would shorten to "BuildProperties".
 */
#include "foundation/assets/BuildProperties.h"

#include "engine/core/TypeDescription.h"

namespace KorvaneModules::BuildSupport {

void BuildProperties::Describe(TypeDescription<BuildProperties>& type)
{
    type.Is<DataAsset, IBuildProperties>().Stored<&BuildProperties::buildId>("buildId").Attribute(
        SingletonAssetPath{"Assets/Resources/BuildProperties.asset"});
}

} // namespace KorvaneModules::BuildSupport
