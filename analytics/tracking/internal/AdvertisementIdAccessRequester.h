#pragma once

#include "analytics/events/IAnalytics.h"
#include "analytics/tracking/AppTrackingAuthorization.h"
#include "fibers/Routine.h"

namespace KorvaneModules::AppTracking::AdvertisementIdAccess {

struct PersistableState {
    bool IsRequestAllowed = true;

    static void Describe(TypeDescription<PersistableState>& type);
};

/// Remembers for good that the player has answered.
class PersistableStateCache {
public:
    PersistableStateCache();

    bool IsRequestAllowed() const { return state.IsRequestAllowed; }
    void DoNotAllowMoreRequests();

private:
    PersistableState state;
};

class AdvertisementIdAccessRequestEvaluation {
public:
    /// Whether it is a final answer.
    static bool IsStatusValid(TrackingAuthorizationStatus status);
};

/// Asks the player. A final answer is remembered and reported; after any other the next start asks again.
class AdvertisementIdAccessRequester {
public:
    AdvertisementIdAccessRequester(Ref<IAppTrackingAuthorization> authorization, Ref<PersistableStateCache> stateCache,
        Ref<KorvaneModules::Analytics::Interfaces::IAnalytics> analytics);

    Event<TrackingAuthorizationStatus>& TrackingAuthorizationStatusChanged() { return statusChanged; }
    /// Until the prompt is answered.
    Fibers::Routine Request();

private:
    void OnCompleted();

    const Ref<IAppTrackingAuthorization> authorization;
    const Ref<PersistableStateCache> stateCache;
    const Ref<KorvaneModules::Analytics::Interfaces::IAnalytics> analytics;
    Event<TrackingAuthorizationStatus> statusChanged;
    bool completed = false;
};

} // namespace KorvaneModules::AppTracking::AdvertisementIdAccess
