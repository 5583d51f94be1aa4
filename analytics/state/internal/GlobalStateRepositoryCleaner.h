#pragma once

namespace KorvaneModules::KorvaneAnalyticsModule {

class GlobalStateBucketRepository;
class IEventDefinitionRepository;
class StatefulRepository;

/// Forgets the last values of parameters that this version of the game doesn't send, or sends as another type.
struct GlobalStateRepositoryCleaner {
    StatefulRepository& values;
    const IEventDefinitionRepository& definitions;
    const GlobalStateBucketRepository& buckets;

    /// Throws for a bucket without a definition.
    void DoCleanup() const;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
