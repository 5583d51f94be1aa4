#pragma once

#include "composition/ISystemComposer.h"
#include "level/boosters/IBoosterObjects.h"

namespace KorvaneModules::PersistentObjectPooling {
class IPersistentObjectPool;
class IPersistentObjectPoolsCache;
} // namespace KorvaneModules::PersistentObjectPooling

namespace Client::Quarlow {

class IBoosterObjectsAssets;

/// Lives for the whole run. The copies of its templates lie in the pool of the levels' worlds.
class BoosterObjects final : public IBoosterObjects {
public:
    BoosterObjects(KorvaneModules::PersistentObjectPooling::IPersistentObjectPoolsCache& poolsCache,
        Ref<IBoosterObjectsAssets> boosterAssets, int prewarmAmount);

    Ref<KorvaneModules::Quarlow::Element> GetPrefab(std::string_view id) const override;
    /// Makes that many copies of each item now, so that none is made while a level starts.
    void PrewarmObjects();

private:
    Ref<IBoosterObjectsAssets> boosterAssets;
    Ref<KorvaneModules::PersistentObjectPooling::IPersistentObjectPool> pool;
    int prewarmAmount;
};

class BoosterObjectsSystem final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    explicit BoosterObjectsSystem(
        const Ref<KorvaneModules::PersistentObjectPooling::IPersistentObjectPoolsCache>& poolsCache);

    Ref<IBoosterObjects> boosterObjects;

    static void Describe(TypeDescription<BoosterObjectsSystem>& type);
};

} // namespace Client::Quarlow
