#include "analytics/events/EventTypes.h"

#include "analytics/events/IAnalytics.h"
#include "engine/types/TypeModule.h"

void RegisterEventTypes(Engine::TypeModule& module)
{
    module.Add<KorvaneModules::Analytics::Interfaces::IAnalytics>();
}
