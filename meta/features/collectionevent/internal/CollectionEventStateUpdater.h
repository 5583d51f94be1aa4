#pragma once

#include "meta/features/collectionevent/internal/CollectionEventEnabler.h"
#include "meta/features/collectionevent/internal/CollectionEventProgression.h"
#include "presentation/screens/Screens.h"

namespace Client {

/// Knows the moments at which the event is brought up to date: the first main screen of a run, the end of every
/// attempt, and a merge with the cloud, which may bring the player to its level. Lives for the whole run.
class CollectionEventStateUpdater {
public:
    CollectionEventStateUpdater(KorvaneModules::LevelAbstractions::ILevelSessionEvents& levelSessionEvents,
        Ref<Progression::CollectionEventProgression> progression, Ref<ICollectionEventInfo> info,
        CollectionEventEnabler enabler, ::ScreenManagement::Screens& screens, Korvane::IUserSettings& userSettings);

private:
    void OnScreenChanging(const ::ScreenManagement::Screens::TransitionInfo& transition);
    void OnFinalResult(const KorvaneModules::LevelAbstractions::ILevelSessionData& session);
    void OnSettingsSynced();
    /// An entry that ran before goes on.
    bool TryActivate();

    const Ref<Progression::CollectionEventProgression> progression;
    const Ref<ICollectionEventInfo> info;
    const CollectionEventEnabler enabler;
    Subscription finalResult;
    Subscription screenChanging; // until the first main screen
    Subscription settingsSynced;
};

} // namespace Client
