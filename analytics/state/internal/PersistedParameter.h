#pragma once

#include "analytics/events/Event.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

/// The value that was last sent of one stateful parameter, as it is stored.
struct PersistedParameter {
    /// As JSON.
    std::string RawValue;
    std::string Id;
    std::string ValueTypeName;

    static PersistedParameter Of(const Parameter& parameter);
    /// None when the type isn't known, or the text is no value of it.
    std::optional<Parameter> Decode() const;

    static void Describe(TypeDescription<PersistedParameter>& type);
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
