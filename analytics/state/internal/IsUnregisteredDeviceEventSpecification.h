/*
 * Combines the state of the install id with a flag in the event's definition, looked up by name or
 * by event type. Nothing is remembered between calls, so the answer for the same event turns to
 * false once the install id is set. The code that builds an event and the code that validates it
 * both ask here, and so choose the same kind.
 */
#pragma once

#include "analytics/events/ParameterValueRepository.h"
#include "services/cloud/IInstallId.h"

namespace KorvaneModules::Analytics {

/// Holds for an event that may go out without an install id, as long as there is none.
class IsUnregisteredDeviceEventSpecification {
public:
    IsUnregisteredDeviceEventSpecification(Ref<InstallIdentification::IInstallId> installId,
        Ref<KorvaneAnalyticsModule::IEventDefinitionRepository> definitions,
        Ref<KorvaneAnalyticsModule::IParameterValueRepository> parameterValues)
        : installId(std::move(installId))
        , definitions(std::move(definitions))
        , parameterValues(std::move(parameterValues))
    {
    }

    bool IsFulfilled(const std::string& eventName) const
    {
        // With an install id set, the definition isn't looked up at all.
        return !installId->IsSet() && definitions->GetEventDefinition(eventName)->UnregisteredDeviceEvent;
    }
    bool IsFulfilled(Engine::TypeId eventType) const { return IsFulfilled(parameterValues->GetEventName(eventType)); }

private:
    const Ref<InstallIdentification::IInstallId> installId;
    const Ref<KorvaneAnalyticsModule::IEventDefinitionRepository> definitions;
    const Ref<KorvaneAnalyticsModule::IParameterValueRepository> parameterValues;
};

} // namespace KorvaneModules::Analytics
