/*
 * Wraps a synchronizer and logs an event when a pass of a new session has completed. Calls are
 * passed on unchanged, and Synchronize adds its work after the inner pass has ended. A stored flag
 * tells whether an earlier pass had completed, which the event reports.
 */
#include "services/sync/internal/CloudSynchronizerAnalyticsDecorator.h"

#include "engine/types/TypeDescription.h"
#include "runtime/preferences/PlayerPrefsStrings.h"
#include "services/sync/SynchronizationAnalyticsEvents.h"

namespace KorvaneModules::CloudSynchronization {

using namespace KorvanePrefs;

void SynchronizationState::Storage::Describe(TypeDescription<Storage>& type)
{
    // This key is in the stored JSON, so another name would no longer find the value saved before.
    type.Json<&Storage::hasEverSynced>("hasEverSynced");
}

SynchronizationState::SynchronizationState()
    : place(MakeRef<LocalStorageJSONObject<Storage>>(
          MakeRef<PlayerPrefsSignedString>("CloudSynchronization", "SynchronizationState")))
    , stored(place->Load())
{
}

void SynchronizationState::SetHasEverSynced()
{
    // The exchange returns the old value, so the storage is written on the first call and not on
    // later ones.
    if (!std::exchange(stored->hasEverSynced, true))
        place->Save(*stored);
}

CloudSynchronizerAnalyticsDecorator::CloudSynchronizerAnalyticsDecorator(
    Ref<ICloudSynchronizer> synchronizer, Ref<Analytics::Interfaces::IAnalytics> analytics)
    : synchronizer(std::move(synchronizer))
    , analytics(std::move(analytics))
{
}

void CloudSynchronizerAnalyticsDecorator::RegisterCloudSynchronizable(
    Ref<ICloudSynchronizable> cloudSynchronizable, int32_t priority)
{
    synchronizer->RegisterCloudSynchronizable(std::move(cloudSynchronizable), priority);
}

Fibers::Routine CloudSynchronizerAnalyticsDecorator::Synchronize(
    Ref<Fibers::EnumeratorResult<bool>> enumeratorResult, bool isNewSession)
{
    co_yield synchronizer->Synchronize(enumeratorResult, isNewSession);
    if (!enumeratorResult->value)
        co_return;
    // The flag must be read before it is set below, or no event would count as the first. Passes
    // of a resumed session set it too: if one of those completes first, the next new session
    // reports IsFirstSynchronization as false.
    if (isNewSession)
        analytics->LogEvent(MakeRef<CloudSynchronizedEvent>(
            CloudSynchronizedEvent{.IsFirstSynchronization = !state.GetHasEverSynced()}));
    state.SetHasEverSynced();
}

void CloudSynchronizerAnalyticsDecorator::ToggleSynchronizationForUserAuthenticatedSynchronisers(bool enabled)
{
    synchronizer->ToggleSynchronizationForUserAuthenticatedSynchronisers(enabled);
}

bool CloudSynchronizerAnalyticsDecorator::IsSynchronizationEnabledForUserAuthenticatedSynchronisers() const
{
    return synchronizer->IsSynchronizationEnabledForUserAuthenticatedSynchronisers();
}

} // namespace KorvaneModules::CloudSynchronization
