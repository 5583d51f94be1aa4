#pragma once

#include "foundation/EngineNames.h"
#include "runtime/preferences/LocalStorageObject.h"

namespace KorvaneModules::Configuration::Recovery {

/// How far the last run and this one came.
struct SessionDto {
    bool LastSessionCompletedBoot = false;
    bool CurrentSessionCompletedBoot = false;

    static void Describe(TypeDescription<SessionDto>& type);
};

class IBootSessionStore {
public:
    virtual ~IBootSessionStore() = default;

    virtual void SetBootCompleted() = 0;
    /// A new run begins: what was this one is the last.
    virtual void TransferSession() = 0;
    virtual bool DidCompleteBootstrappingPreviousSession() const = 0;
};

/// Every change is safe on the disk on return: a run that crashes a moment later is just the one that matters.
class BootSessionStoreStore final : public IBootSessionStore {
public:
    explicit BootSessionStoreStore(Ref<KorvanePrefs::ILocalStorageObject<SessionDto>> localStorageObject);

    void SetBootCompleted() override;
    void TransferSession() override;
    bool DidCompleteBootstrappingPreviousSession() const override { return sessionDto->LastSessionCompletedBoot; }

private:
    void Save();

    const Ref<KorvanePrefs::ILocalStorageObject<SessionDto>> localStorageObject;
    const Ref<SessionDto> sessionDto;
};

} // namespace KorvaneModules::Configuration::Recovery
