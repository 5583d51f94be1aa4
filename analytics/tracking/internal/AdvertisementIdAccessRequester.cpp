/*
 * Asks the player for tracking permission and deals with the answer. Request starts the prompt and
 * yields frame by frame until OnCompleted sets the flag that both share. For a final answer
 * OnCompleted then closes further requests, logs an event and tells the listeners. The cache loads
 * its state when made and saves it when requests are closed.
 */
#include "analytics/tracking/internal/AdvertisementIdAccessRequester.h"

#include "analytics/state/internal/SignedRecord.h"
#include "analytics/tracking/TrackingAuthorizationCompletedEvent.h"
#include "engine/types/TypeDescription.h"
#include "foundation/logging/Log.h"
#include "foundation/logging/NamedLogCategory.h"

namespace KorvaneModules::AppTracking::AdvertisementIdAccess {

namespace {

using AppTrackingCategory = KorvaneLogging::NamedLogCategory<"AppTracking">;

auto StoredRequestState()
{
    return KorvaneAnalyticsModule::SignedRecord<PersistableState>(
        "KorvaneModules.AppTracking.AdvertisementIdAccess", "IsMoreRequestsAllowed");
}

} // namespace

void PersistableState::Describe(TypeDescription<PersistableState>& type)
{
    type.Json<&PersistableState::IsRequestAllowed>("isRequestAllowed");
}

PersistableStateCache::PersistableStateCache()
    : state(*StoredRequestState().Load())
{
}

void PersistableStateCache::DoNotAllowMoreRequests()
{
    // Changed in memory too, so that IsRequestAllowed is false for the rest of this run and not
    // just after a restart.
    state.IsRequestAllowed = false;
    StoredRequestState().Save(state);
}

bool AdvertisementIdAccessRequestEvaluation::IsStatusValid(TrackingAuthorizationStatus status)
{
    using enum TrackingAuthorizationStatus;
    // NotDetermined and NotSupported are no answers, and counting them would close requests before
    // the player had decided.
    return status == Restricted || status == Denied || status == Authorized;
}

AdvertisementIdAccessRequester::AdvertisementIdAccessRequester(Ref<IAppTrackingAuthorization> authorization,
    Ref<PersistableStateCache> stateCache, Ref<KorvaneModules::Analytics::Interfaces::IAnalytics> analytics)
    : authorization(std::move(authorization))
    , stateCache(std::move(stateCache))
    , analytics(std::move(analytics))
{
}

Fibers::Routine AdvertisementIdAccessRequester::Request()
{
    completed = false; // First: the answer may come inside the call.
    // The callback points to this requester, which has to live until the answer comes.
    authorization->RequestAppTrackingAuthorization([this] { OnCompleted(); });
    // Without a system prompt the callback never comes and this would wait forever, so ShouldShow
    // has to be asked before the routine is started.
    while (!completed)
        co_yield Fibers::NextFrame;
}

void AdvertisementIdAccessRequester::OnCompleted()
{
    // Set before the status is checked, so the routine ends after an answer that isn't final as
    // well.
    completed = true;
    const TrackingAuthorizationStatus status = authorization->GetAppTrackingAuthorizationStatus();
    if (!AdvertisementIdAccessRequestEvaluation::IsStatusValid(status)) {
        KorvaneLogging::Log::Info(AppTrackingCategory(),
            [status] { return "TrackingAuthorizationStatus=" + NameOf(status) + " is not valid."; });
        return;
    }
    // Closed before the event is raised, so listeners that look at the cache already find no more
    // requests allowed.
    stateCache->DoNotAllowMoreRequests();
    analytics->LogEvent(MakeRef<Analytics::TrackingAuthorizationCompletedEvent>(NameOf(status)));
    statusChanged.Raise(status);
}

} // namespace KorvaneModules::AppTracking::AdvertisementIdAccess
