/*
 * Fetches a typed record from a level's data and never returns null, so callers need no check of
 * their own.
 */
#pragma once

#include "engine/types/Types.h"
#include "level/databases/QuarlowLevel.h"

#include <stdexcept>

namespace KorvaneModules::Quarlow {

/// What no level can be played without.
template <class T> Ref<T> RequiredRecord(QuarlowLevel& level)
{
    const Ref<const LevelAssetFramework::LevelData> data = level.GetLevelData();
    // Missing level data and a missing record both end in the exception below.
    if (const Ref<T> record = data ? data->GetData<T>() : nullptr)
        return record;
    throw std::invalid_argument("Level " + level.Name() + " has no " + Engine::TypeName(typeid(T)));
}

} // namespace KorvaneModules::Quarlow
