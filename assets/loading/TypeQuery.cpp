#include "assets/loading/TypeQuery.h"

#include <stdexcept>

namespace KorvaneModules::AssetModels {

void TypeQuery::FailOnAsset(Engine::TypeId wanted)
{
    throw std::runtime_error("Asset does not implement interface " + Engine::TypeName(wanted));
}

void TypeQuery::FailOnTemplate(const SceneObject& objectTemplate, Engine::TypeId wanted)
{
    throw std::runtime_error(
        "No component of the template " + objectTemplate.Name() + " implements interface " + Engine::TypeName(wanted));
}

} // namespace KorvaneModules::AssetModels
