/*
 * Finds the creator for a level by asking the registered ones in turn, and hands it the pools
 * cache and the database loader.
 */
#include "level/world/LevelPlayServicesFactory.h"

#include "level/databases/QuarlowLevel.h"

#include <stdexcept>

namespace KorvaneModules::Quarlow {

LevelPlayServicesFactory::LevelPlayServicesFactory(Ref<PersistentObjectPooling::IPersistentObjectPoolsCache> poolsCache,
    Ref<IElementsDatabaseLoader> objectsDatabaseLoader)
    : poolsCache(std::move(poolsCache))
    , objectsDatabaseLoader(std::move(objectsDatabaseLoader))
{
}

void LevelPlayServicesFactory::Register(Ref<ILevelPlayServicesCreator> creator)
{
    creators.Add(creator);
}

Ref<ILevelPlayServices> LevelPlayServicesFactory::Create(const Ref<QuarlowLevel>& level, const std::string& flowContext)
{
    // The order decides: a creator that accepts many levels hides those behind it.
    for (const Ref<ILevelPlayServicesCreator>& creator : creators) {
        if (creator->CanCreate(level))
            return creator->Create(level, flowContext, poolsCache, objectsDatabaseLoader);
    }
    // Also reached when nothing is registered, so creators must register before the first level is
    // made.
    throw std::runtime_error("No valid LevelPlayFacade creator found for level: " + level->Name());
}

} // namespace KorvaneModules::Quarlow
