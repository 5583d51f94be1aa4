#pragma once

#include "runtime/bootstrapping/IAutomaticBootstrapper.h"

#include <vector>

namespace KorvaneModules::Bootstrapping {

/// What a bootstrapper has built so far.
class ComposerEntitiesRepository {
public:
    using BuildResults = Foundation::IAutomaticBootstrapper::BuildResults;

    /// Throws when the type has one already. None is added like any other.
    void AddBuildResult(Engine::TypeId type, Engine::AnyRef result);
    /// All that a composer or a system gives. It stays alive with them, since they may refer back to it.
    void AddBuildResultsFrom(const Engine::AnyRef& giver);
    const BuildResults& GetBuildResults() const { return buildResults; }

    void AddToBuildOrder(Engine::TypeId composer) { buildOrder.push_back(composer); }
    const std::vector<Engine::TypeId>& BuildOrder() const { return buildOrder; }

private:
    BuildResults buildResults;
    std::vector<Engine::TypeId> buildOrder;
    std::vector<Engine::AnyRef> givers;
};

} // namespace KorvaneModules::Bootstrapping
