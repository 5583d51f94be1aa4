/*
 * Resolves an injection depth first, with all that its producer needs before the producer itself.
 * Resolve puts two events around Answer, by which ResolveStack opens and closes the step. Answer
 * picks the source, and ConstructProduct calls Resolve again for each argument before it calls the
 * producer. The errors of a step go to errorCollector when it ends, so those of the inner steps
 * arrive first.
 */
#include "composition/internal/RecursiveResolver.h"

#include "composition/Errors.h"
#include "composition/internal/ConfigurationQuery.h"
#include "composition/internal/DIResolver.h"
#include "composition/internal/ProducerKinds.h"
#include "composition/internal/Product.h"
#include "composition/internal/ProductCache.h"
#include "engine/types/Types.h"

#include <chrono>

namespace KorvaneModules::DI {

RecursiveResolver::RecursiveResolver(const ConfigurationQuery& configurationQuery, Producers& producers,
    ProductCache& productCache, DIResolver& errorCollector)
    : resolveStack(*this)
    , configurationQuery(configurationQuery)
    , productCache(productCache)
    , producerMatchMaker(configurationQuery, producers, resolveStack)
    , errorCollector(errorCollector)
{
}

// Defined here because the header only declares ListOfInstancesProducer, and the unique_ptrs need
// the whole type to delete it.
RecursiveResolver::~RecursiveResolver() = default;

Ref<IProduct> RecursiveResolver::Resolve(const ConsumingInjection& injection)
{
    const Ref<ResolveStep> step = MakeRef<ResolveStep>(injection);
    // Goes before Answer: the stack's listener throws here on a cycle, before anything is looked
    // up for this step.
    PreResolveStep.Raise(step);
    step->Result = Answer(*step);
    PostResolveStep.Raise(step);
    for (const Ref<const Error>& error : step->EnumerateErrors())
        errorCollector.Add(error);
    return step->Result;
}

Ref<IProduct> RecursiveResolver::Answer(ResolveStep& step)
{
    if (const auto bound = configurationQuery.TryGetCustomInstance(step.InjectionPoint))
        return MakeRef<CustomInstance>(bound->specification.instanceToUse);
    if (const auto bound = configurationQuery.TryGetTypeList(step.InjectionPoint))
        return BuildList(step, bound->specification);

    step.Match = producerMatchMaker.FindMatchingProducer(step.InjectionPoint);
    const IProducer* const producer = step.Match->ChosenProducer;
    if (!producer)
        return MakeRef<BadProduct>();
    // A failure is stored as a BadProduct, so a producer that threw isn't called a second time.
    if (const Ref<IProduct> built = productCache.TryGetValue(*producer))
        return built;
    step.Construction = ConstructProduct(*producer);
    // Added after construction: when A needs B, the cache holds B before A, and its destructor
    // removes A first.
    productCache.Add(*producer, step.Construction->node);
    return step.Construction->node;
}

Ref<IProduct> RecursiveResolver::BuildList(ResolveStep& step, const TypeListSpecification& bound)
{
    const Engine::ValueType& typeOfList = *Types::FindList(step.InjectionPoint.parameter.Type);
    // Each bound list gets a producer of its own and stays out of productCache, so two consumers
    // don't share one product.
    listProducers.push_back(std::make_unique<ListOfInstancesProducer>(typeOfList, bound.typesToInject));
    step.Construction = ConstructProduct(*listProducers.back());
    const AnyRef list = step.Construction->node->WrappedInstance();
    return list ? Ref<IProduct>(MakeRef<ListOfInstancesResult>(list)) : step.Construction->node;
}

ConstructionResult RecursiveResolver::ConstructProduct(const IProducer& producer)
{
    ConstructionResult result;
    std::vector<AnyRef> arguments;
    for (const WantedInjection& wanted : producer.InjectionsNeeded()) {
        // The producer is passed as the consumer, which is what ResolveStack compares to find a
        // cycle. The call stands outside the try, so that exception passes through instead of
        // becoming a BadProduct.
        const Ref<IProduct> product = Resolve({wanted, &producer});
        AnyRef argument = product->GetInstance(wanted.Type);
        // Null is an error just where the product rules it out: a CustomInstance may be null on
        // purpose, and a BadProduct was reported where it failed.
        if (!argument && !product->CanBeNull())
            result.errors.push_back(MakeRef<ProductHavingNullError>(resolveStack, *product, wanted));
        arguments.push_back(std::move(argument));
    }

    // Starts after the arguments are resolved, so their time isn't counted here.
    const auto start = std::chrono::steady_clock::now();
    try {
        result.node = producer.Construct(arguments);
        result.node->SetProducer(&producer);
    } catch (...) {
        result.node = MakeRef<BadProduct>();
        result.errors.push_back(MakeRef<ConstructionError>(resolveStack, producer, std::current_exception()));
    }
    result.timeInMs = std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
    return result;
}

} // namespace KorvaneModules::DI
