#include "services/settings/BakedSettingsProviders.h"

#include "economy/inventory/PersistableState.h"
#include "engine/types/Types.h"
#include "level/progression/LevelProgression.h"
#include "meta/levelflow/EndOfContentLoop.h"

#include <stdexcept>

namespace KorvaneModules::UserSettings {

Korvane::SettingsProviders BakedSettingsProviders::GetBakedMap()
{
    return GetMap({
        typeid(::Client::EOC::EndOfContentLoopPersistence),
        typeid(Quarlow::LevelProgression),
        typeid(InventoryItems::PersistableState),
    });
}

Korvane::SettingsProviders BakedSettingsProviders::GetMap(const std::vector<Engine::TypeId>& providers)
{
    Korvane::SettingsProviders map;
    for (const Engine::TypeId provider : providers) {
        const Engine::TypeInfo* const info = Engine::Types::Find(provider);
        const auto* const attribute = info ? info->Attribute<Korvane::SettingsProviderAttribute>() : nullptr;
        if (!attribute || !info->createShared)
            throw std::logic_error("No settings provider: " + Engine::TypeName(provider));
        map.Set(provider, *attribute);
    }
    return map;
}

} // namespace KorvaneModules::UserSettings
