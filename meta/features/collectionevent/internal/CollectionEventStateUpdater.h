#pragma once

#include "meta/features/collectionevent/internal/CollectionEventEnabler.h"
#include "meta/features/collectionevent/internal/CollectionEventProgression.h"
#include "presentation/screens/Screens.h"

namespace Client {

/// Knows the two moments at which the event is brought up to date: the first main screen of a run, and the end of
/// every attempt. Lives for the whole run.
class CollectionEventStateUpdater {
public:
    CollectionEventStateUpdater(KorvaneModules::LevelAbstractions::ILevelSessionEvents& levelSessionEvents,
        Ref<Progression::CollectionEventProgression> progression, Ref<ICollectionEventInfo> info,
        CollectionEventEnabler enabler, ::ScreenManagement::Screens& screens);

private:
    void OnScreenChanging(const ::ScreenManagement::Screens::TransitionInfo& transition);
    void OnFinalResult(const KorvaneModules::LevelAbstractions::ILevelSessionData& session);
    /// An entry that ran before goes on.
    bool TryActivate();

    const Ref<Progression::CollectionEventProgression> progression;
    const Ref<ICollectionEventInfo> info;
    const CollectionEventEnabler enabler;
    Subscription finalResult;
    Subscription screenChanging; // until the first main screen
};

} // namespace Client
