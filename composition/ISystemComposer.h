#pragma once

namespace KorvaneModules::SystemComposition {

/// Marks a package's composer: its constructor takes what the package needs, and its public members are what the
/// package gives to others.
class ISystemComposer {
public:
    virtual ~ISystemComposer() = default;
};

} // namespace KorvaneModules::SystemComposition
