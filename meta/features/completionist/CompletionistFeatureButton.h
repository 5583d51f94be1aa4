#pragma once

#include "engine/scene/Component.h"
#include "fibers/Fiber.h"
#include "meta/features/FeatureNames.h"
#include "meta/mainflow/IOpensAtLevel.h"

namespace Client {

/// The way to the completionist, on the root of the main view. What it has opened goes with that view.
class CompletionistFeatureButton final : public Component, public MainFlow::IOpensAtLevel {
public:
    Handle<SceneObject> lockedPivot;
    Handle<SceneObject> unlockedPivot;
    Handle<Engine::TextLabel> unlockLevelLabel;
    Handle<MainFlow::MainView> mainView;

    void Initialize(Ref<ICompletionist> feature, Ref<KorvaneModules::ViewControllers::IViewControllerFactory> factory);
    void FollowProgress() override;
    void OnGoToFeatureButtonClicked();

    void Update() override { fiber.Step(); }
    void Destroyed() override { fiber.Terminate(); }

    static void Describe(TypeDescription<CompletionistFeatureButton>& type);

private:
    Fibers::Routine GoToFeature();

    Ref<ICompletionist> completionist;
    Ref<KorvaneModules::ViewControllers::IViewControllerFactory> viewControllerFactory;
    bool isFeatureUnlocked = false;
    Fibers::Fiber fiber{Fibers::FiberBucket::Manual};
};

} // namespace Client
