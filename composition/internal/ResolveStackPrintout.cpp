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
        const auto& [parameter, consumer] = step->InjectionPoint;
        if (consumer) {
            text += fmt::format("{} [{} {}] <-- {}\n", consumer->Name(), TypeName(parameter.Type), parameter.Label,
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
    bool isInChain = false;
    for (const Ref<ResolveStep>& step : stack.Steps()) {
        const IProducer* const consumer = step->InjectionPoint.consumer;
        isInChain = isInChain || consumer == dependant;
        if (isInChain)
            text += ConsumerName(consumer) + " --> ";
    }
    return text + ConsumerName(dependant);
}

} // namespace KorvaneModules::DI
