/*
 * Leads the player from the finished loading to the main screen: consent first, then some levels
 * in a row for a first-time player, then the screen itself. All of this is one routine, and each
 * co_yield holds it until that step is over. The watch for failed saving runs beside it as a
 * background task. GiveStartingStock and PlayNextLevel know nothing of this order, so GuestBoot
 * can use them in a loop of its own.
 */
#include "assets/loading/IBackgroundTaskRunner.h"
#include "assets/localization/L.h"
#include "boot/Boot_DI.h"
#include "composition/IDIInstanceLocator.h"
#include "economy/inventory/IInventory.h"
#include "economy/items/Items.h"
#include "engine/storage/Preferences.h"
#include "level/databases/NextLevelProxyGetter.h"
#include "level/databases/QuarlowLevelProxy.h"
#include "level/runner/LevelTypeCompletedResolver.h"
#include "level/session/ILevelSessionRunner.h"
#include "level/session/MainRetryLevels.h"
#include "meta/mainflow/IFirstTimePlayingProvider.h"
#include "meta/mainflow/MainScreen.h"
#include "meta/mainflow/StartingLives.h"
#include "meta/mainflow/VisualReminders.h"
#include "presentation/screens/IPlayerConsent.h"
#include "presentation/screens/PlatformAlertView.h"
#include "presentation/screens/Screens.h"

#include <stdexcept>

using namespace Client;
using namespace KorvaneModules::LevelSessionRunner;
using Client::FirstTimePlaying::IFirstTimePlayingProvider;
using Client::FirstTimePlaying::StartingLives;

namespace {

constexpr int StartingCoins = 2000;

/// Whoever plays on with a full device loses all of it, and sees nothing of that until the next start.
Fibers::Routine WarnWhenProgressIsNotSaved()
{
    // Looks once in each frame. The routine ends with the alert, so the player is warned once per
    // start, however many writes fail later.
    while (!Engine::Preferences::HasLastWriteFailed())
        co_yield Fibers::NextFrame;
    co_yield PlatformAlertView::Show(L::Get("Your progress isn't saved"),
        L::Get("Your device seems to be full. Make some room, or all that you earn from now on will be lost."),
        L::Get("OK"));
}

} // namespace

Fibers::Routine Boot_DI::StartGame(Ref<IDIInstanceLocator> locator)
{
    // Background tasks rest during a level, where an alert would cost the player time.
    locator->Get<KorvaneModules::SystemContentLoader::IBackgroundTaskRunner>()->AddTask(
        "UnsavedProgress", WarnWhenProgressIsNotSaved());
    co_yield locator->Get<KorvaneModules::PlayerConsent::IPlayerConsentsPresenter>()->Show();

    const auto firstTimeProvider = locator->Get<IFirstTimePlayingProvider>();
    // ClearReminders is called on the class, hence the cast. The check comes before any level, so
    // a wrong binding shows at once and not after the first session.
    const auto visualReminders = Engine::Cast<VisualReminders>(locator->Get<IVisualReminders>());
    if (!visualReminders)
        throw std::runtime_error("VisualReminders not found in DI");

    if (firstTimeProvider->IsFirstTimePlaying()) {
        // Coins depend on the level number too: a player who left during the first levels and
        // returns at level 2 gets full lives, but no coins even with none left.
        GiveStartingStock(*locator, firstTimeProvider->GetCurrentLevelNumber() == 1);
        // The limit is asked for again in each round. If it stays at 3, up to three sessions run,
        // fewer when the first-time phase ends before that.
        for (int session = 0; session < firstTimeProvider->AmountOfLevelsBeforeReachingMainMap(); ++session) {
            co_yield PlayNextLevel(locator);
            if (!firstTimeProvider->IsFirstTimePlaying())
                break; // The coins of this last level fly in on the main screen.
            // Between two levels no main screen shows the reminder, so it is dropped here. The
            // break above comes first on purpose, as the last one must survive.
            visualReminders->ClearReminders<Quarlow::LevelCompletedVisualReminder>();
        }
    }

    mainScreen = locator->Get<MainFlow::MainScreenFactory>()->Create();
    co_yield locator->Get<::ScreenManagement::Screens>()->ChangeWithTransition(mainScreen);
}

void Boot_DI::GiveStartingStock(IDIInstanceLocator& locator, bool withCoins)
{
    const auto inventory = locator.Get<KorvaneModules::InventoryItems::IInventory>();
    StartingLives::FillUp(*inventory);
    // With no coins the player gets 2000, with a single coin nothing. That lets GuestBoot call
    // this before each level without the coins piling up.
    if (withCoins && inventory->GetAmount(Quarlow::Items::COINS) <= 0)
        inventory->Add(Quarlow::Items::COINS, StartingCoins, StartingLives::REASON);
}

Fibers::Routine Boot_DI::PlayNextLevel(Ref<IDIInstanceLocator> locator)
{
    // A level that waits to be played again goes first. The next one is looked up only when
    // BeginSession gives none.
    Ref<KorvaneModules::LevelAbstractions::ILevelProxy> level = retryLevel->BeginSession();
    if (!level)
        level = locator->Get<Quarlow::INextLevelProxyGetter>()->Get();
    const Ref<ILevelSessionRunner> session = locator->Get<ILevelSessionRunnerFactory>()->Create();
    // Run wants somewhere to put its result, but nobody reads it here, so callers go on alike
    // after a win or a loss. The session is held by this routine until Run is done.
    co_yield session->Run(level, MakeRef<Fibers::EnumeratorResult<LevelSessionResult>>());
}
