/*
 * Checks an event's default parameters against the names expected for its kind. The three public
 * methods differ only in the list they fetch from ValidDefaultParameterRepository; one shared
 * function compares and throws.
 */
#include "analytics/events/DefaultParameterValidator.h"

#include "analytics/events/ValidParameters.h"

#include <algorithm>
#include <fmt/format.h>
#include <stdexcept>

namespace KorvaneModules::KorvaneAnalyticsModule {

namespace {

void Validate(const Event& event, const std::vector<std::string>& names)
{
    // Names are checked before the count, so that a stray parameter is reported by name and not
    // just as a wrong number.
    for (const Parameter& parameter : event.DefaultParameters) {
        if (std::ranges::find(names, parameter.Id) == names.end()) {
            throw std::runtime_error(fmt::format("Unexpected default event parameter name for event {}. Parameter={}",
                event.Name, parameter.ToString()));
        }
    }
    // Catches missing parameters: if four names are expected and three of them are present, the
    // loop passes and this reports Expected=4, Found=3.
    if (event.DefaultParameters.size() != names.size()) {
        throw std::runtime_error(
            fmt::format("Unexpected number of default event parameter names for event {}. Expected={}, Found={}",
                event.Name, names.size(), event.DefaultParameters.size()));
    }
}

} // namespace

void DefaultParameterValidator::ValidateNormalEvent(const Event& event) const
{
    Validate(event, ValidDefaultParameterRepository::GetDefaultParameterNamesForNormalEvent());
}

void DefaultParameterValidator::ValidateUnregisteredDeviceEvent(const Event& event) const
{
    Validate(event, ValidDefaultParameterRepository::GetDefaultParameterNamesForUnregisteredDeviceEvent());
}

void DefaultParameterValidator::ValidateGlobalStateEvent(const Event& event) const
{
    Validate(event, ValidDefaultParameterRepository::GetDefaultParameterNamesForGlobalStateEvent());
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
