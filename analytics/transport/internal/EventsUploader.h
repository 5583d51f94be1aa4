#pragma once

#include "analytics/transport/internal/CollectorLoadBalancer.h"
#include "analytics/transport/internal/EventsStore.h"
#include "analytics/transport/internal/IEventsUploader.h"
#include "analytics/transport/internal/Sender.h"

#include <optional>
#include <set>

namespace KorvaneModules::Analytics {

class UploadRequest;

/// One store, and its way to the collectors of one environment: a pool a request, the oldest first. An event that
/// can't be stored is dropped.
class EventsUploader final : public IEventsUploader {
public:
    /// Those of a registered device wait for its install id; the others go out under "UNKNOWN".
    enum class Device { Registered, Unregistered };

    EventsUploader(Sender sender, CollectorEnvironment environment, Device device);

    Fibers::Routine UploadEvents() override;
    Fibers::Routine DoStoreEvent(Ref<SerializedEvent> serializedEvent) override;
    void ResetCollectUrl(const std::string& userId) override;

private:
    bool IsGateClosed() const { return device == Device::Registered && !sender.installId->IsSet(); }
    /// Loaded when there is none.
    EventStorage::EventsStore& Store();
    /// False when it is worth another attempt.
    bool StoreOrDrop(const std::string& eventData, bool isLastAttempt);
    Fibers::Routine UploadPools();
    void RemoveDelivered(const Ref<EventStorage::EventsPool>& pool);
    UploadRequest RequestFor(const std::string& poolText) const;
    int32_t ReturnCodeOf(const UploadRequest& request) const;

    const Sender sender;
    const CollectorEnvironment environment;
    const Device device;
    CollectorLoadBalancing::CollectorLoadBalancer collectors;
    std::optional<EventStorage::EventsStore> persistedEvents; // none while its folder can't be used
    std::set<std::string> undeletedPools; // delivered; by path, since a store that is loaded anew offers them again
    bool uploadEventsInProgress = false;
};

} // namespace KorvaneModules::Analytics
