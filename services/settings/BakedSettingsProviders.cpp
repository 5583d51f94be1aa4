/*
 * Collects the settings providers of the game from a fixed list, with the attribute that the type
 * registry holds for each class. The order of the list becomes that of the map.
 */
#include "services/settings/BakedSettingsProviders.h"

#include "engine/core/Types.h"
#include "level/progression/LevelProgression.h"

#include <stdexcept>

namespace KorvaneModules::UserSettings {

Korvane::SettingsProviders BakedSettingsProviders::GetBakedMap()
{
    return GetMap({
        typeid(Quarlow::LevelProgression),
    });
}

Korvane::SettingsProviders BakedSettingsProviders::GetMap(const std::vector<Engine::TypeId>& providers)
{
    Korvane::SettingsProviders map;
    for (const Engine::TypeId provider : providers) {
        const Engine::TypeInfo* const info = Engine::Types::Find(provider);
        // Also null for an unregistered class, so the check below throws before it touches `info`.
        const auto* const attribute = info ? info->Attribute<Korvane::SettingsProviderAttribute>() : nullptr;
        if (!attribute || !info->createShared)
            throw std::logic_error("No settings provider: " + Engine::TypeName(provider));
        map.Set(provider, *attribute);
    }
    return map;
}

} // namespace KorvaneModules::UserSettings
