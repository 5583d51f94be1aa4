#pragma once

#include "composition/internal/RecursiveResolver.h"

namespace KorvaneModules::DI {

/// Builds, as soon as certain types are on offer, every system that takes one: see
/// `IDIConfiguration::ResolveDependantSystemsWhenResolving`.
class InferredDependantsResolver {
public:
    InferredDependantsResolver(
        const ConfigurationQuery& configurationQuery, const Producers& producers, RecursiveResolver& resolver);

private:
    void DidResolve(const ResolveStep& step);
    void ResolveDependants();

    int recursiveDepth = 0; // steps that are open
    const ConfigurationQuery& configurationQuery;
    const Producers& producers;
    RecursiveResolver& resolver;
    OrderedSet<TypeId> enqueuedTypes;
    Subscription preResolveStep;
    Subscription postResolveStep;
};

} // namespace KorvaneModules::DI
