#include "composition/internal/ProducerMatchMaker.h"

#include "composition/Errors.h"
#include "composition/internal/ConfigurationQuery.h"
#include "composition/internal/ProducerKinds.h"

namespace KorvaneModules::DI {

MatchResult ProducerMatchMaker::FindMatchingProducer(const ConsumingInjection& injection) const
{
    const TypeSpecification* const substitute = configurationQuery.TryGetSpecifiedType(injection);
    const Producers::List& candidates =
        producers.FindProducers(substitute ? substitute->typeToUse : injection.parameter.Type);
    if (candidates.size() == 1)
        return {.ChosenProducer = candidates.front()};
    if (candidates.empty())
        return {.Error = MakeRef<MissingCandidatesError>(resolveStack, injection)};
    if (const IProducer* const chosen = ChooseBuilderOverClassWithNoAmbiguity(candidates))
        return {.ChosenProducer = chosen, .WasAutoSelected = true};
    return {.Error = MakeRef<AmbiguityError>(resolveStack, injection, candidates)};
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
