/*
 * Follows the resolver's two events: a step is pushed before it is answered and popped afterwards,
 * so the steps show who waits for whom. What would go on forever ends in an exception before its
 * step is pushed.
 */
#include "composition/internal/ResolveStack.h"

#include "composition/Exceptions.h"
#include "composition/internal/RecursiveResolver.h"

#include <algorithm>
#include <fmt/format.h>
#include <stdexcept>

namespace KorvaneModules::DI {

namespace {
constexpr size_t DeepestDependency = 100;
} // namespace

ResolveStack::ResolveStack(RecursiveResolver& resolver)
    : preResolveStep(resolver.PreResolveStep.Subscribe([this](const Ref<ResolveStep>& step) { WillAcquireNode(step); }))
    , postResolveStep(resolver.PostResolveStep.Subscribe([this](const Ref<ResolveStep>&) { DidAcquireNode(); }))
{
}

void ResolveStack::WillAcquireNode(const Ref<ResolveStep>& step)
{
    // Requests from outside have no consumer in common: a constructor that asks the resolver is caught here too.
    const IProducer* const consumer = step->InjectionPoint.consumer;
    // If A needs B and B needs A, A turns up again as a consumer while its first step is open.
    // Several needs of one consumer don't clash, since each step is closed before the next opens.
    if (std::any_of(steps.begin(), steps.end(),
            [consumer](const Ref<ResolveStep>& open) { return open->InjectionPoint.consumer == consumer; }))
        throw CyclicDependencyException(*this, consumer);
    // With 100 steps open another one still gets in; with 101 it throws.
    if (steps.size() > DeepestDependency)
        throw std::overflow_error(fmt::format("Dependency depth exceeded {}. Suspicious behavior.", DeepestDependency));
    steps.push_back(step);
}

void ResolveStack::DidAcquireNode()
{
    steps.pop_back();
}

} // namespace KorvaneModules::DI
