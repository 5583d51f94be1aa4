#pragma once

#include "engine/scene/Component.h"
#include "meta/features/FeatureNames.h"
#include "meta/features/collectionevent/CollectionEventConfig.h"

namespace Client {

/// One step in the overview's list: its number, its reward, and a mark unless it is the current one.
class CollectionEventOverviewEntry final : public Component {
public:
    Handle<Engine::UiRect> container;
    /// It gets the width of `container` that `numbersContainer` and three of its margins leave.
    Handle<Engine::UiRect> rewardsContainer;
    Handle<Engine::UiRect> numbersContainer;
    Handle<Engine::TextLabel> label;
    Handle<Engine::Image> checkmarkImage;
    Handle<Engine::Image> lockedImage;
    Handle<Engine::TextLabel> indexLabel;
    Handle<Engine::Image> rewardImage;

    void Initialize(const CollectionEventRewardConfig& step, bool isCollected, bool isCurrent, int index);

    void Update() override;

    static void Describe(TypeDescription<CollectionEventOverviewEntry>& type);

private:
    bool isWidthFitted = false;
};

} // namespace Client
