#pragma once

#include "analytics/transport/internal/EventCountStores.h"
#include "analytics/transport/internal/IEventCountLogger.h"
#include "analytics/transport/internal/PackageUploader.h"

namespace KorvaneModules::Analytics::EventVerification {

/// The counts of one environment. They gather while packages are under way, and are packed when none is left.
class EventCountLogger final : public IEventCountLogger {
public:
    EventCountLogger(const Sender& sender, const std::string& environment,
        Ref<CollectorLoadBalancing::CollectorLoadBalancer> collectors);

    void LogEvent(const std::string& schemaHash, const std::string& eventName, double unixTimestamp) override;

private:
    void Pack();
    void StartUpload();
    void OnPackageUploaded(const EventCountPackage& package);

    const Sender sender;
    EventCountStore countStore;
    PackageStore packageStore;
    PackageUploader uploader;
    Subscription packageUploaded;
};

} // namespace KorvaneModules::Analytics::EventVerification
