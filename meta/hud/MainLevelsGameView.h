#pragma once

#include "engine/scene/Component.h"
#include "meta/hud/IMainLevelsGameView.h"
#include "meta/hud/ViewPivotAnimator.h"

#include <vector>

namespace Engine {
class Button;
} // namespace Engine

namespace KorvaneModules::Quarlow {
class HoleObjectsDatabase;
class IBooster;
class IBoosters;
} // namespace KorvaneModules::Quarlow

namespace Client::Icons {
class InventoryIcons;
}

namespace Client::Quarlow {

class CollectionScoreAnimator;
class DirectionBoosterArrowDisplayer;
class GoalCollectionAnimator;
class GoalObjectUI;
class GrowthBar;
class HoleMover;
class ILevelGoals;
class InGameBoosterButton;
class MainLevelInput;
class VisualTimer;

/// The HUD: goals, clock, growth, pause, boosters and joystick. It follows the level and changes nothing in it: it
/// steers the hole, reports taps on boosters and asks for a pause.
class MainLevelsGameView final : public Component, public IMainLevelsGameView {
public:
    Handle<Engine::Camera> cam;
    Handle<MainLevelInput> mainLevelInput;
    Handle<HoleMover> holeMover;
    /// Knows what the goals look like.
    Ref<KorvaneModules::Quarlow::HoleObjectsDatabase> visualDatabase;
    Ref<Icons::InventoryIcons> inventoryIcons;
    Ref<GoalObjectUI> goalObjectUIPrefab;
    /// The icons stand side by side in its middle, smaller if it is too narrow for them.
    Handle<Engine::UiRect> goalObjectUIContainer;
    Handle<GoalCollectionAnimator> goalCollectionAnimator;
    Handle<CollectionScoreAnimator> collectionScoreAnimator;
    Handle<VisualTimer> visualTimer;
    Handle<SceneObject> timerFreezeEffect;
    Handle<GrowthBar> growthBar;
    Handle<Engine::Button> pauseButton;
    /// One whose booster the game doesn't have is hidden.
    std::vector<Handle<InGameBoosterButton>> boosterButtons;
    Handle<DirectionBoosterArrowDisplayer> directionBoosterArrowDisplayer;
    /// Hidden by `AnimateOut`.
    Handle<SceneObject> animateOutPivot;
    std::vector<ViewPivotAnimator> animatedPivots;

    Event<const std::string&>& BoosterButtonClicked() override { return boosterButtonClicked; }
    Handle<Engine::Camera> Camera() const override { return cam; }
    IInput& Input() override;
    const IGoalCollectionAnimator& GetGoalCollectionAnimator() const override;

    /// Throws for a goal whose element is unknown.
    Fibers::Routine Initialize(Ref<KorvaneModules::Quarlow::ILevelPlayServices> levelPlayServices,
        Ref<KorvaneModules::PersistentObjectPooling::IPersistentObjectPoolsCache> persistentObjectPoolsCache,
        Ref<KorvaneModules::InventoryItems::IInventory> inventory, Ref<ILevelPause> levelPause,
        CollectionHoleSizeIncreaser* collectionHoleSizeIncreaser) override;
    Fibers::Routine AnimateIn() override;
    Fibers::Routine AnimateOut() override;
    void DestroyView() override;

    static void Describe(TypeDescription<MainLevelsGameView>& type);

private:
    OrderedMap<std::string, Handle<GoalObjectUI>> CreateGoalIcons(const ILevelGoals& goals);
    void InitializeBoosters(KorvaneModules::Quarlow::IBoosters& boosters,
        const Ref<KorvaneModules::InventoryItems::IInventory>& inventory, const Ref<ILevelPause>& levelPause);
    void ShowBooster(const KorvaneModules::Quarlow::IBooster& booster, bool isRunning);

    Ref<KorvaneModules::Quarlow::ILevelPlayServices> services; // what the pieces point into
    Event<const std::string&> boosterButtonClicked;
    std::vector<Subscription> subscriptions;
};

/// Makes the views that lie below "Views/Levels".
class MainLevelViewsFactory final : public IMainLevelViewsFactory {
public:
    Handle<IMainLevelsGameView> CreateGameViewInstance() override;
};

} // namespace Client::Quarlow
