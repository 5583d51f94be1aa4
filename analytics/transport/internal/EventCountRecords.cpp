/*
 * Turns what identifies a count into one text key and back, and gives the records their JSON
 * names. Counts are stored under these keys, so ToKey and FromKey must agree on the order of the
 * parts. A key that doesn't fit gives no result.
 */
#include "analytics/transport/internal/EventCountRecords.h"

#include "engine/text/NumberText.h"
#include "engine/text/Text.h"
#include "engine/types/TypeDescription.h"

#include <fmt/format.h>

namespace KorvaneModules::Analytics::EventVerification {

std::string EventStorageKeys::ToKey() const
{
    // Hash h1, event start, code 42, version 1.2.0 and day 2024-03-05 give
    // h1|start|42|1.2.0|2024-03-05.
    return fmt::format("{}|{}|{}|{}|{}", EventSchemaHash, EventName, VersionCode, VersionName, Date);
}

std::optional<EventStorageKeys> EventStorageKeys::FromKey(const std::string& key)
{
    const std::vector<std::string> parts = Engine::Text::Split(key, '|');
    // The number of parts is checked before the third is read, so a short key can't index past the
    // end.
    const auto versionCode = parts.size() == 5 ? Engine::NumberText::ParseInt32(parts[2]) : std::nullopt;
    if (!versionCode)
        return std::nullopt;
    return EventStorageKeys{parts[0], parts[1], *versionCode, parts[3], parts[4]};
}

void EventCount::Describe(TypeDescription<EventCount>& type)
{
    type.Json<&EventCount::EventSchemaHash>("eventSchemaHash")
        .Json<&EventCount::EventName>("eventName")
        .Json<&EventCount::Count>("eventCount");
}

void EventCountPackage::Describe(TypeDescription<EventCountPackage>& type)
{
    // Packages stored by an earlier run are read by these names, so renaming one would lose its
    // value.
    type.Json<&EventCountPackage::PackageId>("packageId")
        .Json<&EventCountPackage::EventDate>("eventDate")
        .Json<&EventCountPackage::VersionName>("versionName")
        .Json<&EventCountPackage::VersionCode>("versionCode")
        .Json<&EventCountPackage::Platform>("platform")
        .Json<&EventCountPackage::EventCounts>("eventCounts");
}

void StoredEvents::Describe(TypeDescription<StoredEvents>& type)
{
    type.Json<&StoredEvents::Events>("Events");
}

void StoredPackages::Describe(TypeDescription<StoredPackages>& type)
{
    type.Json<&StoredPackages::Packages>("Packages");
}

} // namespace KorvaneModules::Analytics::EventVerification
