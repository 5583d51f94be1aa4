#pragma once

#include "composition/IDIDebugData.h"

namespace KorvaneModules::DI {

class DIContainer;

/// Records what a container resolves from now on: what needed what, and how long it took. Good as long as the
/// container lives.
class DebugDataBuilder final : public IDIDebugData {
public:
    explicit DebugDataBuilder(DIContainer& container);

    const ResolveStepDebugData* Root() const override { return &root; }
    std::vector<const ProducerDebugData*> GetProducerMetrics() const override;

private:
    void StepStarted(const Ref<ResolveStep>& step);
    void StepFinished(const ResolveStep& step);
    /// Null for bound objects and for what was not built.
    ProducerDebugData* MetricsOf(const IProducer* producer);

    ResolveStepDebugData root;
    ResolveStepDebugData* topInStack = &root;
    OrderedMap<const IProducer*, std::unique_ptr<ProducerDebugData>> metrics;
    Subscription preResolveStep;
    Subscription postResolveStep;
    Subscription resolveBatchStarted;
    Subscription resolveBatchEnded;
};

} // namespace KorvaneModules::DI
