#include "meta/mainflow/MainScreen.h"

#include "level/databases/ILevelAssetDatabaseBundleLoader.h"
#include "level/databases/NextLevelProxyGetter.h"
#include "level/databases/QuarlowLevelProxy.h"
#include "level/session/CurrentLevelPlayingContext.h"
#include "level/session/ILevelSessionRunner.h"
#include "level/session/MainRetryLevels.h"
#include "meta/mainflow/internal/MainViewController.h"
#include "meta/mainflow/internal/RewardPlayback.h"
#include "presentation/audio/FlowMusicDefinitions.h"
#include "presentation/audio/GameAudio.h"
#include "presentation/tutorials/views/ITutorials.h"
#include "runtime/configuration/IConfigurationRepository.h"
#include "services/settings/IUserSettings.h"

#include <utility>

namespace Client::MainFlow {

using namespace KorvaneModules::LevelSessionRunner;

namespace {

void UpdatePlayingContext()
{
    if (const Ref<ICurrentLevelPlayingContext> context = LevelPlayingContextService::CurrentContext())
        context->ForceUpdate();
}

} // namespace

MainScreen::MainScreen(const MainScreenServices& services)
    : services(services)
    , mainViewController(MakeRef<MainViewController>(services))
    , playButtonClicked(mainViewController->OnPlayButtonClicked().Subscribe([this] { StartLevel(); }))
    , levelsReplaced(
          services.levelDatabaseLoader->ReceivedNewBundle().Subscribe([this](const auto&) { OnNextLevelChanged(); }))
    , settingsSynced(services.userSettings->SettingsSynced().Subscribe([this] { OnNextLevelChanged(); }))
    , configurationUpdated(services.configuration->ConfigurationUpdated().Subscribe([this] { OnNextLevelChanged(); }))
{
}

MainScreen::~MainScreen() = default;

void MainScreen::Entered()
{
    if (TryToRetryLevel())
        return;
    Quarlow::GameAudio::PlayMusic(KorvaneModules::Audio::MusicAudioAssets().GetFlowMusicDefinitions()->MainFlowMusic);
    UpdatePlayingContext();
    services.presenter->ShowInstantly(mainViewController);
    rewardPlayback = std::make_unique<RewardPlayback>(services, *GetMainView());
}

void MainScreen::Exited()
{
    rewardPlayback = nullptr;
    if (GetMainView())
        services.presenter->HideInstantly(mainViewController);
}

Handle<MainView> MainScreen::GetMainView() const
{
    return mainViewController->GetMainView();
}

void MainScreen::StartLevel()
{
    const Ref<ILevelProxy> level = levelSessionFiber.IsTerminated() ? services.nextLevelProxyGetter->Get() : nullptr;
    services.nextLevelProxyGetter->ClearForcedLevels(); // One was forced for this press, even if that starts nothing.
    if (!level)
        return;
    ShowNextLevel(); // A merge counts before it is announced, and the view before the level looks like the next one.
    levelSessionFiber.Start(LevelSessionFlow(level));
}

bool MainScreen::TryToRetryLevel()
{
    const Ref<ILevelProxy> level = services.retryLevel->BeginSession();
    if (!level)
        return false;
    // The session that failed is still on its way back here, and has to reach its end first.
    if (levelSessionFiber.IsTerminated())
        levelSessionFiber.Start(LevelSessionFlow(level));
    else
        levelToRetry = level;
    return true;
}

Fibers::Routine MainScreen::LevelSessionFlow(Ref<ILevelProxy> level)
{
    for (; level; level = std::exchange(levelToRetry, nullptr)) {
        const Ref<ILevelSessionRunner> runner = services.levelSessionRunnerFactory->Create();
        co_yield runner->Run(level, MakeRef<Fibers::EnumeratorResult<LevelSessionResult>>());
    }
    ShowNextLevel(); // Where the player has backed out, the view is still that from before the session.
}

void MainScreen::OnNextLevelChanged()
{
    // The view before a level keeps the look of that level. What has changed shows at the end of the session.
    if (!levelSessionFiber.IsTerminated() || !GetMainView())
        return;
    ShowNextLevel();
    services.tutorialAutoInvoker->OnConditionsChanged();
}

void MainScreen::ShowNextLevel()
{
    if (!GetMainView())
        return;
    UpdatePlayingContext();
    mainViewController->ShowLevelState(); // The number changes also where the kind of level doesn't.
    GetMainView()->FollowProgress();
}

} // namespace Client::MainFlow
