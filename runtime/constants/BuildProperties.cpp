/*
 * Describes BuildProperties to the type system: a data asset with one stored field, buildId, and
 * the path of its singleton asset.
 */
#include "runtime/constants/BuildProperties.h"

#include "engine/types/TypeDescription.h"

namespace KorvaneModules::BuildSupport {

void BuildProperties::Describe(TypeDescription<BuildProperties>& type)
{
    type.Is<DataAsset, IBuildProperties>().Stored<&BuildProperties::buildId>("buildId").Attribute(
        SingletonAssetPath{"Assets/Resources/BuildProperties.asset"});
}

} // namespace KorvaneModules::BuildSupport
