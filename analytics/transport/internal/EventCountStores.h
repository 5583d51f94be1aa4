#pragma once

#include "analytics/transport/internal/EventCountRecords.h"

namespace KorvaneModules::Analytics::EventVerification {

class CacheControl {
public:
    /// More than 30 days ago, or no date at all.
    static bool IsExpired(const std::string& storedDate);
};

// Both stores write each change to the signed preferences at once. Loading drops what has expired.

/// What has been counted and not yet packed.
class EventCountStore {
public:
    explicit EventCountStore(std::string storageKey);

    /// One more.
    void Add(const EventStorageKeys& keys);
    const OrderedMap<std::string, int32_t>& GetEvents() const { return stored.Events; }
    bool IsEmpty() const { return stored.Events.IsEmpty(); }
    void Save() const;
    void Load();
    void Clear();

private:
    const std::string storageKey;
    StoredEvents stored;
};

/// What has been packed and not yet delivered.
class PackageStore {
public:
    explicit PackageStore(std::string storageKey);

    void Add(const std::vector<EventCountPackage>& packages);
    void Remove(const EventCountPackage& package);
    const std::vector<EventCountPackage>& GetPackages() const { return stored.Packages; }
    bool IsEmpty() const { return stored.Packages.empty(); }
    void Load();

private:
    void Save() const;

    const std::string storageKey;
    StoredPackages stored;
};

} // namespace KorvaneModules::Analytics::EventVerification
