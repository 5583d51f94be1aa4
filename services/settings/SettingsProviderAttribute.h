#pragma once

#include "foundation/EngineNames.h"

#include <string>

namespace Korvane {

/// Class attribute of a settings provider. Its state are the members that it names for JSON.
struct SettingsProviderAttribute {
    /// Short: it stands in every stored and sent document.
    std::string Name;
    /// Other players may see it.
    bool IsPublic = false;
};

/// In the order in which they are loaded and saved.
using SettingsProviders = Engine::OrderedMap<Engine::TypeId, SettingsProviderAttribute>;

} // namespace Korvane
