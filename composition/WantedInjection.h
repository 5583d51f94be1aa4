#pragma once

#include "composition/Names.h"

#include <string>

namespace KorvaneModules::DI {

class IProducer;

/// What a consumer wants: a parameter's type and name. Also the key of every binding.
struct WantedInjection {
    TypeId Type;
    std::string Label = {}; // empty: by type alone

    bool operator==(const WantedInjection&) const = default;
};

/// One place that something is injected into.
struct ConsumingInjection {
    WantedInjection parameter;
    const IProducer* consumer = nullptr; // null: asked for from outside
};

} // namespace KorvaneModules::DI

template <> struct std::hash<KorvaneModules::DI::WantedInjection> {
    size_t operator()(const KorvaneModules::DI::WantedInjection& wanted) const
    {
        return wanted.Type.hash_code() + std::hash<std::string>()(wanted.Label);
    }
};
