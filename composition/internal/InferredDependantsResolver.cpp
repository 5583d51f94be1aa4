#include "composition/internal/InferredDependantsResolver.h"

#include "composition/IProducer.h"
#include "composition/internal/ConfigurationQuery.h"

#include <utility>

namespace KorvaneModules::DI {

InferredDependantsResolver::InferredDependantsResolver(
    const ConfigurationQuery& configurationQuery, const Producers& producers, RecursiveResolver& resolver)
    : configurationQuery(configurationQuery)
    , producers(producers)
    , resolver(resolver)
    , preResolveStep(resolver.PreResolveStep.Subscribe([this](const Ref<ResolveStep>&) { ++recursiveDepth; }))
    , postResolveStep(resolver.PostResolveStep.Subscribe([this](const Ref<ResolveStep>& step) { DidResolve(*step); }))
{
}

void InferredDependantsResolver::DidResolve(const ResolveStep& step)
{
    --recursiveDepth;
    if (const IProducer* const producer = step.Construction ? step.Result->GetProducer() : nullptr) {
        for (const TypeId type : configurationQuery.TypesNeedingDependantSystems()) {
            if (producer->FindMatchingOutput(type))
                enqueuedTypes.Add(type);
        }
    }
    if (recursiveDepth == 0)
        ResolveDependants();
}

void InferredDependantsResolver::ResolveDependants()
{
    for (const TypeId type : std::exchange(enqueuedTypes, {})) {
        for (const IProducer* const producer : producers.FindProducersInjectingType(type)) {
            if (producer->Anatomy() == IProduct::Anatomy::Composite)
                resolver.Resolve({{producer->ConstructingType()}, nullptr});
        }
    }
}

} // namespace KorvaneModules::DI
