/*
 * Reads and writes the flag for a paying player directly in the persisted settings. No copy is
 * kept here, so each question sees what the settings hold at that moment.
 */
#pragma once

#include "economy/iap/IStore.h"
#include "economy/iap/PersistableState.h"

namespace KorvaneModules::InAppPurchase {

class User final : public IUser {
public:
    explicit User(Ref<Korvane::IUserSettings> userSettings)
        : userSettings(std::move(userSettings))
    {
    }

    bool IsPayingUser() const override { return userSettings->GetSettings<Data::PersistableState>()->IsPayingUser; }
    void MarkAsPayingUser() override { Mark(true); }
    void MarkAsNotPayingUser() override { Mark(false); }

private:
    void Mark(bool isPaying)
    {
        // The flag is set before the save, which would otherwise write the old value.
        userSettings->GetSettings<Data::PersistableState>()->IsPayingUser = isPaying;
        userSettings->SaveLocalSettings();
    }

    const Ref<Korvane::IUserSettings> userSettings;
};

} // namespace KorvaneModules::InAppPurchase
