#pragma once

#include "engine/scene/Component.h"
#include "meta/hud/IMainLevelsGameView.h"

#include <string>

namespace Engine {
class Image;
class TextLabel;
} // namespace Engine

namespace KorvaneModules::Quarlow {
class HoleObjectsDatabase;
}

namespace Client::Quarlow {

class HoleMover;
class MainLevelInput;

/// The goals with what is left of them, the clock, and the way to the hole's next size.
class MainLevelsGameView final : public Component, public IMainLevelsGameView, public IGoalCollectionAnimator {
public:
    Handle<Engine::Camera> cam;
    Handle<MainLevelInput> mainLevelInput;
    Handle<HoleMover> holeMover;
    /// Knows what the goals look like.
    Ref<KorvaneModules::Quarlow::HoleObjectsDatabase> visualDatabase;
    /// Of one goal: "Icon" and "Label" lie directly below it.
    Ref<SceneObject> goalObjectUIPrefab;
    Handle<Transform> goalObjectUIContainer;
    Handle<Engine::TextLabel> clock;
    Handle<Engine::Image> growth;
    Handle<Engine::TextLabel> sizeLevel;

    Handle<Engine::Camera> Camera() const override { return cam; }
    IInput& Input() override;
    /// Throws for a goal whose element is unknown.
    Fibers::Routine Initialize(Ref<KorvaneModules::Quarlow::ILevelPlayServices> levelPlayServices,
        Ref<KorvaneModules::PersistentObjectPooling::IPersistentObjectPoolsCache> persistentObjectPoolsCache,
        Ref<KorvaneModules::InventoryItems::IInventory> inventory, Ref<ILevelPause> levelPause,
        CollectionHoleSizeIncreaser* collectionHoleSizeIncreaser) override;
    Event<const std::string&>& BoosterButtonClicked() override { return boosterButtonClicked; }
    const IGoalCollectionAnimator& GetGoalCollectionAnimator() const override { return *this; }
    bool IsAnimating() const override { return false; }
    Fibers::Routine AnimateIn() override { co_return; }
    Fibers::Routine AnimateOut() override { co_return; }
    void DestroyView() override;

    void Update() override;

    static void Describe(TypeDescription<MainLevelsGameView>& type);

private:
    void CreateGoalIcons();
    void ShowGoals();

    Ref<KorvaneModules::Quarlow::ILevelPlayServices> services;
    OrderedMap<std::string, Handle<SceneObject>> goalIcons; // by element
    Event<const std::string&> boosterButtonClicked;
    int secondsShown = -1;
    Subscription goalCollected;
};

/// Makes the views that lie below "Views/Levels".
class MainLevelViewsFactory final : public IMainLevelViewsFactory {
public:
    Handle<IMainLevelsGameView> CreateGameViewInstance() override;
};

} // namespace Client::Quarlow
