/*
 * Adds the types of analytics to a type module in four groups: what the stored definitions consist
 * of, the service interface with the client error event, the events around a session, and the
 * composer with its configuration.
 */
#include "analytics/AnalyticsTypes.h"

#include "analytics/events/ClientErrorEvent.h"
#include "analytics/events/EventDefinitionRepository.h"
#include "analytics/events/IAnalytics.h"
#include "analytics/events/KorvaneAnalyticsConfigurationSystemComposer.h"
#include "analytics/events/SessionEvents.h"
#include "engine/types/TypeModule.h"

using namespace KorvaneModules;
using namespace KorvaneModules::KorvaneAnalyticsModule;

void RegisterEventTypes(Engine::TypeModule& module)
{
    module.Add<ParameterInfo, GlobalStateParamInfo, EventDefinition::ChangeReasonContainer, EventDefinition,
        EventDefinitionRepository::Container>();
    module.Add<Analytics::Interfaces::IAnalytics, ClientErrorEvent>();

    using namespace Analytics::Events;
    // Nothing here finds event classes by itself, so a new one has to be added to a list.
    module.Add<GameStartedEvent, GameEndedEvent, NewPlayerEvent, UserIdChangedEvent, GameStartedUnregisteredDevice,
        GameCrashedLastSessionEvent, RequiredParamMissing>();

    using Composer = KorvaneAnalyticsConfiguration::KorvaneAnalyticsConfigurationSystemComposer;
    module.Add<Composer::Configuration, Composer>();
}
