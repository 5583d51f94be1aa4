/*
 * Looks up the Element of a booster's item by id and fills the world pool with copies of the
 * items. Loading comes first: BoosterObjectsSystem fetches the asset list, builds a BoosterObjects
 * on it, prewarms that and only then publishes it in boosterObjects. Lookup and prewarming read
 * the same list, so an id that can be looked up also has its copies in the pool.
 */
#include "level/boosters/BoosterObjects.h"

#include "assets/objects/IPersistentObjectPool.h"
#include "engine/resources/Resources.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "level/boosters/BoosterObjectsAssets.h"
#include "level/world/BaseWorld.h"
#include "level/world/Element.h"

#include <stdexcept>

namespace Client::Quarlow {

using KorvaneModules::PersistentObjectPooling::IPersistentObjectPoolsCache;
using KorvaneModules::Quarlow::BaseWorld;
using KorvaneModules::Quarlow::Element;

namespace {

constexpr int PrewarmAmount = 3;

} // namespace

BoosterObjects::BoosterObjects(
    IPersistentObjectPoolsCache& poolsCache, Ref<IBoosterObjectsAssets> boosterAssets, int prewarmAmount)
    : boosterAssets(std::move(boosterAssets))
    , pool(BaseWorld::GetOrCreateWorldPool(poolsCache))
    , prewarmAmount(prewarmAmount)
{
}

Ref<Element> BoosterObjects::GetPrefab(std::string_view id) const
{
    const Ref<BoosterItem> item = boosterAssets->GetPrefab(id);
    // The result of Find is dereferenced at once, so each listed item must carry an Element on its
    // scene object.
    return PartOf(item, *item->GetSceneObject().Find<Element>());
}

void BoosterObjects::PrewarmObjects()
{
    for (const Ref<BoosterItem>& item : boosterAssets->GetAllPrefabs()) {
        // The amount counts per entry: with 3 and four entries, twelve instances are added. Zero
        // adds none.
        for (int i = 0; i < prewarmAmount; ++i)
            pool->AddInstanceToPool(PartOf(item, item->GetSceneObject()), true);
    }
}

BoosterObjectsSystem::BoosterObjectsSystem(const Ref<IPersistentObjectPoolsCache>& poolsCache)
{
    const auto assets = Engine::Resources::Load<BoosterObjectsAssets>(BoosterObjectsAssets::PATH);
    // Without the list, construction ends here, before any pool is touched.
    if (!assets)
        throw std::runtime_error(std::string("There is no list of booster items at ") + BoosterObjectsAssets::PATH);
    const auto objects = MakeRef<BoosterObjects>(*poolsCache, assets, PrewarmAmount);
    objects->PrewarmObjects();
    boosterObjects = objects;
}

void BoosterObjectsSystem::Describe(TypeDescription<BoosterObjectsSystem>& type)
{
    type.Is<KorvaneModules::SystemComposition::ISystemComposer>()
        .Built<IPersistentObjectPoolsCache>("poolsCache")
        .Gives<&BoosterObjectsSystem::boosterObjects>("boosterObjects");
}

} // namespace Client::Quarlow
