#include "engine/ui/EventSystem.h"

#include "engine/core/TypeDescription.h"
#include "engine/ui/internal/UserInterfaceState.h"

namespace Engine {

Handle<EventSystem> EventSystem::Current()
{
    const std::vector<EventSystem*>& all = UserInterface::Current().state->eventSystems;
    return all.empty() ? nullptr : Handle<EventSystem>(*all.back());
}

void EventSystem::Enabled()
{
    UserInterface::Current().state->eventSystems.push_back(this);
}

void EventSystem::Disabled()
{
    std::erase(UserInterface::Current().state->eventSystems, this);
}

void EventSystem::Describe(TypeDescription<EventSystem>& type)
{
    type.Is<Component>();
}

} // namespace Engine
