#pragma once

#include "economy/items/GameItemId.h"

namespace KorvaneModules::Purchasing::Products {

struct EventProperties {
    /// The item takes effect as soon as it is received.
    bool automaticallyUsed = false;
};

/// What the game has to tell analytics about its items.
class IGameItemEventProperties {
public:
    using ByItem = OrderedMap<GameItems::GameItemId, EventProperties>;

    virtual ~IGameItemEventProperties() = default;

    virtual ByItem Get() const = 0;
};

} // namespace KorvaneModules::Purchasing::Products
