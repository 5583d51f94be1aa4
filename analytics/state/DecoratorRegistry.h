#pragma once

#include "analytics/events/IEventDecorator.h"
#include "foundation/EngineNames.h"

#include <vector>

namespace KorvaneModules::Analytics {

class DecoratorRegistry {
public:
    /// Throws for one that names no class of events.
    void RegisterDecorator(Ref<Interfaces::IEventDecorator<>> decorator);
    /// Runs the decorators of the event's class and of its bases: class by class as each got its first, then in the
    /// order of registration.
    void InvokeDecorators(const Engine::AnyRef& eventObject) const;

private:
    OrderedMap<Engine::TypeId, std::vector<Ref<Interfaces::IEventDecorator<>>>> byEventType;
};

} // namespace KorvaneModules::Analytics
