/*
 * Declares a composer that takes the pools cache and the elements loader and gives out the level's
 * services factory under two interfaces.
 */
#pragma once

#include "composition/ISystemComposer.h"
#include "level/world/LevelPlayServicesFactory.h"

namespace KorvaneModules::Quarlow {

class QuarlowLevelPlayingSystem final : public SystemComposition::ISystemComposer {
public:
    QuarlowLevelPlayingSystem(Ref<PersistentObjectPooling::IPersistentObjectPoolsCache> persistentObjectPoolsCache,
        Ref<IElementsDatabaseLoader> elementsDatabaseLoader);

    // Set in the constructor, together with the registry below, which refers to the same object.
    Ref<ILevelPlayServicesFactory> levelPlayServicesFactory;
    Ref<ILevelPlayServicesCreatorRegistry> levelPlayServicesCreatorRegistry;

    static void Describe(TypeDescription<QuarlowLevelPlayingSystem>& type);
};

} // namespace KorvaneModules::Quarlow
