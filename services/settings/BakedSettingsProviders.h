#pragma once

#include "services/settings/SettingsProviderAttribute.h"

#include <vector>

namespace KorvaneModules::UserSettings {

/// The settings providers of this game.
class BakedSettingsProviders {
public:
    static Korvane::SettingsProviders GetBakedMap();
    /// Throws for a class without the attribute, or with a merge dependency that is no provider's class.
    static Korvane::SettingsProviders GetMap(const std::vector<Engine::TypeId>& providers);
};

} // namespace KorvaneModules::UserSettings
