/*
 * Builds a tutorial component's id from its object's name and its class: an object "Door" with
 * class "Hint" gives "Door_Hint", so renaming either changes the id.
 */
#include "presentation/tutorials/components/BaseTutorialComponent.h"

#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"

namespace Client {

std::string BaseTutorialComponent::GetId() const
{
    return GetSceneObject().Name() + "_" + Class().name;
}

void BaseTutorialComponent::Describe(TypeDescription<BaseTutorialComponent>& type)
{
    type.Is<Component>();
}

} // namespace Client
