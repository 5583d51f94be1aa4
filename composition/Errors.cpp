/*
 * Turns each kind of wiring fault into finished text at the moment the error object is made. The
 * constructors format their message from the producers, products and injections they are given and
 * pass it to the base Error, which adds a dump of the resolve stack. Only strings are kept, apart
 * from the type in DuplicateInstanceError, so the text stays the same when the stack changes
 * later.
 */
#include "composition/Errors.h"

#include "composition/IProducer.h"
#include "composition/ResolveStep.h"
#include "composition/internal/ResolveStackPrintout.h"
#include "engine/core/Guard.h"

#include <fmt/format.h>

namespace KorvaneModules::DI {

namespace {

std::string ListCandidates(const ConsumingInjection& injection, const std::vector<const IProducer*>& candidates)
{
    // A request from outside has no consumer, so its name is left empty instead of following the
    // null pointer.
    std::string text = fmt::format("Multiple providers of {} wanted by {}: Possible candidates are:\n",
        SimpleTypeName(injection.parameter.Type), injection.consumer ? injection.consumer->Name() : "");
    for (const IProducer* const candidate : candidates)
        text += TypeName(candidate->ConstructingType()) + "\n";
    return text;
}

std::string DescribeCaught(const std::exception_ptr& caught)
{
    const Engine::ExceptionReport report = Engine::Guard::Describe(caught);
    return report.typeName + ": " + report.message + "\n" + report.stack.Text();
}

// Goes by the wrapped object and not by the producer, because a product that nobody built has a
// null producer.
std::string MadeTypeName(const IProduct& product)
{
    return SimpleTypeName(product.WrappedInstance().Type());
}

} // namespace

// The dump is taken from the stack as it stands now, so an error has to be made while the failing
// step is still open. In the initializers, message means the parameter, which is moved into the
// member of the same name.
Error::Error(const ResolveStack& stack, std::string message)
    : stackDump(ResolveStackPrintout::DumpStackForException(stack))
    , message(std::move(message))
{
}

MissingCandidatesError::MissingCandidatesError(const ResolveStack& stack, const ConsumingInjection& injection)
    : Error(stack, "No candidates for " + SimpleTypeName(injection.parameter.Type))
{
}

AmbiguityError::AmbiguityError(
    const ResolveStack& stack, const ConsumingInjection& injection, const std::vector<const IProducer*>& candidates)
    : Error(stack, ListCandidates(injection, candidates))
{
}

ConstructionError::ConstructionError(
    const ResolveStack& stack, const IProducer& producer, const std::exception_ptr& caught)
    : Error(stack, fmt::format("Caught exception in {} :\n {}", producer.Name(), DescribeCaught(caught)))
{
}

ProductHavingNullError::ProductHavingNullError(
    const ResolveStack& stack, const IProduct& product, const WantedInjection& wanted)
    : Error(stack,
          fmt::format("{} is returning NULL when asked for {}. Check that it is initialized when constructed or built.",
              MadeTypeName(product), SimpleTypeName(wanted.Type)))
{
}

UninitializedProduct::UninitializedProduct(
    const ResolveStack& stack, const IProduct& product, const ProducedType& output)
    : Error(stack,
          fmt::format("'{} {}' is NULL in {}. Check that it is initialized when constructed or built.",
              SimpleTypeName(output.Type), output.Label, MadeTypeName(product)))
{
}

// The first step must already have its Result, since it is dereferenced here. The name shown for
// it is that of the object the step made, which can differ from the duplicated type when that
// object merely brought the instance along.
DuplicateInstanceError::DuplicateInstanceError(const ResolveStack& stack, TypeId type, const ResolveStep& first)
    : Error(stack,
          fmt::format("{} created twice. First created resolving {}. (Are we injecting/configuring concrete types?)",
              SimpleTypeName(type), MadeTypeName(*first.Result)))
    , instanceType(type)
{
}

} // namespace KorvaneModules::DI
