#pragma once

#include "composition/ISystem.h"
#include "engine/core/Ref.h"
#include "engine/core/TypeId.h"

namespace KorvaneModules::Foundation {

/// Wires a package by hand. Its constructor takes what the package needs.
class ISystemBuilder {
public:
    virtual ~ISystemBuilder() = default;

    virtual Engine::Ref<ISystem> Build() = 0;
    virtual Engine::TypeId GetSystemType() const = 0;
};

} // namespace KorvaneModules::Foundation
