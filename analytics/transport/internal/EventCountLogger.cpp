/*
 * Tallies logged events in a store and sends the tallies in packages. LogEvent adds its count
 * first; unless an upload is running, it then packs the counts if no earlier package is left, and
 * starts an upload. When the last stored package has been delivered, the counts gathered meanwhile
 * are packed and sent in turn.
 */
#include "analytics/transport/internal/EventCountLogger.h"

#include "analytics/state/internal/TimestampRepository.h"
#include "engine/text/Guid.h"

#include <algorithm>

namespace KorvaneModules::Analytics::EventVerification {

namespace {

/// One for each day and version, in the order in which these first occur.
std::vector<EventCountPackage> PackagesOf(
    const OrderedMap<std::string, int32_t>& rawCounts, const std::string& platform)
{
    std::vector<EventCountPackage> packages;
    for (const auto& [key, count] : rawCounts) {
        const std::optional<EventStorageKeys> keys = EventStorageKeys::FromKey(key);
        // A key that can't be read gives no count, and Pack clears it with the rest.
        if (!keys)
            continue;
        // Two events of 5 March for version 1.2.0 with code 42 share a package; one of 6 March
        // opens a second.
        auto package = std::ranges::find_if(packages, [&](const EventCountPackage& other) {
            return other.EventDate == keys->Date && other.VersionName == keys->VersionName
                && other.VersionCode == keys->VersionCode;
        });
        if (package == packages.end())
            package = packages.insert(
                package, {Engine::Guid::New(), keys->Date, keys->VersionName, keys->VersionCode, platform});
        package->EventCounts.push_back({keys->EventSchemaHash, keys->EventName, count});
    }
    return packages;
}

} // namespace

EventCountLogger::EventCountLogger(
    const Sender& sender, const std::string& environment, Ref<CollectorLoadBalancing::CollectorLoadBalancer> collectors)
    : sender(sender)
    , countStore("CountsStore" + environment)
    , packageStore("PackagesStore" + environment)
    , uploader(sender, std::move(collectors))
    , packageUploaded(uploader.PackageUploaded().Subscribe(
          [this](const EventCountPackage& package) { OnPackageUploaded(package); }))
{
}

void EventCountLogger::LogEvent(const std::string& schemaHash, const std::string& eventName, double unixTimestamp)
{
    // The time of "gameEnded" comes from a preference that anybody may have changed.
    constexpr double EndOfCalendar = 253'402'300'799.0;
    // The clamp comes before the cast, as a double too large for int64_t has no defined
    // conversion; -5.0 becomes 0.
    const auto seconds = static_cast<int64_t>(std::clamp(unixTimestamp, 0.0, EndOfCalendar));
    countStore.Add({schemaHash, eventName, sender.application.VersionCode, sender.application.VersionName,
        KorvaneAnalyticsModule::UnixEpoch::GetDateTimeFromUnixTimestamp(seconds).ToText(DayPattern)});

    if (uploader.IsUploading())
        return;
    if (packageStore.IsEmpty())
        Pack();
    StartUpload();
}

void EventCountLogger::Pack()
{
    // Stored before the counts are cleared: a stop in between leaves them in both stores, not in
    // neither.
    packageStore.Add(PackagesOf(countStore.GetEvents(), sender.application.Platform));
    countStore.Clear();
}

void EventCountLogger::StartUpload()
{
    // Without an install id the packages stay stored, and a later LogEvent tries again.
    if (sender.installId->IsSet())
        uploader.UpLoadPackages(packageStore.GetPackages());
}

void EventCountLogger::OnPackageUploaded(const EventCountPackage& package)
{
    packageStore.Remove(package);
    if (packageStore.IsEmpty() && !countStore.IsEmpty()) {
        Pack();
        StartUpload();
    }
}

} // namespace KorvaneModules::Analytics::EventVerification
