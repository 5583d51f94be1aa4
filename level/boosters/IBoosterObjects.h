#pragma once

#include "foundation/EngineNames.h"

#include <string_view>

namespace KorvaneModules::Quarlow {
class Element;
}

namespace Client::Quarlow {

/// The templates of the items that start a booster when they are swallowed.
class IBoosterObjects {
public:
    virtual ~IBoosterObjects() = default;

    /// Throws for a booster without one.
    virtual Ref<KorvaneModules::Quarlow::Element> GetPrefab(std::string_view id) const = 0;
};

} // namespace Client::Quarlow
