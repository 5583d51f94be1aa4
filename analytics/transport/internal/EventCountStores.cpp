/*
 * Holds event counts and packages in memory and mirrors each in a signed record. A store loads its
 * record when built, drops what is too old and writes the rest back; later additions and removals
 * rewrite the whole record. Two live stores with one key would therefore overwrite each other's
 * changes.
 */
#include "analytics/transport/internal/EventCountStores.h"

#include "analytics/events/internal/Trouble.h"
#include "analytics/state/internal/SignedRecord.h"
#include "engine/text/DateTime.h"

namespace KorvaneModules::Analytics::EventVerification {

using KorvaneAnalyticsModule::SignedRecord;
using KorvaneAnalyticsModule::Trouble;

namespace {

// Both stores share this domain, so the storage key alone tells their records apart.
constexpr const char* CountsDomain = "ECVS_";
constexpr int64_t MaxAgeInDays = 30;

} // namespace

bool CacheControl::IsExpired(const std::string& storedDate)
{
    const std::optional<Engine::DateTime> day = Engine::DateTime::Parse(storedDate, DayPattern);
    if (!day)
        Trouble::Report(Trouble::Kind::DamagedRecord, "a count has no day");
    // Whole days are compared: a count of 1 March is kept through 31 March, 30 days on, and
    // expires on 1 April. A day in the future gives a negative age and is kept.
    return !day || (Engine::Clock::UtcTicks() - day->Ticks()) / Engine::Clock::TicksPerDay > MaxAgeInDays;
}

EventCountStore::EventCountStore(std::string storageKey)
    : storageKey(std::move(storageKey))
{
    Load();
}

void EventCountStore::Add(const EventStorageKeys& keys)
{
    ++stored.Events[keys.ToKey()];
    Save();
}

void EventCountStore::Save() const
{
    SignedRecord<StoredEvents>(CountsDomain, storageKey).Save(stored);
}

void EventCountStore::Load()
{
    stored = {};
    const Ref<StoredEvents> all = SignedRecord<StoredEvents>(CountsDomain, storageKey).Load();
    for (const auto& [key, count] : all->Events) {
        // A key that can't be read is replaced by keys without a date, which count as expired, so
        // it is dropped too.
        if (!CacheControl::IsExpired(EventStorageKeys::FromKey(key).value_or(EventStorageKeys()).Date))
            stored.Events.Set(key, count);
    }
    Save();
}

void EventCountStore::Clear()
{
    stored = {};
    SignedRecord<StoredEvents>(CountsDomain, storageKey).Delete();
}

PackageStore::PackageStore(std::string storageKey)
    : storageKey(std::move(storageKey))
{
    Load();
}

void PackageStore::Add(const std::vector<EventCountPackage>& packages)
{
    stored.Packages.insert(stored.Packages.end(), packages.begin(), packages.end());
    Save();
}

void PackageStore::Remove(const EventCountPackage& package)
{
    // A package that isn't stored removes nothing, yet the record is written again.
    std::erase_if(
        stored.Packages, [&](const EventCountPackage& other) { return other.PackageId == package.PackageId; });
    Save();
}

void PackageStore::Load()
{
    stored = *SignedRecord<StoredPackages>(CountsDomain, storageKey).Load();
    std::erase_if(
        stored.Packages, [](const EventCountPackage& package) { return CacheControl::IsExpired(package.EventDate); });
    Save();
}

void PackageStore::Save() const
{
    SignedRecord<StoredPackages>(CountsDomain, storageKey).Save(stored);
}

} // namespace KorvaneModules::Analytics::EventVerification
