#pragma once

#include "foundation/EngineNames.h"

namespace Code::Client::Quarlow {

/// Implemented by element components that collect their element themselves, such as creatures.
class ICollectableForHole {
public:
    virtual ~ICollectableForHole() = default;

    /// What it adds to the hole's growth.
    virtual int SizePoints() const = 0;

    static void Describe(TypeDescription<ICollectableForHole>&) { }
};

} // namespace Code::Client::Quarlow
