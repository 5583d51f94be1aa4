#pragma once

#include "foundation/EngineNames.h"

#include <string>
#include <vector>

namespace Korvane {

/// Class attribute of a settings provider. Its state are the members that it names for JSON.
struct SettingsProviderAttribute {
    /// Short: it stands in every stored and sent document.
    std::string Name;
    /// Other players may see it.
    bool IsPublic = false;
    /// Providers that are merged before this one.
    std::vector<Engine::TypeId> MergeDependencies = {};
};

/// In the order in which they are loaded, saved and merged.
using SettingsProviders = Engine::OrderedMap<Engine::TypeId, SettingsProviderAttribute>;

} // namespace Korvane
