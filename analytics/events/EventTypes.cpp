#include "analytics/events/EventTypes.h"

#include "analytics/events/ClientErrorEvent.h"
#include "analytics/events/EventDefinitionRepository.h"
#include "analytics/events/IAnalytics.h"
#include "analytics/events/StandInAnalytics.h"
#include "engine/types/TypeModule.h"

using namespace KorvaneModules;
using namespace KorvaneModules::KorvaneAnalyticsModule;

void RegisterEventTypes(Engine::TypeModule& module)
{
    module.Add<ParameterInfo, GlobalStateParamInfo, EventDefinition::ChangeReasonContainer, EventDefinition,
        EventDefinitionRepository::Container>();
    module.Add<Analytics::Interfaces::IAnalytics, Analytics::StandInAnalyticsSystem, ClientErrorEvent>();
}
