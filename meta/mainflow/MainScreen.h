#pragma once

#include "fibers/Fiber.h"
#include "meta/mainflow/MainScreenFactory.h"
#include "presentation/screens/IScreen.h"

namespace Client::MainFlow {

class MainView;
class MainViewController;

/// Stands between level sessions and runs them: they go on, on its fiber, while other screens are current. Whoever
/// makes it holds it for the rest of the run.
class MainScreen final : public ::ScreenManagement::IScreen {
public:
    explicit MainScreen(const MainScreenServices& services);

    /// With a wish to try a level again it starts that level instead of showing anything.
    void Entered() override;
    void Exited() override;

    /// None while it isn't shown.
    Handle<MainView> GetMainView() const;
    /// What the play button does; nothing while a session is under way.
    void StartLevel();

private:
    bool TryToRetryLevel();
    Fibers::Routine AskForLifeAndPlay();
    Fibers::Routine LevelSessionFlow();
    /// Takes the coins that were won since the last visit out of the queue, and counts them up once the view is
    /// uncovered.
    void ClaimRewards();

    MainScreenServices services;
    Ref<MainViewController> mainViewController;
    bool retryFollows = false;

    Fibers::Fiber levelSessionFiber;
    Fibers::Fiber visualRemindersFiber;
    Subscription playButtonClicked;
    Subscription screenChanged;
};

} // namespace Client::MainFlow
