#pragma once

#include "services/settings/IUserSettings.h"

namespace KorvaneModules::InAppPurchase::Data {

class PersistableState final : public Korvane::IPersistableState<PersistableState> {
public:
    /// Has the player ever made any purchases, on any device.
    bool IsPayingUser = false;

    void MergeFromOther(const PersistableState& newest, const Ref<PersistableState>& last) override;

    static void Describe(TypeDescription<PersistableState>& type);
};

} // namespace KorvaneModules::InAppPurchase::Data
