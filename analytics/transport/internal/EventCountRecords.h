#pragma once

#include "foundation/EngineNames.h"

#include <optional>
#include <string>
#include <vector>

namespace KorvaneModules::Analytics::EventVerification {

/// How days are written.
inline constexpr const char* DayPattern = "yyyy-MM-dd";

/// What is counted together.
struct EventStorageKeys {
    std::string EventSchemaHash;
    std::string EventName;
    int32_t VersionCode = 0;
    std::string VersionName;
    std::string Date;

    std::string ToKey() const;
    /// None when it isn't what `ToKey` writes.
    static std::optional<EventStorageKeys> FromKey(const std::string& key);
};

struct EventCount {
    std::string EventSchemaHash;
    std::string EventName;
    int32_t Count = 0;

    static void Describe(TypeDescription<EventCount>& type);
};

/// The counts of one day and version, as they are stored and sent.
struct EventCountPackage {
    std::string PackageId;
    std::string EventDate;
    std::string VersionName;
    int32_t VersionCode = 0;
    std::string Platform;
    std::vector<EventCount> EventCounts;

    static void Describe(TypeDescription<EventCountPackage>& type);
};

struct StoredEvents {
    /// By `EventStorageKeys::ToKey`.
    OrderedMap<std::string, int32_t> Events;

    static void Describe(TypeDescription<StoredEvents>& type);
};

struct StoredPackages {
    std::vector<EventCountPackage> Packages;

    static void Describe(TypeDescription<StoredPackages>& type);
};

} // namespace KorvaneModules::Analytics::EventVerification
