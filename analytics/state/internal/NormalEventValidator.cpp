/*
 * Notes which required parameters of an event have no value, announces them on request, and checks
 * the default parameters of the finished record. The notes are shared state between the first two
 * steps and cover one event at a time, so the announcement must come before the next event is
 * handled.
 */
#include "analytics/state/internal/NormalEventValidator.h"

#include "analytics/events/DefaultParameterValidator.h"
#include "engine/core/Log.h"

#include <utility>

namespace KorvaneModules::KorvaneAnalyticsModule {

NormalEventValidator::NormalEventValidator(Ref<Analytics::IsUnregisteredDeviceEventSpecification> isUnregistered)
    : isUnregistered(std::move(isUnregistered))
{
}

void NormalEventValidator::HandleMissingRequiredParameters(
    const std::string& eventName, const std::vector<EventDefinitionParameter>& parameters, Engine::TypeId eventType)
{
    // Also drops notes left by an event that failed before they were announced.
    unannounced.clear();
    for (const EventDefinitionParameter& parameter : parameters) {
        if (parameter.Required && !HasValue(parameter.Value))
            unannounced.push_back({eventName, parameter.Name, Engine::SimpleTypeName(eventType)});
    }
}

void NormalEventValidator::AnnounceMissingParameters()
{
    // The list is taken out before the loop, because a handler may log an event, which clears and
    // refills the member while this loop is still running.
    for (const MissingRequiredParameter& missing : std::exchange(unannounced, {})) {
        if (QUARLOW_DEVELOPMENT)
            Engine::Log::Warning("The event {} lacks its required {}", missing.EventName, missing.ParameterName);
        missingParameter.Raise(missing);
    }
}

void NormalEventValidator::ValidateEvent(const Event& event) const
{
    // The two kinds have separate checks, so this choice must match the one made when the event
    // was built.
    if (isUnregistered->IsFulfilled(event.Name))
        DefaultParameterValidator().ValidateUnregisteredDeviceEvent(event);
    else
        DefaultParameterValidator().ValidateNormalEvent(event);
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
