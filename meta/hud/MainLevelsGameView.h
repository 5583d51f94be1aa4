#pragma once

#include "engine/scene/Component.h"
#include "fibers/Fiber.h"
#include "meta/hud/IMainLevelsGameView.h"
#include "meta/hud/ViewPivotAnimator.h"

#include <memory>
#include <string>
#include <vector>

namespace Engine {
class Texture;
class TimelinePlayer;
class UiRect;
} // namespace Engine

class JoystickController;

namespace KorvaneModules::Quarlow {
class HoleObjectsDatabase;
class IBooster;
} // namespace KorvaneModules::Quarlow

namespace Client {
class CollectionEventLevelCollectionAnimator;
class DirectionBoosterArrowDisplayer;
class LevelPauseViewOpener;
class TimeBoosterCollectionAnimator;
class TutorialAreasOverlay;
class VisualTimer;
} // namespace Client

namespace Client::Quarlow {

namespace Boosters {
class InGameBoosterButton;
}

class CollectionScoreAnimator;
class GoalCollectionAnimator;
class GoalObjectUI;
class GrowthBar;
class HoleMover;
class MainLevelInput;

/// The HUD: goals, clock, growth, pause, boosters and joystick. It follows the level and changes nothing in it: it
/// steers the hole, reports taps on boosters and asks for a pause.
class MainLevelsGameView final : public Component, public IMainLevelsGameView {
public:
    Handle<Engine::Camera> cam;
    /// Played when time is frozen, and backwards when it thaws. Its object is hidden otherwise.
    Handle<Engine::TimelinePlayer> timerFreezeEffect;
    Ref<GoalObjectUI> goalObjectUIPrefab;
    /// Lays the icons out. It shrinks when there are more than fit.
    Handle<Engine::UiRect> goalObjectUIContainer;
    /// Knows what the goals look like.
    Ref<KorvaneModules::Quarlow::HoleObjectsDatabase> visualDatabase;
    /// One whose booster the game doesn't have is hidden.
    std::vector<Handle<Boosters::InGameBoosterButton>> boosterButtons;
    Handle<JoystickController> joystickController;
    Handle<MainLevelInput> mainLevelInput;
    Handle<HoleMover> holeMover;
    Handle<CollectionScoreAnimator> collectionScoreAnimator;
    Handle<GoalCollectionAnimator> goalCollectionAnimator;
    Handle<TimeBoosterCollectionAnimator> timeBoosterCollectionAnimator;
    /// Hidden by `AnimateOut`.
    Handle<SceneObject> animateOutPivot;
    Handle<LevelPauseViewOpener> levelPauseViewOpener;
    Handle<DirectionBoosterArrowDisplayer> directionBoosterArrowDisplayer;
    Handle<TutorialAreasOverlay> tutorialAreasOverlay;
    Handle<VisualTimer> visualTimer;
    Handle<GrowthBar> growthBar;
    Handle<CollectionEventLevelCollectionAnimator> collectionEventLevelCollectionAnimator;
    std::vector<ViewPivotAnimator> animatedPivots;
    /// How things are turned for their icons, in degrees: first the yaw, then the pitch.
    float posePitch = 0.0f;
    float poseYaw = 0.0f;

    Event<const std::string&>& BoosterButtonClicked() override { return boosterButtonClicked; }
    Handle<Engine::Camera> Camera() const override { return cam; }
    IInput& Input() override;
    const IGoalCollectionAnimator& GetGoalCollectionAnimator() const override;
    /// The pictures of the goals, by id. A goal whose element is unknown has none.
    const OrderedMap<std::string, Ref<Engine::Texture>>& CachedGoalIcons() const { return cachedGoalIcons; }

    Fibers::Routine Initialize(const ILevelGoals* goals, const KorvaneModules::Quarlow::ILevelTime* time,
        KorvaneModules::Quarlow::IBoosters* boosters, Ref<WinStreak::IWinStreak> winStreak,
        Ref<KorvaneModules::Quarlow::ILevelPlayServices> levelPlayServices,
        Ref<KorvaneModules::PersistentObjectPooling::IPersistentObjectPoolsCache> persistentObjectPoolsCache,
        Ref<KorvaneModules::InventoryItems::IInventory> inventory, Ref<ILevelPause> levelPause,
        CollectionHoleSizeIncreaser* collectionHoleSizeIncreaser) override;
    Fibers::Routine AnimateIn() override;
    Fibers::Routine AnimateOut() override;
    void DestroyView() override;

    /// What the booster buttons call. A booster that is locked or unknown isn't reported.
    void OnBoosterButtonClicked(const std::string& id);

    void Update() override;

    static void Describe(TypeDescription<MainLevelsGameView>& type);

private:
    void CreateGoalIcons(const ILevelGoals& goals);
    Ref<Engine::Texture> TakeGoalPicture(const std::string& id);
    void InitializeBoosterButtons(const KorvaneModules::Quarlow::IBoosters& boosters,
        const Ref<KorvaneModules::InventoryItems::IInventory>& inventory);
    Handle<Boosters::InGameBoosterButton> FindBoosterButton(const std::string& id) const;
    void OnBoosterStarted(const KorvaneModules::Quarlow::IBooster& booster);
    Fibers::Routine VisualizeFrozenTime(float duration);
    Fibers::Routine WaitForFirstMove() const;

    Ref<KorvaneModules::Quarlow::ILevelPlayServices> services; // what the pieces point into
    OrderedMap<std::string, Handle<GoalObjectUI>> visualGoalsById; // those that are still counting
    OrderedMap<std::string, Ref<Engine::Texture>> cachedGoalIcons;
    Event<const std::string&> boosterButtonClicked;
    OrderedMap<std::string, std::unique_ptr<Fibers::Fiber>> boosterFibers; // by booster, from its first start on
    Subscription boosterStarted;
};

/// Makes the views that lie below "Views/Levels".
class MainLevelViewsFactory final : public IMainLevelViewsFactory {
public:
    Handle<IMainLevelsGameView> CreateGameViewInstance() override;
    Handle<IMainLevelsPreGameView> CreatePreViewInstance() override;
};

} // namespace Client::Quarlow
