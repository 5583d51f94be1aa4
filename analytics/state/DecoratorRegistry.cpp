#include "analytics/state/DecoratorRegistry.h"

#include "analytics/events/internal/Trouble.h"

#include <stdexcept>

namespace KorvaneModules::Analytics {

void DecoratorRegistry::RegisterDecorator(Ref<Interfaces::IEventDecorator<>> decorator)
{
    const std::optional<Engine::TypeId> eventType = decorator->EventType();
    if (!eventType)
        throw std::invalid_argument("Unable to register event decorator.");
    byEventType[*eventType].push_back(std::move(decorator));
}

void DecoratorRegistry::InvokeDecorators(const Engine::AnyRef& eventObject) const
{
    const auto present = byEventType; // One of them may register another.
    for (const auto& [eventType, decorators] : present) {
        for (const Ref<Interfaces::IEventDecorator<>>& decorator : decorators)
            KorvaneAnalyticsModule::Trouble::Tolerate([&] { decorator->DecorateIfOfType(eventObject); });
    }
}

} // namespace KorvaneModules::Analytics
