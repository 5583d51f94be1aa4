/*
 * Keeps the install id in memory and in storage, and changes both together.
 */
#include "services/cloud/internal/InstallId.h"

#include "engine/types/TypeDescription.h"

namespace KorvaneModules::InstallIdentification {

void PersistedInstallId::Describe(TypeDescription<PersistedInstallId>& type)
{
    type.Json<&PersistedInstallId::Value>("installId");
}

InstallId::InstallId(Ref<KorvanePrefs::ILocalStorageObject<PersistedInstallId>> storage)
    : storage(std::move(storage))
    , record(this->storage->Load())
{
}

void InstallId::Set(std::string installId)
{
    record->Value = std::move(installId);
    storage->Save(*record);
    // Raised last, so that a listener finds the id already saved.
    valueSet.Raise();
}

void InstallId::Delete()
{
    storage->Delete();
    // Replaces the record with what the storage gives after the deletion. No event is raised.
    record = storage->Load();
}

} // namespace KorvaneModules::InstallIdentification
