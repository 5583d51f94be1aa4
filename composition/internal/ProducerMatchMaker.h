#pragma once

#include "composition/ResolveStep.h"
#include "composition/internal/Producers.h"

namespace KorvaneModules::DI {

class ConfigurationQuery;
class ResolveStack;

/// Finds the one producer for what is wanted.
class ProducerMatchMaker {
public:
    ProducerMatchMaker(
        const ConfigurationQuery& configurationQuery, Producers& producers, const ResolveStack& resolveStack)
        : configurationQuery(configurationQuery)
        , producers(producers)
        , resolveStack(resolveStack)
    {
    }

    MatchResult FindMatchingProducer(const ConsumingInjection& injection) const;

private:
    /// A builder or composer goes before plain classes, which are often there for its own use. Null when there are
    /// several, or several plain classes and nothing else.
    static const IProducer* ChooseBuilderOverClassWithNoAmbiguity(const Producers::List& candidates);

    const ConfigurationQuery& configurationQuery;
    Producers& producers;
    const ResolveStack& resolveStack;
};

} // namespace KorvaneModules::DI
