#include "composition/internal/DIResolver.h"

#include "composition/Exceptions.h"

#include <stdexcept>

namespace KorvaneModules::DI {

DIResolver::DIResolver(const ConfigurationQuery& configurationQuery, Producers& producers, ProductCache& productCache)
    : recursiveResolver(configurationQuery, producers, productCache, *this)
    , producers(producers)
{
}

AnyRef DIResolver::ResolveIntoDependantType(TypeId type, TypeId consumer)
{
    const Producers::List& consumers = producers.FindProducers(consumer);
    if (consumers.empty())
        throw std::out_of_range(
            "Nothing can be resolved for a type that the container doesn't build: " + TypeName(consumer));
    return Resolve({{type}, consumers.front()});
}

AnyRef DIResolver::Resolve(const ConsumingInjection& injection)
{
    const bool isOwnBatch = !errorBatch;
    if (isOwnBatch)
        BeginResolveBatch();
    const Ref<IProduct> product = recursiveResolver.Resolve(injection);
    if (isOwnBatch)
        EndResolveBatch();
    return product->GetInstance(injection.parameter.Type);
}

void DIResolver::BeginResolveBatch()
{
    if (errorBatch)
        throw std::logic_error("Cannot start a resolve batch within an existing batch.");
    errorBatch.emplace();
    resolveBatchStarted.Raise();
}

void DIResolver::EndResolveBatch()
{
    if (!errorBatch)
        throw std::logic_error("No resolve batch to end.");
    resolveBatchEnded.Raise();
    if (!errorBatch->empty())
        throw ResolveException(*errorBatch);
    errorBatch.reset();
}

} // namespace KorvaneModules::DI
