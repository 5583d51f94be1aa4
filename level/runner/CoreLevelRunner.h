#pragma once

#include "fibers/Fiber.h"
#include "foundation/EngineNames.h"

#include <string>

namespace KorvaneModules::PersistentObjectPooling {
class IPersistentObjectPoolsCache;
}

namespace KorvaneModules::Quarlow {
class ILevelPlayServices;
class ILevelPlayServicesFactory;
class QuarlowLevel;
} // namespace KorvaneModules::Quarlow

namespace Client::Quarlow {

class HoleSizeProgression;
class IMainLevelsGameView;
class IMainLevelViewsFactory;
class SizeBasedScoreSettings;

enum class CoreLevelRunnerState {
    Undefined = 0, // being played
    Won = 1,
    OutOfTime = 2,
    Killed = 3,
    Quit = 4,
};

/// Plays one level at a time, from its building to an end. Knows nothing of lives, rewards and screens. In this order:
/// `SetUpLevel`, `StartPlayingLevel`, `Run` once or more, `StopPlayingLevel`, `TearDownLevel`. Has to outlive its
/// routines.
class CoreLevelRunner final {
public:
    CoreLevelRunner(Ref<KorvaneModules::Quarlow::ILevelPlayServicesFactory> levelPlayServicesFactory,
        Ref<IMainLevelViewsFactory> mainLevelViewsFactory, Ref<SizeBasedScoreSettings> sizeBasedScoreSettings);

    Fibers::Routine SetUpLevel(
        Ref<KorvaneModules::Quarlow::QuarlowLevel> level, std::string flowContext, bool hasPermanentSizeBooster);
    /// Lets the player in.
    void StartPlayingLevel();
    /// Until there is an end. To go on after one, run again as a continue: the world goes on where it was.
    Fibers::Routine Run(bool runAsContinue);
    /// Seconds for the clock.
    void Continue(int resultAddedTime);
    void StopPlayingLevel();
    void TearDownLevel();

    /// The first end that came; later ones don't change it until the next run.
    CoreLevelRunnerState State() const { return state; }
    /// None unless a level is set up.
    const Ref<KorvaneModules::Quarlow::ILevelPlayServices>& LevelPlayServices() const { return levelPlayServices; }
    IMainLevelsGameView& GameView() const { return *gameView; }

private:
    void AddSystemsAndBuildWorld(const Ref<KorvaneModules::Quarlow::QuarlowLevel>& level);
    /// One frame of play.
    void StepLevel();
    void End(CoreLevelRunnerState end);

    bool HasStartZoom() const;
    void SetupCameraZoom(bool hasPermanentSizeBooster);
    Fibers::Routine CameraZoomOut();

    Ref<KorvaneModules::Quarlow::ILevelPlayServicesFactory> levelPlayServicesFactory;
    Ref<IMainLevelViewsFactory> mainLevelViewsFactory;
    Ref<SizeBasedScoreSettings> sizeBasedScoreSettings;

    CoreLevelRunnerState state = CoreLevelRunnerState::Undefined;
    Ref<KorvaneModules::Quarlow::ILevelPlayServices> levelPlayServices;
    HoleSizeProgression* holeSizeProgression = nullptr; // that of the services
    Handle<IMainLevelsGameView> gameView;
    float startSize = 0.0f; // distance of the camera after the start zoom
    Subscription loseLevelObjectCollected;
    Fibers::Fiber zoomFiber{Fibers::FiberBucket::Manual}; // only play itself advances it
};

} // namespace Client::Quarlow
