/*
 * Reacts to each collected element that has a BoosterItem by starting the booster named there and
 * then releasing the object; other elements are left alone.
 */
#include "level/collection/BoosterCollectionHandlingSystem.h"

#include "assets/objects/IPersistentObjectPool.h"
#include "level/boosters/BoosterItem.h"
#include "level/boosters/IBoosters.h"
#include "level/world/Element.h"
#include "level/world/IWorld.h"

namespace Client {

BoosterCollectionHandlingSystem::BoosterCollectionHandlingSystem(
    const Ref<KorvaneModules::Quarlow::ILevelPlayServices>& services, KorvaneModules::Quarlow::IWorld& world)
{
    // The services own the world, which owns this.
    elementCollected = world.ElementCollected().Subscribe(
        [weak = Engine::WeakRef(services), &world](KorvaneModules::Quarlow::Element& element) {
            const Handle<Quarlow::BoosterItem> item = element.TryGetElementComponent<Quarlow::BoosterItem>();
            if (!item)
                return;
            // Held only during this call; a stored strong reference would close the circle of
            // ownership.
            const Ref<KorvaneModules::Quarlow::ILevelPlayServices> services = weak.Lock();
            // The result isn't looked at: the item is used up even if its booster can't run, for
            // instance because a run of it still goes on.
            services->Boosters().TryRunBooster(item->Id(), services);
            // Last, because the id above is read from the object that is released here.
            world.WorldPool().Release(element.GetSceneObject());
        });
}

} // namespace Client
