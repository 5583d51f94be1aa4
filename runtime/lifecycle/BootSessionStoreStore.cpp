/*
 * Holds the two boot flags in memory, loaded once at construction, and writes both out after each
 * change.
 */
#include "runtime/lifecycle/BootSessionStoreStore.h"

#include "engine/types/TypeDescription.h"
#include "runtime/preferences/KorvanePlayerPrefs.h"

namespace KorvaneModules::Configuration::Recovery {

void SessionDto::Describe(TypeDescription<SessionDto>& type)
{
    // The strings are the keys in the stored JSON; renaming one would lose the flag saved by
    // earlier runs.
    type.Json<&SessionDto::LastSessionCompletedBoot>("LastSessionCompletedBoot")
        .Json<&SessionDto::CurrentSessionCompletedBoot>("CurrentSessionCompletedBoot");
}

BootSessionStoreStore::BootSessionStoreStore(Ref<KorvanePrefs::ILocalStorageObject<SessionDto>> localStorageObject)
    : localStorageObject(std::move(localStorageObject))
    , sessionDto(this->localStorageObject->Load())
{
}

void BootSessionStoreStore::SetBootCompleted()
{
    sessionDto->CurrentSessionCompletedBoot = true;
    Save();
}

void BootSessionStoreStore::TransferSession()
{
    // Last false and current true become last true and current false.
    sessionDto->LastSessionCompletedBoot = std::exchange(sessionDto->CurrentSessionCompletedBoot, false);
    Save();
}

void BootSessionStoreStore::Save()
{
    localStorageObject->Save(*sessionDto);
    // Has to come second, or the flush would miss this change.
    KorvanePlayerPrefs::SaveImmediate();
}

} // namespace KorvaneModules::Configuration::Recovery
