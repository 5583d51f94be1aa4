#pragma once

#include "composition/internal/ProducerMatchMaker.h"
#include "composition/internal/ResolveStack.h"

#include <memory>
#include <vector>

namespace KorvaneModules::DI {

class DIResolver;
class ListOfInstancesProducer;
class ProductCache;
struct TypeListSpecification;

/// Answers one wanted injection after the other, each with all that it needs.
class RecursiveResolver {
public:
    Event<const Ref<ResolveStep>&> PreResolveStep;
    Event<const Ref<ResolveStep>&> PostResolveStep;

    RecursiveResolver(const ConfigurationQuery& configurationQuery, Producers& producers, ProductCache& productCache,
        DIResolver& errorCollector);
    ~RecursiveResolver();

    Ref<IProduct> Resolve(const ConsumingInjection& injection);
    const ResolveStack& Stack() const { return resolveStack; }

private:
    /// In this order: a bound object, a bound list, what is built already, what is built now.
    Ref<IProduct> Answer(ResolveStep& step);
    Ref<IProduct> BuildList(ResolveStep& step, const TypeListSpecification& bound);
    /// Resolves what the producer needs, then calls it, also when something is missing: what fails inside is collected.
    ConstructionResult ConstructProduct(const IProducer& producer);

    ResolveStack resolveStack;
    const ConfigurationQuery& configurationQuery;
    ProductCache& productCache;
    ProducerMatchMaker producerMatchMaker;
    std::vector<std::unique_ptr<ListOfInstancesProducer>> listProducers; // Steps that diagnostics keep refer to them.
    DIResolver& errorCollector;
};

} // namespace KorvaneModules::DI
