#pragma once

#include "composition/IDIConfiguration.h"
#include "composition/IDIDebugData.h"
#include "composition/IDIInstanceLocator.h"
#include "composition/IDIResolver.h"

#include <memory>
#include <vector>

namespace KorvaneModules::DI {

class ConfigurationQuery;
class DIConfiguration;
class DIResolver;
class IProducerCreator;
class InferredDependantsResolver;
class ProductCache;
class Producers;
class RecursiveResolver;

/// Builds every system of the game. There is one, made at the start, and what it builds goes with it.
/// First bind, then resolve in a batch, then find what was built through the locator. Main thread only.
class DIContainer {
public:
    /// Serves every class of the game and its packages.
    DIContainer();
    /// Serves these types. Throws when one of them can't be built as what it claims to be.
    explicit DIContainer(const std::vector<TypeId>& types);
    /// With other ideas of what can be built; the first creator that wants a type gets it.
    DIContainer(const std::vector<TypeId>& types, const std::vector<std::unique_ptr<IProducerCreator>>& creators);
    ~DIContainer();

    IDIConfiguration& Configuration();
    IDIResolver& Resolver();
    const Ref<IDIInstanceLocator>& InstanceLocator() const { return instanceLocator; }

    /// Empty unless a recorder was set.
    const Ref<IDIDebugData>& DebugData() const { return debugData; }
    void SetDebugData(Ref<IDIDebugData> value) { debugData = std::move(value); }

    // For diagnostics.
    const DI::ProductCache& GetProductCache() const;
    const DI::Producers& GetProducers() const;
    DI::RecursiveResolver& GetRecursiveResolver();

private:
    std::unique_ptr<DI::Producers> producers;
    std::unique_ptr<ConfigurationQuery> configurationQuery;
    Ref<DI::ProductCache> productCache;
    std::unique_ptr<DIResolver> resolver;
    std::unique_ptr<DIConfiguration> configuration;
    Ref<IDIInstanceLocator> instanceLocator;
    std::unique_ptr<InferredDependantsResolver> inferredDependantsResolver;
    Ref<IDIDebugData> debugData;
};

} // namespace KorvaneModules::DI
