#pragma once

#include "fibers/Fiber.h"
#include "meta/mainflow/MainScreenFactory.h"
#include "presentation/screens/IScreen.h"

#include <memory>

namespace KorvaneModules::LevelAbstractions {
class ILevelProxy;
}

namespace Client::MainFlow {

class MainView;
class MainViewController;
class RewardPlayback;

/// Stands between level sessions and runs them: they go on, on its fiber, while other screens are current. Whoever
/// makes it holds it for the rest of the run.
class MainScreen final : public ::ScreenManagement::IScreen {
public:
    explicit MainScreen(const MainScreenServices& services);
    ~MainScreen() override;

    /// With a wish to try a level again it starts that level instead of showing anything.
    void Entered() override;
    void Exited() override;

    /// None while it isn't shown.
    Handle<MainView> GetMainView() const;
    /// What the play button does; nothing while a session is under way.
    void StartLevel();

private:
    using ILevelProxy = KorvaneModules::LevelAbstractions::ILevelProxy;

    bool TryToRetryLevel();
    /// Plays the level, and again as often as the player wants to retry it.
    Fibers::Routine LevelSessionFlow(Ref<ILevelProxy> level);
    /// By a merge with the cloud, new levels, or a configuration, which also switches features on and off.
    void OnNextLevelChanged();
    /// If the view is there, it takes on the number and the look of the level that comes next by now, and opens what is
    /// open at that level.
    void ShowNextLevel();

    MainScreenServices services;
    Ref<MainViewController> mainViewController;
    std::unique_ptr<RewardPlayback> rewardPlayback; // while the view is shown
    Ref<ILevelProxy> levelToRetry; // when the session that failed has ended

    Fibers::Fiber levelSessionFiber;
    Subscription playButtonClicked;
    Subscription levelsReplaced;
    Subscription settingsSynced;
    Subscription configurationUpdated;
};

} // namespace Client::MainFlow
