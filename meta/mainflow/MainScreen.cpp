#include "meta/mainflow/MainScreen.h"

#include "economy/inventory/IInventory.h"
#include "economy/items/Items.h"
#include "level/databases/NextLevelProxyGetter.h"
#include "level/databases/QuarlowLevelProxy.h"
#include "level/runner/LevelTypeCompletedResolver.h"
#include "level/session/ILevelSessionRunner.h"
#include "level/session/MainRetryLevels.h"
#include "meta/levelflow/RefillLivesViewController.h"
#include "meta/mainflow/VisualReminders.h"
#include "meta/mainflow/internal/MainViewController.h"
#include "presentation/audio/FlowMusicDefinitions.h"
#include "presentation/audio/GameAudio.h"
#include "presentation/screens/Screens.h"

#include <utility>

namespace Client::MainFlow {

using namespace KorvaneModules::LevelSessionRunner;
using Fibers::Routine;
using Quarlow::Items;

MainScreen::MainScreen(const MainScreenServices& services)
    : services(services)
    , mainViewController(MakeRef<MainViewController>(services))
    , playButtonClicked(mainViewController->OnPlayButtonClicked().Subscribe([this] { StartLevel(); }))
{
}

void MainScreen::Entered()
{
    if (TryToRetryLevel())
        return;
    Quarlow::GameAudio::PlayMusic(KorvaneModules::Audio::MusicAudioAssets().GetFlowMusicDefinitions()->MainFlowMusic);
    services.presenter->ShowInstantly(mainViewController);
    ClaimRewards();
}

void MainScreen::Exited()
{
    screenChanged.Cancel();
    visualRemindersFiber.Terminate();
    if (GetMainView())
        services.presenter->HideInstantly(mainViewController);
}

Handle<MainView> MainScreen::GetMainView() const
{
    return mainViewController->GetMainView();
}

void MainScreen::StartLevel()
{
    if (levelSessionFiber.IsTerminated())
        levelSessionFiber.Start(AskForLifeAndPlay());
}

bool MainScreen::TryToRetryLevel()
{
    if (!services.retryLevel->BeginSession())
        return false;
    // The session that failed is still on its way back here, and has to reach its end first.
    if (levelSessionFiber.IsTerminated())
        levelSessionFiber.Start(LevelSessionFlow());
    else
        retryFollows = true;
    return true;
}

Routine MainScreen::AskForLifeAndPlay()
{
    if (!services.inventory->IsEligibleForUse(Items::LIVES)) {
        const auto refill =
            services.viewControllerFactory->CreateViewController<Client::ViewControllers::RefillLivesViewController>();
        refill->SetPurchaseSource("TryLevel");
        co_yield refill->ShowUntilResolved();
        if (!refill->ResultedInHasLives())
            co_return;
    }
    co_yield LevelSessionFlow();
}

Routine MainScreen::LevelSessionFlow()
{
    do {
        const Ref<ILevelSessionRunner> runner = services.levelSessionRunnerFactory->Create();
        co_yield runner->Run(
            services.nextLevelProxyGetter->Get(), MakeRef<Fibers::EnumeratorResult<LevelSessionResult>>());
    } while (std::exchange(retryFollows, false));

    if (services.nextLevelProxyGetter->HasForcedLevel()) {
        services.nextLevelProxyGetter->ClearForcedLevels();
        mainViewController->ShowLevelState();
    }
}

void MainScreen::ClaimRewards()
{
    const int coins = Quarlow::LevelCompletedVisualReminder::QueuedCoins(*services.visualReminders);
    services.visualReminders->ClearReminders<Quarlow::LevelCompletedVisualReminder>();
    if (coins <= 0)
        return;

    GetMainView()->HoldBackCoins(coins);
    screenChanged = services.screens->Changed().Subscribe([this](const auto&) {
        screenChanged.Cancel();
        visualRemindersFiber.Start(GetMainView()->CountUpCoins());
    });
}

} // namespace Client::MainFlow
