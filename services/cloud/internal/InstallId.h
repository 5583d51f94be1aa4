/*
 * Declares the install id's record and its holder, which answers reads from memory and uses
 * storage for changes.
 */
#pragma once

#include "runtime/preferences/LocalStorageObject.h"
#include "services/cloud/IInstallId.h"

namespace KorvaneModules::InstallIdentification {

struct PersistedInstallId {
    // None and empty text both count as not set, though Get returns the empty text as it is.
    std::optional<std::string> Value;

    static void Describe(TypeDescription<PersistedInstallId>& type);
};

class InstallId final : public IInstallId {
public:
    explicit InstallId(Ref<KorvanePrefs::ILocalStorageObject<PersistedInstallId>> storage);

    Event<>& ValueSet() override { return valueSet; }
    std::optional<std::string> Get() const override { return record->Value; }
    void Set(std::string installId) override;
    bool IsSet() const override { return record->Value && !record->Value->empty(); }
    void Delete() override;

private:
    const Ref<KorvanePrefs::ILocalStorageObject<PersistedInstallId>> storage;
    // Not const, because Delete puts a newly loaded record in its place.
    Ref<PersistedInstallId> record;
    Event<> valueSet;
};

} // namespace KorvaneModules::InstallIdentification
