/*
 * Keeps two flags about booting across runs. The stored session is loaded once on construction;
 * each change is made to that copy and written out at once by `Save`.
 */
#include "foundation/lifecycle/BootSessionStore.h"

#include "engine/core/TypeDescription.h"
#include "runtime/preferences/KorvanePlayerPrefs.h"

namespace KorvaneModules::Configuration::Recovery {

void SessionDto::Describe(TypeDescription<SessionDto>& type)
{
    // These strings are the stored keys; a renamed one would no longer match data saved before.
    type.Json<&SessionDto::LastSessionCompletedBoot>("LastSessionCompletedBoot")
        .Json<&SessionDto::CurrentSessionCompletedBoot>("CurrentSessionCompletedBoot");
}

BootSessionStore::BootSessionStore(Ref<KorvanePrefs::ILocalStorageObject<SessionDto>> localStorageObject)
    : localStorageObject(std::move(localStorageObject))
    , sessionDto(this->localStorageObject->Load())
{
}

void BootSessionStore::SetBootCompleted()
{
    sessionDto->CurrentSessionCompletedBoot = true;
    Save();
}

void BootSessionStore::TransferSession()
{
    // Moves the flag on and resets it: true becomes last true, current false. A second call
    // without `SetBootCompleted` between makes both false.
    sessionDto->LastSessionCompletedBoot = std::exchange(sessionDto->CurrentSessionCompletedBoot, false);
    Save();
}

void BootSessionStore::Save()
{
    localStorageObject->Save(*sessionDto);
    KorvanePlayerPrefs::SaveImmediate();
}

} // namespace KorvaneModules::Configuration::Recovery
