#pragma once

#include "engine/scene/Component.h"
#include "fibers/FiberRunner.h"
#include "meta/hud/internal/HudNames.h"

#include <string>

namespace Client {

class CollectionEventLevelCollectionPanel;

/// Lets a picture of each swallowed special item fly from its own place to the panel, which counts it when it lands.
class CollectionEventLevelCollectionAnimator final : public Component {
public:
    Handle<CollectionEventLevelCollectionPanel> panel;
    /// With a `TextureImage`.
    Ref<SceneObject> flyingIconPrefab;

    /// In a level that is no part of the collection event it stays idle.
    void Initialize(Quarlow::ILevelPlayServices& levelPlayServices, Quarlow::IPersistentObjectPoolsCache& pools);

    void Update() override { animationRunner.Step(); }

    static void Describe(TypeDescription<CollectionEventLevelCollectionAnimator>& type);

private:
    void OnElementCollected(const std::string& id);

    Ref<Quarlow::IPersistentObjectPool> pool;
    FiberRunner animationRunner{Fibers::FiberBucket::Manual};
    Subscription elementCollected;
};

} // namespace Client
