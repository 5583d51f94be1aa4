/*
 * Collects the declared parameter types of all the buckets' events, then removes each stored value
 * whose name or type no longer fits. Without this, a value that no provider supplies any more
 * could be carried into new events from the store.
 */
#include "analytics/state/internal/GlobalStateRepositoryCleaner.h"

#include "analytics/events/EventDefinitionRepository.h"
#include "analytics/state/GlobalStateBucketRepository.h"
#include "analytics/state/internal/StatefulRepository.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

void GlobalStateRepositoryCleaner::DoCleanup() const
{
    OrderedMap<std::string, std::optional<ParameterValueType>> declaredTypes;
    for (const Ref<GlobalStateBucket>& bucket : buckets.GetAllBuckets()) {
        for (const ParameterInfo& info : definitions.GetEventDefinition(bucket->GlobalStateEventName())->Parameters)
            declaredTypes.TryAdd(info.ParameterName, info.ParameterType());
    }
    // The loop runs over a copy, so removing entries doesn't disturb it. A value stored as Int32
    // goes when its parameter is now declared as Int64.
    for (const Parameter& stored : values.GetAllPrevious()) {
        const auto* const declared = declaredTypes.Find(stored.Id);
        if (!declared || *declared != stored.ValueType)
            values.Remove(stored.Id);
    }
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
