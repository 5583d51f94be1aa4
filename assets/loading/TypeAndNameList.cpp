/*
 * Fills three parallel lists with the types that an asset can be used as. An object or a component
 * leads to the whole object with its components, another asset only to its own class.
 */
#include "assets/loading/TypeAndNameList.h"

#include "engine/scene/SceneObject.h"
#include "engine/types/Types.h"

namespace KorvaneModules::AssetModels {

using namespace Engine;

TypeAndNameList::TypeAndNameList(const AnyRef& asset)
{
    const Ref<Component> part = asset.As<Component>();
    // Null for an asset that is neither a component nor an object.
    const SceneObject* const object = part ? &part->GetSceneObject() : asset.As<SceneObject>().Get();
    if (object) {
        Add(typeid(SceneObject), SimpleTypeName(typeid(SceneObject)));
        for (const auto& component : object->Components())
            AddWithInterfaces(component->Class().id);
    } else if (asset) {
        // A null asset gets here with no entry added, and the lists stay empty.
        AddWithInterfaces(asset.Type());
    }
}

void TypeAndNameList::AddWithInterfaces(TypeId type)
{
    Add(type, SimpleTypeName(type));
    // A type that the registry doesn't know keeps just its own entry.
    if (const TypeInfo* const info = Types::Find(type)) {
        for (const TypeId implemented : info->AllInterfaces())
            Add(implemented, "  " + SimpleTypeName(implemented) + " (Interface)");
    }
}

// The only place that fills the lists, so one index means the same type in all three.
void TypeAndNameList::Add(TypeId type, std::string displayName)
{
    displayNames.push_back(std::move(displayName));
    returnTypeNames.push_back(TypeName(type));
    returnTypes.push_back(type);
}

} // namespace KorvaneModules::AssetModels
