#pragma once

#include "analytics/transport/internal/CollectorLoadBalancer.h"
#include "analytics/transport/internal/EventCountRecords.h"
#include "analytics/transport/internal/Sender.h"
#include "analytics/transport/internal/UploadRequest.h"
#include "fibers/Fiber.h"

#include <deque>

namespace KorvaneModules::Analytics::EventVerification {

/// Posts packages of counts one after another, until one fails.
class PackageUploader {
public:
    PackageUploader(Sender sender, Ref<CollectorLoadBalancing::CollectorLoadBalancer> collectors);

    /// Also for one that the collector has refused for good.
    Event<const EventCountPackage&>& PackageUploaded() { return packageUploaded; }

    /// Behind those that a failed run has left, even the same ones: the collector knows them by their id.
    void UpLoadPackages(const std::vector<EventCountPackage>& packages);
    bool IsUploading() const { return !fiber.IsTerminated(); }

private:
    Fibers::Routine UploadQueue();
    UploadRequest CreateRequest(const EventCountPackage& package) const;

    const Sender sender;
    const Ref<CollectorLoadBalancing::CollectorLoadBalancer> collectors;
    std::deque<EventCountPackage> packagesToUpload;
    Event<const EventCountPackage&> packageUploaded;
    Fibers::Fiber fiber;
};

} // namespace KorvaneModules::Analytics::EventVerification
