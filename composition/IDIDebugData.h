#pragma once

#include "composition/Names.h"

#include <chrono>
#include <memory>
#include <vector>

namespace KorvaneModules::DI {

class IProducer;
struct ResolveStep;

/// What is known of one producer that had a part in the run.
struct ProducerDebugData {
    const IProducer* producer;
    bool resolvedImplicitly = false; // because another one needed it
    bool resolvedExplicitly = false; // asked for from outside
    double constructionTime = 0.0; // ms, in its constructor
    OrderedSet<ProducerDebugData*> dependencies = {};
    OrderedSet<ProducerDebugData*> consumers = {};
};

/// One step of a run, with the steps that it needed.
struct ResolveStepDebugData {
    Ref<const ResolveStep> step; // none at the root
    double resolveTime = 0.0; // ms, with everything below it
    const ProducerDebugData* producerDebugData = nullptr; // null when something was bound or nothing was found
    ResolveStepDebugData* parent = nullptr;
    std::vector<std::unique_ptr<ResolveStepDebugData>> children = {}; // in the order of their start
    std::chrono::steady_clock::time_point startTime = {};
};

/// How a run went.
class IDIDebugData {
public:
    virtual ~IDIDebugData() = default;
    /// Stands for the batch; null when nothing was recorded.
    virtual const ResolveStepDebugData* Root() const = 0;
    virtual std::vector<const ProducerDebugData*> GetProducerMetrics() const = 0;
};

class EmptyDebugData final : public IDIDebugData {
public:
    const ResolveStepDebugData* Root() const override { return nullptr; }
    std::vector<const ProducerDebugData*> GetProducerMetrics() const override { return {}; }
};

} // namespace KorvaneModules::DI
