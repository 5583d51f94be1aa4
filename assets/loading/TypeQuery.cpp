/*
 * Holds the parts of `TypeQuery` that don't depend on T: loading a template and throwing when an
 * asset or template lacks the wanted interface.
 */
#include "assets/loading/TypeQuery.h"

#include "engine/resources/Resources.h"

#include <stdexcept>

namespace KorvaneModules::AssetModels {

Ref<SceneObject> TypeQuery::LoadTemplate(const std::string& path)
{
    Ref<SceneObject> original = Engine::Resources::Load<SceneObject>(path);
    // Checked here because the caller's search goes straight through the reference.
    if (!original)
        throw std::runtime_error("There is no template " + path);
    return original;
}

// Never returns, which lets the search templates end on this call without a value.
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
