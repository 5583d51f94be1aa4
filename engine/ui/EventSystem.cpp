/*
 * Keeps the enabled event systems in a list of the shared interface state, in the order of
 * enabling, and picks the current one from it.
 */
#include "engine/ui/EventSystem.h"

#include "engine/types/TypeDescription.h"
#include "engine/ui/internal/UserInterfaceState.h"

#include <algorithm>

namespace Engine {

Handle<EventSystem> EventSystem::Current()
{
    const std::vector<EventSystem*>& all = UserInterface::Current().state->eventSystems;
    // Searched from the back: the one enabled last wins, and an entry still listed but no longer
    // alive is passed over.
    const auto last = std::find_if(all.rbegin(), all.rend(), [](const EventSystem* one) { return one->IsAlive(); });
    return last == all.rend() ? nullptr : Handle<EventSystem>(**last);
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
