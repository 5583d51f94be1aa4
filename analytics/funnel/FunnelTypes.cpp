/*
 * Registers the funnel's saved state, its analytics event and its composer with a type module in
 * one call.
 */
#include "analytics/AnalyticsTypes.h"

#include "analytics/funnel/FirstTimeExperiencePersistableState.h"
#include "analytics/funnel/FirstTimeUserExperienceSystemComposer.h"
#include "engine/types/TypeModule.h"

void RegisterFunnelTypes(Engine::TypeModule& module)
{
    using namespace Client::FirstTimeUserExperience;
    module.Add<FirstTimeExperiencePersistableState, FirstTimeUserExperienceEvent,
        Client::FTUE::FirstTimeUserExperienceSystemComposer>();
}
