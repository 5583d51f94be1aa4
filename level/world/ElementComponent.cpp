/*
 * Passes the level's services to a component and initialises it each time it gets them; null only
 * clears them. The services are stored first, so Initialize can already use them.
 */
#include "level/world/ElementComponent.h"

#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "level/world/Element.h"

namespace Code::Client::Quarlow {

void ElementComponent::InjectService(const Ref<KorvaneModules::Quarlow::ILevelPlayServices>& value)
{
    services = value;
    if (services)
        Initialize();
}

KorvaneModules::Quarlow::Element& ElementComponent::GetElement() const
{
    return *GetSceneObject().FindAbove<KorvaneModules::Quarlow::Element>();
}

void ElementComponent::Describe(TypeDescription<ElementComponent>& type)
{
    type.Is<Component>();
}

} // namespace Code::Client::Quarlow
