#pragma once

#include "analytics/state/GlobalStateBucketRepository.h"
#include "analytics/state/internal/StatefulRepository.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

/// The stateful parameters, bucket by bucket.
class GlobalStateParameterService {
public:
    explicit GlobalStateParameterService(Ref<StatefulRepository> repository);

    bool HasAnyTriggeringParametersChanged(const GlobalStateBucket& bucket) const;
    /// As they are now; those that nobody has registered in this run as they were last sent.
    std::vector<Parameter> GetParameters(const GlobalStateBucket& bucket) const;
    /// They count as sent from now on.
    void Consume(const std::vector<Parameter>& parameters) { repository->Update(parameters); }

private:
    bool HasChanged(const Parameter& parameter) const;
    bool IsTriggering(const Parameter& parameter) const;

    const Ref<StatefulRepository> repository;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
