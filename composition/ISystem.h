#pragma once

namespace KorvaneModules::Foundation {

/// Marks a package's system object: what it gives away, others may ask for.
class ISystem {
public:
    virtual ~ISystem() = default;
};

} // namespace KorvaneModules::Foundation
