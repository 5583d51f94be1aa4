/*
 * Keeps two crash flags in memory and in the player preferences, and moves them on by one session
 * at the start. Initialize has to come before SetDidCrashCurrentSession, or a crash of this run
 * would be counted as one of the last.
 */
#include "analytics/crash/internal/CrashRepository.h"

#include "engine/types/TypeDescription.h"
#include "runtime/preferences/KorvanePlayerPrefs.h"

#include <utility>

namespace KorvaneModules::CrashSdk {

void StorageContainer::Describe(TypeDescription<StorageContainer>& type)
{
    type.Json<&StorageContainer::DidCrashInCurrentSession>("DidCrashInCurrentSession")
        .Json<&StorageContainer::DidCrashInLastSession>("DidCrashInLastSession");
}

CrashRepository::CrashRepository(Ref<KorvanePrefs::ILocalStorageObject<StorageContainer>> storage)
    : storage(std::move(storage))
    , record(*this->storage->Load())
{
}

void CrashRepository::Initialize()
{
    // After a crash the record {current true, last false} becomes {false, true}; if this run ends
    // well, the next start makes it {false, false}.
    Save({.DidCrashInCurrentSession = false, .DidCrashInLastSession = record.DidCrashInCurrentSession});
}

void CrashRepository::SetDidCrashCurrentSession()
{
    Save({.DidCrashInCurrentSession = true, .DidCrashInLastSession = record.DidCrashInLastSession});
}

void CrashRepository::Save(const StorageContainer& changed)
{
    // The exchange stores the new record and gives back the old one for the comparison.
    const bool differs = std::exchange(record, changed) != changed;
    storage->Save(record);
    if (differs) // The usual start doesn't wait for the disk.
        KorvanePlayerPrefs::SaveImmediate();
}

} // namespace KorvaneModules::CrashSdk
