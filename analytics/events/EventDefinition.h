#pragma once

#include "analytics/events/ParameterValue.h"
#include "foundation/EngineNames.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace KorvaneModules::KorvaneAnalyticsModule {

struct ParameterInfo {
    /// On the wire: "s_param3".
    std::string EncodedName;
    std::string ParameterName;
    std::optional<std::string> ParameterTypeString;
    std::string Description;
    bool IsPersonal = false;
    bool Required = false;

    /// None for a type that isn't known; throws when none is named.
    std::optional<ParameterValueType> ParameterType() const;
    void SetParameterType(ParameterValueType type) { ParameterTypeString = TypeNameOf(type); }

    static void Describe(TypeDescription<ParameterInfo>& type);
};

/// Where an event carries the id of one bucket of global state.
struct GlobalStateParamInfo {
    std::string EncodedName;
    /// That of the bucket's event.
    std::string ParameterName;

    static void Describe(TypeDescription<GlobalStateParamInfo>& type);
};

/// The shape of one event, as the game and those who read its events agree on it.
struct EventDefinition {
    struct ChangeReasonContainer {
        std::string Reason;
        std::string Developer;
        std::string Stakeholder;

        static void Describe(TypeDescription<ChangeReasonContainer>& type);
    };
    /// By encoded name; of two with the same the last counts.
    using Texts = OrderedMap<std::string, std::string>;

    std::vector<ParameterInfo> Parameters;
    /// Changes with the shape.
    std::string Hash;
    std::string HashBasis;
    std::string EventName;
    std::string EventCategory;
    std::string EventModule;
    std::string EventDescription;
    bool ValidationRequired = false;
    std::vector<std::string> DefaultParameterNames;
    bool UnregisteredDeviceEvent = false;
    std::vector<GlobalStateParamInfo> GlobalStateParams;
    Ref<ChangeReasonContainer> ChangeReason;

    /// Null when there is none.
    const ParameterInfo* GetParameter(std::string_view parameterName) const;
    /// Of a parameter, or else of a bucket.
    std::optional<std::string> GetEncodedName(std::string_view parameterName) const;
    const std::vector<ParameterInfo>& GetParameters() const { return Parameters; }
    void AddParameter(ParameterInfo info) { Parameters.push_back(std::move(info)); }

    Texts GetParameterDictionary() const;
    Texts GetGlobalStateParameterDictionary() const;
    Texts GetParameterDescriptions() const;
    Texts GetPersonalParameters() const;

    static void Describe(TypeDescription<EventDefinition>& type);
};

/// A parameter of one event object, as its definition sees it.
struct EventDefinitionParameter {
    std::string Name;
    bool Required = false;
    ParameterValue Value;
    std::optional<ParameterValueType> ValueType;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
