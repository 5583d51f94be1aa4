#pragma once

#include "analytics/events/Event.h"
#include "analytics/state/internal/IsUnregisteredDeviceEventSpecification.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

struct MissingRequiredParameter {
    std::string EventName;
    std::string ParameterName;
    std::string EventType;
};

class NormalEventValidator {
public:
    explicit NormalEventValidator(Ref<Analytics::IsUnregisteredDeviceEventSpecification> isUnregistered);

    /// Inside `AnnounceMissingParameters`, once for each.
    Engine::Event<const MissingRequiredParameter&>& OnMissingRequiredParameter() { return missingParameter; }

    /// Only notes them: their report is an event too, and must wait until this one is logged.
    void HandleMissingRequiredParameters(const std::string& eventName,
        const std::vector<EventDefinitionParameter>& parameters, Engine::TypeId eventType);
    /// Those of the event that was handled last.
    void AnnounceMissingParameters();

    /// Throws unless it has the default parameters of its kind.
    void ValidateEvent(const Event& event) const;

private:
    const Ref<Analytics::IsUnregisteredDeviceEventSpecification> isUnregistered;
    std::vector<MissingRequiredParameter> unannounced;
    Engine::Event<const MissingRequiredParameter&> missingParameter;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
