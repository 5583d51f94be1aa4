#include "foundation/assets/BuildProperties.h"

#include "engine/core/TypeDescription.h"

namespace KorvaneModules::BuildSupport {

Ref<IBuildProperties> BuildProperties::Find()
{
    if (const Ref<BuildProperties> properties = Instance())
        return properties;
    Engine::Log::Error("The content has no \"BuildProperties\"; the build id is -1");
    return MakeRef<BuildProperties>();
}

void BuildProperties::Describe(TypeDescription<BuildProperties>& type)
{
    type.Is<DataAsset, IBuildProperties>().Stored<&BuildProperties::buildId>("buildId").Attribute(
        SingletonAssetPath{"Assets/Resources/BuildProperties.asset"});
}

} // namespace KorvaneModules::BuildSupport
