#pragma once

#include "fibers/Fiber.h"
#include "foundation/EngineNames.h"
#include "meta/levelflow/LevelPausedViewController.h"

#include <memory>
#include <string>

namespace Korvane {
class IUserSettings;
}
namespace KorvaneModules {
namespace CameraStacking {
class ICameraStack;
}
namespace InventoryItems {
class IInventory;
}
namespace PersistentObjectPooling {
class IPersistentObjectPoolsCache;
}
namespace Quarlow {
class IBoosters;
class ILevelPlayServices;
class ILevelPlayServicesFactory;
class ILevelTime;
class QuarlowLevel;
} // namespace Quarlow
namespace ViewControllers {
class IViewControllerFactory;
}
} // namespace KorvaneModules

namespace Client {
class ICollectionEventInfo;
class ILevelPause;
class InGameTutorialRunner;
namespace WinStreak {
class IWinStreak;
}
} // namespace Client

namespace Client::Quarlow {

class BoosterObjectPlacement;
class HoleSizeProgression;
class IBoosterObjects;
class IBoosterRunner;
class ILevelGoals;
class IMainLevelsGameView;
class IMainLevelViewsFactory;
class MainLevelsCameraLayer;
class SizeBasedScoreSettings;

enum class CoreLevelRunnerState {
    Undefined = 0, // being played
    Won = 1,
    OutOfTime = 2,
    Killed = 3,
    Quit = 4,
};

/// What every level needs of the rest of the game.
struct CoreLevelCollaborators {
    Ref<KorvaneModules::Quarlow::ILevelPlayServicesFactory> levelPlayServicesFactory;
    Ref<KorvaneModules::CameraStacking::ICameraStack> cameraStack;
    Ref<KorvaneModules::Quarlow::IBoosters> boosters;
    Ref<WinStreak::IWinStreak> winStreak;
    Ref<IMainLevelViewsFactory> mainLevelViewsFactory;
    Ref<KorvaneModules::PersistentObjectPooling::IPersistentObjectPoolsCache> persistentObjectPoolsCache;
    Ref<ILevelPause> levelPause;
    Ref<KorvaneModules::ViewControllers::IViewControllerFactory> viewControllerFactory;
    Ref<IBoosterObjects> boosterObjects;
    Ref<KorvaneModules::InventoryItems::IInventory> inventory;
    Ref<ICollectionEventInfo> collectionEventInfo;
    Ref<Korvane::IUserSettings> userSettings;
};

/// Plays one level at a time, from its building to an end. Knows nothing of lives, rewards and screens. In this order:
/// `SetUpLevel`, `StartPlayingLevel`, `Run` once or more, `StopPlayingLevel`, `TearDownLevel`. Has to outlive its
/// routines.
class CoreLevelRunner final {
public:
    CoreLevelRunner(const CoreLevelCollaborators& collaborators, Ref<SizeBasedScoreSettings> sizeBasedScoreSettings,
        Ref<IBoosterRunner> boosterRunner);
    /// Tears down the level that a terminated session has left standing.
    ~CoreLevelRunner();

    /// Leaves the input blocked: allowing it is up to the caller.
    Fibers::Routine SetUpLevel(
        Ref<KorvaneModules::Quarlow::QuarlowLevel> level, std::string flowContext, bool hasPermanentSizeBooster);
    /// From here on the booster buttons count.
    void StartPlayingLevel();
    /// What the pause view tells the player.
    void SetQuitOutcome(ViewControllers::QuitOutcome outcome) { quitOutcome = outcome; }
    /// Until there is an end. To go on after one, run again as a continue: the world goes on where it was.
    Fibers::Routine Run(bool runAsContinue);
    /// The player has paid to go on: adds seconds to the clock, and takes away the bombs that have fallen in since the
    /// end, which would bring the next one at once.
    void Continue(int resultAddedTime);
    void StopPlayingLevel();
    void TearDownLevel();

    /// The first end that came; later ones don't change it until the next run.
    CoreLevelRunnerState State() const { return state; }
    /// None unless a level is set up. What follows is there only as long as this is.
    const Ref<KorvaneModules::Quarlow::ILevelPlayServices>& LevelPlayServices() const { return levelPlayServices; }
    KorvaneModules::Quarlow::ILevelTime& LevelTimer() const;
    IMainLevelsGameView& GameView() const { return *gameView; }
    ILevelGoals& LevelGoals() const;
    HoleSizeProgression& GetHoleSizeProgression() const;
    InGameTutorialRunner& GetInGameTutorialRunner() const;
    BoosterObjectPlacement& GetBoosterObjectPlacement() const;
    /// Whether a developer has ended the level from the pause view, which offers no such thing.
    static bool FoundKorvaneCheatState(const ViewControllers::LevelPausedViewController&) { return false; }

private:
    struct LevelParts;

    void AddSystemsAndBuildWorld(const Ref<KorvaneModules::Quarlow::QuarlowLevel>& level);
    bool IsCollectionEventAllowed(const std::string& flowContext) const;
    void AddCollectionEventSystems();
    void RegisterTutorialSteps();
    void AddSoundsAndEffects();

    void AbandonLevel();

    /// One frame of play.
    void StepLevel();
    void End(CoreLevelRunnerState end);
    Fibers::Routine ShowPause();

    void OnBoosterButtonClicked(const std::string& id);
    void UncoverAfterOffer();

    bool HasStartZoom() const;
    void SetupCameraZoom(bool hasPermanentSizeBooster);
    Fibers::Routine CameraZoomOut();

    const CoreLevelCollaborators game;
    const Ref<SizeBasedScoreSettings> sizeBasedScoreSettings;
    const Ref<IBoosterRunner> boosterRunner;

    CoreLevelRunnerState state = CoreLevelRunnerState::Undefined;
    ViewControllers::QuitOutcome quitOutcome = ViewControllers::QuitOutcome::CostsLife;
    Ref<KorvaneModules::Quarlow::ILevelPlayServices> levelPlayServices;
    Handle<IMainLevelsGameView> gameView;
    Ref<MainLevelsCameraLayer> cameraLayer;
    std::unique_ptr<LevelParts> parts;
    bool areSystemsStarted = false;
    float startSize = 0.0f; // distance of the camera after the start zoom
    Subscription boosterButtonClicked;
    Fibers::Fiber zoomFiber{Fibers::FiberBucket::Manual}; // only play itself advances it
    Fibers::Fiber boosterFiber; // one press at a time
};

} // namespace Client::Quarlow
