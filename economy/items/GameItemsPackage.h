#pragma once

#include "economy/items/GameItemAmount.h"
#include "engine/text/Guid.h"

#include <vector>

namespace KorvaneModules::GameItems {

struct GameItemsPackageId {
    std::string Id = Engine::Guid::New();
};

/// A bundle of rewards.
struct GameItemsPackage {
    GameItemsPackage() = default;
    explicit GameItemsPackage(std::vector<GameItemAmount> items);

    /// Not stored: a package has a new one each time it is read.
    GameItemsPackageId Id;
    std::vector<GameItemAmount> Items;

    static void Describe(TypeDescription<GameItemsPackage>& type);
};

/// A package on its way to the player.
struct GameItemsDistributionPackage {
    const GameItemsPackage Package;
    /// The analytics tag of the transaction that sends it.
    const std::string DescriptionOfOrigin;

    const std::vector<GameItemAmount>& IterateEntries() const { return Package.Items; }
};

} // namespace KorvaneModules::GameItems
