/*
 * Declares how the services of a level come about: creators register through one interface,
 * callers ask for services through another, and one class implements both over the same set of
 * creators. The creator that accepts a level builds its services from the level, the flow context
 * and the two dependencies that the factory holds.
 */
#pragma once

#include "foundation/EngineNames.h"
#include "level/world/ILevelPlayServices.h"

#include <string>

namespace KorvaneModules::PersistentObjectPooling {
class IPersistentObjectPoolsCache;
}

namespace KorvaneModules::Quarlow {

class IElementsDatabaseLoader;
class QuarlowLevel;

/// Makes the services of one level. The game registers its own, so that the core of levels doesn't depend on it.
class ILevelPlayServicesCreator {
public:
    virtual ~ILevelPlayServicesCreator() = default;

    virtual Event<const Ref<ILevelPlayServices>&>& LevelPlayServicesCreated() = 0;
    // The factory asks this first and calls `Create` only on a creator that answered true.
    virtual bool CanCreate(const Ref<QuarlowLevel>& level) = 0;
    virtual Ref<ILevelPlayServices> Create(const Ref<QuarlowLevel>& level, const std::string& flowContext,
        const Ref<PersistentObjectPooling::IPersistentObjectPoolsCache>& poolsCache,
        const Ref<IElementsDatabaseLoader>& elementsDatabaseLoader) = 0;
};

// The registering side alone, for code that adds creators but makes no levels.
class ILevelPlayServicesCreatorRegistry {
public:
    virtual ~ILevelPlayServicesCreatorRegistry() = default;
    virtual void Register(Ref<ILevelPlayServicesCreator> creator) = 0;
};

class ILevelPlayServicesFactory {
public:
    virtual ~ILevelPlayServicesFactory() = default;
    /// By the first registered creator that can. Throws when none can.
    virtual Ref<ILevelPlayServices> Create(const Ref<QuarlowLevel>& level, const std::string& flowContext) = 0;
};

class LevelPlayServicesFactory final : public ILevelPlayServicesFactory, public ILevelPlayServicesCreatorRegistry {
public:
    LevelPlayServicesFactory(Ref<PersistentObjectPooling::IPersistentObjectPoolsCache> poolsCache,
        Ref<IElementsDatabaseLoader> objectsDatabaseLoader);

    void Register(Ref<ILevelPlayServicesCreator> creator) override;
    Ref<ILevelPlayServices> Create(const Ref<QuarlowLevel>& level, const std::string& flowContext) override;

private:
    // A set, so a creator registered twice is still asked once.
    OrderedSet<Ref<ILevelPlayServicesCreator>> creators;
    // Passed to whichever creator is chosen, so all levels from this factory are offered the same
    // cache.
    Ref<PersistentObjectPooling::IPersistentObjectPoolsCache> poolsCache;
    Ref<IElementsDatabaseLoader> objectsDatabaseLoader;
};

} // namespace KorvaneModules::Quarlow
