#pragma once

#include "engine/text/Guid.h"

namespace KorvaneModules::Purchasing {

/// Makes the id that ties the events of one transaction together.
class IGameEconomyId {
public:
    virtual ~IGameEconomyId() = default;

    virtual std::string Create() const = 0;
};

class GuidGameEconomyId final : public IGameEconomyId {
public:
    std::string Create() const override { return Engine::Guid::New(); }
};

} // namespace KorvaneModules::Purchasing
