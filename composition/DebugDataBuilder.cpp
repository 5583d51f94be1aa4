/*
 * Turns the resolver's events into a tree of timed steps and a graph of producers. A step that
 * starts becomes a child of the one still running, and when it finishes its time, its producer and
 * its consumer are noted. `topInStack` marks the running step and is back at the root when none
 * runs.
 */
#include "composition/DebugDataBuilder.h"

#include "composition/DIContainer.h"
#include "composition/internal/RecursiveResolver.h"

namespace KorvaneModules::DI {

namespace {

using Clock = std::chrono::steady_clock;

// The steady clock doesn't jump when the system time is changed. Fractions of a millisecond are
// kept.
double MillisecondsSince(Clock::time_point start)
{
    return std::chrono::duration<double, std::milli>(Clock::now() - start).count();
}

} // namespace

// The callbacks use the root, the stack pointer and the metrics, which the header therefore
// declares before the subscriptions: they exist before the first event and outlive the last. A
// further batch overwrites the root's times, while its steps join the same tree.
DebugDataBuilder::DebugDataBuilder(DIContainer& container)
    : preResolveStep(container.GetRecursiveResolver().PreResolveStep.Subscribe(
          [this](const Ref<ResolveStep>& step) { StepStarted(step); }))
    , postResolveStep(container.GetRecursiveResolver().PostResolveStep.Subscribe(
          [this](const Ref<ResolveStep>& step) { StepFinished(*step); }))
    , resolveBatchStarted(
          container.Resolver().ResolveBatchStarted().Subscribe([this] { root.startTime = Clock::now(); }))
    , resolveBatchEnded(container.Resolver().ResolveBatchEnded().Subscribe(
          [this] { root.resolveTime = MillisecondsSince(root.startTime); }))
{
}

void DebugDataBuilder::StepStarted(const Ref<ResolveStep>& step)
{
    auto node = std::make_unique<ResolveStepDebugData>();
    node->step = step;
    node->parent = topInStack;
    node->startTime = Clock::now();
    // The child is owned through a pointer, so its address holds when the parent's list of
    // children grows.
    topInStack = topInStack->children.emplace_back(std::move(node)).get();
}

// Relies on steps finishing in the reverse order of their start: the node on top is taken to
// belong to this step without a comparison.
void DebugDataBuilder::StepFinished(const ResolveStep& step)
{
    ResolveStepDebugData& node = *topInStack;
    topInStack = node.parent;
    // Includes the time of the steps nested in this one.
    node.resolveTime = MillisecondsSince(node.startTime);

    // A step without a producer keeps its place and time in the tree, but adds nothing to the
    // metrics.
    ProducerDebugData* const producer = MetricsOf(step.Result->GetProducer());
    if (!producer)
        return;
    // Right below the root a step was asked for directly, deeper down another step needed it. A
    // producer can earn both marks over time.
    node.producerDebugData = producer;
    (node.parent == &root ? producer->resolvedExplicitly : producer->resolvedImplicitly) = true;
    // A step that reuses a product has no construction, so the time measured first isn't lost.
    if (step.Construction)
        producer->constructionTime = step.Construction->timeInMs;
    // Records the edge from both ends. A step without a consumer has none.
    if (ProducerDebugData* const consumer = MetricsOf(step.InjectionPoint.consumer)) {
        consumer->dependencies.Add(producer);
        producer->consumers.Add(consumer);
    }
}

ProducerDebugData* DebugDataBuilder::MetricsOf(const IProducer* producer)
{
    if (!producer)
        return nullptr;
    // Looking up an unknown producer adds an empty slot, which is filled right away, so
    // GetProducerMetrics finds no null.
    std::unique_ptr<ProducerDebugData>& data = metrics[producer];
    if (!data)
        data = std::make_unique<ProducerDebugData>(producer);
    return data.get();
}

std::vector<const ProducerDebugData*> DebugDataBuilder::GetProducerMetrics() const
{
    std::vector<const ProducerDebugData*> all;
    for (const auto& [producer, data] : metrics)
        all.push_back(data.get());
    return all;
}

} // namespace KorvaneModules::DI
