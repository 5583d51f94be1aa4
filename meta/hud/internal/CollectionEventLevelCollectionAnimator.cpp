/*
 * Turns each collected special item into an icon that flies from this component's position to the
 * item's entry in the panel. The collector system reports an id, the panel supplies the entry for
 * it, and a pooled icon makes the trip on a runner stepped by Update. The entry counts only when
 * the icon lands.
 */
#include "meta/hud/internal/CollectionEventLevelCollectionAnimator.h"

#include "assets/objects/IPersistentObjectPool.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/TextureImage.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/IWorld.h"
#include "meta/features/collectionevent/CollectionEventElementCollectorSystem.h"
#include "meta/hud/internal/CollectionEventLevelCollectionPanel.h"
#include "meta/hud/internal/HudAnimation.h"
#include "meta/mainflow/RewardAnimationUtility.h"

namespace Client {

void CollectionEventLevelCollectionAnimator::Initialize(
    Quarlow::ILevelPlayServices& levelPlayServices, Quarlow::IPersistentObjectPoolsCache& pools)
{
    auto* const collector = levelPlayServices.World().GetSystem<CollectionEventElementCollectorSystem>();
    // Without the system there is no subscription either, so OnElementCollected never runs and the
    // unset pool is never used.
    if (!collector)
        return;
    pool = Quarlow::GetAnimationPool(pools, "collectionEventCollectionAnimations");
    elementCollected =
        collector->CollectionElementCollected().Subscribe([this](const std::string& id) { OnElementCollected(id); });
}

void CollectionEventLevelCollectionAnimator::OnElementCollected(const std::string& id)
{
    if (!IsAlive())
        return;
    // The entry must exist before the flight, which takes its target position, layer and texture
    // from it. A second item of the same kind flies to the same entry.
    if (!panel->HasIconForId(id))
        panel->AddIconForId(id);
    const Handle<CollectionEvenLevelCollectionPanelEntry> entry = panel->GetIconForId(id);
    const Handle<Engine::TextureImage> icon = pool->GetInstance<Engine::TextureImage>(
        flyingIconPrefab, entry->GetSceneObject().Layer(), &entry->GetTransform());
    // Set for each flight, because a reused icon may still carry the picture of another item.
    icon->SetTexture(entry->Image().texture);

    // The flight takes a copy and switches the icon off, which gives it back to the pool.
    animationRunner.Run(
        RewardAnimationUtility::AnimateReward(GetTransform().Position(), entry->GetTransform().Position(),
            icon->GetSceneObject(), 1, [entry](int) { entry->IncrementAmountCollected(); }),
        /*stepOnce=*/true);
}

void CollectionEventLevelCollectionAnimator::Describe(TypeDescription<CollectionEventLevelCollectionAnimator>& type)
{
    using Self = CollectionEventLevelCollectionAnimator;
    type.Is<Component>().Stored<&Self::panel>("panel").Stored<&Self::flyingIconPrefab>("flyingIconPrefab");
}

} // namespace Client
