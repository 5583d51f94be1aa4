/*
 * Passes three signals on to the progression: the end of an attempt, a change of screen and a
 * merge of settings. Each handler can turn the event on through TryActivate, which starts the
 * progression only if it has no place yet. Swallowed items are counted at the end of an attempt
 * alone.
 */
#include "meta/features/collectionevent/internal/CollectionEventStateUpdater.h"

#include "level/runner/MainLevelsAttemptCustomSessionData.h"
#include "level/session/ILevelSessionEvents.h"
#include "meta/mainflow/MainScreen.h"
#include "services/settings/IUserSettings.h"

#include <algorithm>

namespace Client {

using KorvaneModules::LevelAbstractions::ILevelSessionData;
using KorvaneModules::LevelSessionRunner::LevelSessionResult;

namespace {

/// Only a win keeps what was swallowed.
int CountKept(const ILevelSessionData& session, const std::string& elementId)
{
    const auto attempt = session.GetCustomData<Quarlow::MainLevelsAttemptCustomSessionData>();
    // A session without this data counts as 0, just like a loss.
    if (!attempt || attempt->Result != LevelSessionResult::Won)
        return 0;
    return static_cast<int>(std::ranges::count(attempt->EatenElementIds, elementId));
}

} // namespace

// The subscriptions are declared after the other members, so their handlers find those ready, and
// they are destroyed before them.
CollectionEventStateUpdater::CollectionEventStateUpdater(
    KorvaneModules::LevelAbstractions::ILevelSessionEvents& levelSessionEvents,
    Ref<Progression::CollectionEventProgression> progression, Ref<ICollectionEventInfo> info,
    CollectionEventEnabler enabler, ::ScreenManagement::Screens& screens, Korvane::IUserSettings& userSettings)
    : progression(std::move(progression))
    , info(std::move(info))
    , enabler(std::move(enabler))
    , finalResult(levelSessionEvents.FinalResult().Subscribe(
          [this](const Ref<ILevelSessionData>& session) { OnFinalResult(*session); }))
    , screenChanging(screens.Changing().Subscribe([this](const auto& transition) { OnScreenChanging(transition); }))
    , settingsSynced(userSettings.SettingsSynced().Subscribe([this] { OnSettingsSynced(); }))
{
}

void CollectionEventStateUpdater::OnScreenChanging(const ::ScreenManagement::Screens::TransitionInfo& transition)
{
    if (!Engine::Cast<MainFlow::MainScreen>(transition.to))
        return;
    // Cancelled even if the event can't be enabled now; the other two signals try again later.
    screenChanging.Cancel();
    if (TryActivate())
        progression->UpdateProgress(0); // The entry's time may have run out while the game was closed.
}

void CollectionEventStateUpdater::OnFinalResult(const ILevelSessionData& session)
{
    // The attempt that turns the event on isn't counted itself. While the event runs, a loss still
    // passes 0 on, so that an entry whose time is over can end.
    if (info->IsEventActive())
        progression->UpdateProgress(CountKept(session, info->ElementPrefabId()));
    else
        TryActivate();
}

void CollectionEventStateUpdater::OnSettingsSynced()
{
    if (!info->IsEventActive())
        TryActivate();
}

bool CollectionEventStateUpdater::TryActivate()
{
    if (!enabler.TryEnable())
        return false;
    if (!progression->HasBeenStarted())
        progression->StartFeature();
    return true;
}

} // namespace Client
