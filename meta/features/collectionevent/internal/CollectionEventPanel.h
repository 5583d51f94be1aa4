#pragma once

#include "fibers/Fiber.h"
#include "meta/features/collectionevent/internal/CollectionEventDisplay.h"
#include "meta/mainflow/IOpensAtLevel.h"

namespace Client {

/// On the root of the main view: the collection event at a glance, or the level that opens it. A tap leads to the
/// overview. While the configuration has no event, `panel` is hidden.
class CollectionEventPanel final : public CollectionEventDisplay, public MainFlow::IOpensAtLevel {
public:
    Handle<MainFlow::MainView> mainView;
    /// Lengths of the bar in a second.
    float sliderSpeed = 0.5f;
    Handle<Engine::TextLabel> lockedLabel;
    Handle<SceneObject> unlockableVisuals;
    Handle<SceneObject> lockedVisuals;
    Handle<Engine::Button> button;
    /// Where rewards fly from.
    Handle<Transform> rewardRoot;

    /// At every showing of the view.
    void Initialize(Ref<ICollectionEventInfo> eventInfo, Ref<Progression::ICollectionEventProgression> eventProgression,
        Ref<KorvaneModules::ViewControllers::IViewControllerFactory> factory,
        Ref<CollectionEventConfig> eventConfiguration, Ref<VisualReminders> reminders);
    void FollowProgress() override;

    Engine::TextureImage& ElementIcon() const { return *elementIcon; }
    Transform& RewardRoot() const { return *rewardRoot; }

    void ShowProgressInstantly(int amount, int rewardIndex, int entryIndex);
    /// The bar glides there if that is upwards, and jumps if not.
    void ShowProgress(int amount, int rewardIndex, int entryIndex);
    bool IsBarAnimating() const;
    void PlayItemArrivedAnimation();

    void Update() override;
    void Destroyed() override;

    static void Describe(TypeDescription<CollectionEventPanel>& type);

private:
    void OpenOrLock();

    Ref<ICollectionEventInfo> info;
    Ref<Progression::ICollectionEventProgression> progression;
    Ref<KorvaneModules::ViewControllers::IViewControllerFactory> viewControllerFactory;
    Ref<CollectionEventConfig> configuration;
    Ref<VisualReminders> visualReminders;
    float targetValue = 0.0f;
    Fibers::Fiber overviewFiber{Fibers::FiberBucket::Manual};
    Fibers::Fiber pulseFiber{Fibers::FiberBucket::Manual};
    Subscription buttonClicked;
};

} // namespace Client
