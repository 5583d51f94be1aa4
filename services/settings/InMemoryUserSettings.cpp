/*
 * Keeps one object for each settings class in memory, with nothing read from or written to a disk.
 */
#include "services/settings/InMemoryUserSettings.h"

#include "engine/core/Types.h"

namespace Korvane {

Engine::AnyRef InMemoryUserSettings::FindSettings(Engine::TypeId type)
{
    if (const Engine::AnyRef* const present = settings.Find(type))
        return *present;
    const Engine::TypeInfo* const info = Engine::Types::Find(type);
    // A class that can't be made gives none, and nothing is stored for it.
    return info && info->createShared ? settings.Set(type, info->createShared()) : nullptr;
}

} // namespace Korvane
