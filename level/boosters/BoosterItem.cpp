/*
 * Prepares a booster item once it is placed, and describes its stored fields to the type registry.
 */
#include "level/boosters/BoosterItem.h"

#include "engine/scene/Layers.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"

namespace Client::Quarlow {

// `BoosterObjectPlacement` calls this after it has created the element and injected the services.
// An empty list changes nothing.
void BoosterItem::InitializeItem()
{
    for (const Handle<SceneObject>& child : childrenToLayerToDefault)
        child->SetLayer(Engine::Layers::Default);
}

void BoosterItem::Describe(TypeDescription<BoosterItem>& type)
{
    type.Is<::Code::Client::Quarlow::ElementComponent>()
        .Stored<&BoosterItem::id>("id")
        .Stored<&BoosterItem::childrenToLayerToDefault>("childrenToLayerToDefault");
}

} // namespace Client::Quarlow
