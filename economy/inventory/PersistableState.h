#pragma once

#include "services/settings/IUserSettings.h"

namespace KorvaneModules::InventoryItems {

/// The stored amounts, an entry of the player's settings.
struct PersistableState final : Korvane::IPersistableState<PersistableState> {
    /// Of every item that ever changed.
    OrderedMap<std::string, int32_t> items;

    /// Each device keeps its own.
    void MergeFromOther(const PersistableState&, const Ref<PersistableState>&) override { }

    static void Describe(TypeDescription<PersistableState>& type);
};

} // namespace KorvaneModules::InventoryItems
