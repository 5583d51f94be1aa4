#pragma once

#include "foundation/EngineNames.h"
#include "runtime/preferences/LocalStorageObject.h"

namespace KorvaneModules::CrashSdk {

struct StorageContainer {
    bool DidCrashInCurrentSession = false;
    bool DidCrashInLastSession = false;

    bool operator==(const StorageContainer& other) const = default;

    static void Describe(TypeDescription<StorageContainer>& type);
};

/// Remembers from one run to the next that an exception has ended it. A changed flag is on the disk on return: the
/// process may be gone before the preferences would write by themselves.
class CrashRepository {
public:
    explicit CrashRepository(Ref<KorvanePrefs::ILocalStorageObject<StorageContainer>> storage);

    /// Once at the start: the session that wrote the record becomes the last one.
    void Initialize();
    bool DidCrashInLastSession() const { return record.DidCrashInLastSession; }
    void SetDidCrashCurrentSession();

private:
    void Save(const StorageContainer& changed);

    const Ref<KorvanePrefs::ILocalStorageObject<StorageContainer>> storage;
    StorageContainer record;
};

} // namespace KorvaneModules::CrashSdk
