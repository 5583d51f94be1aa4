/*
 * Compares the current stateful parameters with the last sent ones and gathers those that belong
 * to a bucket. The repository holds both sides, and this class keeps no state of its own. Once a
 * caller has passed the gathered values to `Consume`, the same values no longer count as changed.
 */
#include "analytics/state/internal/GlobalStateParameterService.h"

#include <algorithm>
#include <cmath>

namespace KorvaneModules::KorvaneAnalyticsModule {

namespace {

bool IsNotANumber(const ParameterValue& value)
{
    const double* const number = std::get_if<double>(&value);
    return number && std::isnan(*number);
}

} // namespace

GlobalStateParameterService::GlobalStateParameterService(Ref<StatefulRepository> repository)
    : repository(std::move(repository))
{
}

bool GlobalStateParameterService::HasAnyTriggeringParametersChanged(const GlobalStateBucket& bucket) const
{
    return std::ranges::any_of(repository->GetAllCurrent(), [&](const Parameter& parameter) {
        return bucket.Contains(parameter.Id) && HasChanged(parameter) && IsTriggering(parameter);
    });
}

std::vector<Parameter> GlobalStateParameterService::GetParameters(const GlobalStateBucket& bucket) const
{
    std::vector<Parameter> parameters = repository->GetAllPrevious();
    for (const Parameter& current : repository->GetAllCurrent()) {
        // Current values replace the previous ones of the same id, and new ids are added. With
        // level 3 and coins 10 sent before, and level 4 and skin 2 now, the result is level 4,
        // coins 10 and skin 2.
        if (const auto known = std::ranges::find(parameters, current.Id, &Parameter::Id); known != parameters.end())
            *known = current;
        else
            parameters.push_back(current);
    }
    std::erase_if(parameters, [&](const Parameter& parameter) { return !bucket.Contains(parameter.Id); });
    return parameters;
}

bool GlobalStateParameterService::HasChanged(const Parameter& parameter) const
{
    if (!repository->HasPreviousValue(parameter.Id))
        return true;
    const ParameterValue& previous = repository->GetPreviousValue(parameter.Id);
    // NaN is unequal even to itself, so without the second test a parameter that stays NaN would
    // make its bucket due at each check.
    return previous != parameter.Value && !(IsNotANumber(previous) && IsNotANumber(parameter.Value));
}

bool GlobalStateParameterService::IsTriggering(const Parameter& parameter) const
{
    // A non-triggering parameter is still sent with its bucket, but its change alone doesn't make
    // the bucket due.
    return !Engine::Cast<INonTriggeringStatefulParameter>(repository->GetByName(parameter.Id));
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
