#pragma once

#include "runtime/preferences/ILocalStorageString.h"
#include "runtime/tools/KorvaneDateTime.h"
#include "services/cloud/IInstallTime.h"

#include <vector>

namespace KorvaneModules::InstallTimeTracking {

/// Notes the time of the first start, or takes over an earlier one from where older versions of the game kept it.
class InstallTime final : public IInstallTime {
public:
    using Store = Ref<KorvanePrefs::ILocalStorageString>;

    InstallTime(Ref<RuntimeTools::IKorvaneDateTime> dateTime, Store store, std::vector<Store> olderStores);

    int32_t GetSecondsSinceFirstInstall() override;

private:
    /// Stored anew when the store holds none that can be read.
    Engine::DateTime FirstInstallTime();

    const Ref<RuntimeTools::IKorvaneDateTime> dateTime;
    const Store store;
    const std::vector<Store> olderStores;
};

} // namespace KorvaneModules::InstallTimeTracking
