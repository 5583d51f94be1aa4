/*
 * Turns the open steps of a ResolveStack into text for errors, either as a full listing or as the
 * chain of consumers in a cycle. Null is expected in both: a null consumer stands for a request
 * from outside, and a step without a match or a chosen producer is printed as unresolved.
 */
#include "composition/internal/ResolveStackPrintout.h"

#include "composition/IProducer.h"
#include "composition/internal/ResolveStack.h"

#include <fmt/format.h>
#include <ranges>

namespace KorvaneModules::DI {

namespace {

std::string ProducerName(const ResolveStep& step)
{
    return step.Match && step.Match->ChosenProducer ? step.Match->ChosenProducer->Name() : "<unresolved>";
}

std::string ConsumerName(const IProducer* consumer)
{
    return consumer ? consumer->Name() : "<request from outside>";
}

} // namespace

std::string ResolveStackPrintout::DumpStackForException(const ResolveStack& stack)
{
    std::string text = "--Resolve Stack--:\n";
    for (const Ref<ResolveStep>& step : std::views::reverse(stack.Steps())) {
        // A request from outside has no consumer to name, so it gets a shorter line.
        if (const IProducer* const consumer = step->InjectionPoint.consumer) {
            text += fmt::format("{} [{} {}] <-- {}\n", consumer->Name(), ArgumentTypeName(*step), ArgumentLabel(*step),
                ProducerName(*step));
        } else {
            text += "Resolving " + ProducerName(*step) + "\n";
        }
    }
    return text;
}

std::string ResolveStackPrintout::DumpChainFromDependant(const ResolveStack& stack, const IProducer* dependant)
{
    std::string text;
    // With the open consumers null, A and B and the dependant A, this starts at 1 and gives A -->
    // B --> A. For a dependant that isn't on the stack it starts at Count, so the loop is skipped
    // and just the name comes out.
    for (size_t i = IndexOf(stack, dependant).value_or(stack.Count()); i < stack.Count(); ++i)
        text += ConsumerName(stack[i].InjectionPoint.consumer) + " --> ";
    return text + ConsumerName(dependant);
}

std::string ResolveStackPrintout::ArgumentTypeName(const ResolveStep& step)
{
    return TypeName(step.InjectionPoint.parameter.Type);
}

std::string ResolveStackPrintout::ArgumentLabel(const ResolveStep& step)
{
    return step.InjectionPoint.parameter.Label;
}

std::optional<size_t> ResolveStackPrintout::IndexOf(const ResolveStack& stack, const IProducer* producer)
{
    for (size_t i = 0; i < stack.Count(); ++i) {
        if (stack[i].InjectionPoint.consumer == producer)
            return i;
    }
    return std::nullopt;
}

} // namespace KorvaneModules::DI
