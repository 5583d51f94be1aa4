#pragma once

#include "services/accounts/IAccount.h"
#include "services/settings/UserSettingsManager.h"
#include "services/settings/internal/CompatibilityHandler.h"
#include "services/settings/internal/UserStore.h"

namespace KorvaneModules::UserSettings {

/// What logins and logouts mean to the settings.
class AccountMonitor {
public:
    AccountMonitor(AccountModule::IAccount& account, Ref<Korvane::UserSettingsManager> store, Ref<UserStore> userStore,
        Ref<ICompatibility> compatibility);

private:
    void OnUserChanged(const Ref<const UserSynchronization::CloudUser>& user) const;

    const Ref<Korvane::UserSettingsManager> store;
    const Ref<UserStore> userStore;
    const Ref<ICompatibility> compatibility;
    Subscription loggedIn;
    Subscription userChanged;
    Subscription loggedOut;
};

} // namespace KorvaneModules::UserSettings
