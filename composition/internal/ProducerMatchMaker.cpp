#include "composition/internal/ProducerMatchMaker.h"

#include "composition/Errors.h"
#include "composition/internal/ConfigurationQuery.h"
#include "composition/internal/ProducerKinds.h"

namespace KorvaneModules::DI {

MatchResult ProducerMatchMaker::FindMatchingProducer(const ConsumingInjection& injection) const
{
    MatchResult match{.Configuration = configurationQuery.TryGetSpecifiedType(injection)};
    const Producers::List& candidates = producers.FindProducers(
        match.Configuration ? match.Configuration->specification.typeToUse : injection.parameter.Type);
    if (candidates.empty()) {
        match.Error = MakeRef<MissingCandidatesError>(resolveStack, injection);
        return match;
    }
    match.ChosenProducer = ChooseBuilderOverClassWithNoAmbiguity(candidates);
    match.WasAutoSelected = match.ChosenProducer && candidates.size() > 1;
    if (!match.ChosenProducer)
        match.Error = MakeRef<AmbiguityError>(resolveStack, injection, candidates);
    return match;
}

const IProducer* ProducerMatchMaker::ChooseBuilderOverClassWithNoAmbiguity(const Producers::List& candidates)
{
    Producers::List plainClasses;
    Producers::List others;
    for (const IProducer* const candidate : candidates)
        (dynamic_cast<const ClassProducer*>(candidate) ? plainClasses : others).push_back(candidate);
    const Producers::List& preferred = others.empty() ? plainClasses : others;
    return preferred.size() == 1 ? preferred.front() : nullptr;
}

} // namespace KorvaneModules::DI
