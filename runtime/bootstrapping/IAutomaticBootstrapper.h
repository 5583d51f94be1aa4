#pragma once

#include "foundation/EngineNames.h"

#include <functional>
#include <vector>

namespace KorvaneModules::Foundation {

/// A simpler way to compose systems than the container, for tools and small programs: it builds each composer and
/// builder of a list as soon as what it takes is there. Main thread only.
class IAutomaticBootstrapper {
public:
    /// What composers and systems give, by its declared type, and the initial objects by their class.
    using BuildResults = OrderedMap<Engine::TypeId, Engine::AnyRef>;

    virtual ~IAutomaticBootstrapper() = default;

    /// `progress` is told before each attempt which share is built, so never 1. Throws a `BootstrapException` when
    /// some wait for what never comes; what was built by then stays.
    virtual const BuildResults& Boot(const std::function<void(float)>& progress = {}) = 0;
    /// Before `Boot`. Throws when there is one of its class already.
    virtual void AddBuildResult(const Engine::AnyRef& object) = 0;
    virtual void AddBuildResults(const std::vector<Engine::AnyRef>& objects) = 0;
    virtual const BuildResults& GetBuildResults() const = 0;
    /// The composers and builders, in the order in which they were made.
    virtual std::vector<Engine::TypeId> GetOrderAfterBuild() const = 0;
};

} // namespace KorvaneModules::Foundation
