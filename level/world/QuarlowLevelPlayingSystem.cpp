/*
 * Sets up the services factory of level play and offers it to the rest of the composition. The
 * constructor builds one LevelPlayServicesFactory from the pools cache and the elements loader,
 * then stores it under two interfaces. Describe tells the type system what the constructor takes
 * and which members are given out.
 */
#include "level/world/QuarlowLevelPlayingSystem.h"

#include "assets/objects/IPersistentObjectPool.h"
#include "engine/types/TypeDescription.h"
#include "level/world/IElementsDatabase.h"

namespace KorvaneModules::Quarlow {

QuarlowLevelPlayingSystem::QuarlowLevelPlayingSystem(
    Ref<PersistentObjectPooling::IPersistentObjectPoolsCache> persistentObjectPoolsCache,
    Ref<IElementsDatabaseLoader> elementsDatabaseLoader)
{
    const auto factory =
        MakeRef<LevelPlayServicesFactory>(std::move(persistentObjectPoolsCache), std::move(elementsDatabaseLoader));
    // Both members share this one object, so what is registered through the second reaches the
    // factory behind the first.
    levelPlayServicesFactory = factory;
    levelPlayServicesCreatorRegistry = factory;
}

void QuarlowLevelPlayingSystem::Describe(TypeDescription<QuarlowLevelPlayingSystem>& type)
{
    type.Is<SystemComposition::ISystemComposer>()
        .Built<PersistentObjectPooling::IPersistentObjectPoolsCache, IElementsDatabaseLoader>(
            "persistentObjectPoolsCache", "elementsDatabaseLoader")
        .Gives<&QuarlowLevelPlayingSystem::levelPlayServicesFactory>("levelPlayServicesFactory")
        .Gives<&QuarlowLevelPlayingSystem::levelPlayServicesCreatorRegistry>("levelPlayServicesCreatorRegistry");
}

} // namespace KorvaneModules::Quarlow
