#include "services/settings/internal/AccountMonitor.h"

namespace KorvaneModules::UserSettings {

using UserSynchronization::CloudUser;

AccountMonitor::AccountMonitor(AccountModule::IAccount& account, Ref<Korvane::UserSettingsManager> store,
    Ref<UserStore> userStore, Ref<ICompatibility> compatibility)
    : store(std::move(store))
    , userStore(std::move(userStore))
    , compatibility(std::move(compatibility))
    , loggedIn(account.LoggedIn().Subscribe([this] { this->store->SyncUserSettings(); }))
    , userChanged(account.UserChanged().Subscribe([this](const Ref<const CloudUser>& user) { OnUserChanged(user); }))
    , loggedOut(account.LoggedOut().Subscribe([this] { this->compatibility->OnLogout(); }))
{
}

void AccountMonitor::OnUserChanged(const Ref<const CloudUser>& user) const
{
    // Without a copy the next synchronisation is a first download, and that asks the player whose settings count.
    if (user && userStore->BelongToAnotherThan(user->CloudId))
        store->SetCloudSettings(nullptr);
}

} // namespace KorvaneModules::UserSettings
