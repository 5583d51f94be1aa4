/*
 * Loads the analytics event definitions and prints each as a heading line, followed by one
 * indented line for each parameter and then one for each global state parameter. ReportOnEvents
 * throws when the repository yields no definitions, so an empty printout can't pass for a good
 * result.
 */
#include "tools/inspect/EventsReport.h"

#include "analytics/events/EventDefinitionRepository.h"

#include <fmt/format.h>
#include <stdexcept>

using namespace KorvaneModules::KorvaneAnalyticsModule;

namespace {

void Print(const EventDefinition& event)
{
    // Each optional part brings its own leading comma, so an event without a category leaves no
    // stray separator.
    fmt::print("{}  {}{}{}{}\n", event.EventName, event.Hash, event.EventCategory.empty() ? "" : ", ",
        event.EventCategory, event.UnregisteredDeviceEvent ? ", also before the device is registered" : "");
    for (const ParameterInfo& parameter : event.Parameters) {
        fmt::print("    {:<11}{:<32}{}{}{}\n", parameter.EncodedName, parameter.ParameterName,
            parameter.ParameterTypeString.value_or("no type"), parameter.Required ? ", required" : "",
            parameter.IsPersonal ? ", personal" : "");
    }
    for (const GlobalStateParamInfo& bucket : event.GlobalStateParams)
        fmt::print("    {:<11}{:<32}global state\n", bucket.EncodedName, bucket.ParameterName);
}

} // namespace

void ReportOnEvents()
{
    const auto events = EventDefinitionRepository::Create()->GetAll();
    if (events.empty())
        throw std::runtime_error("There are no event definitions beside this program; the build writes them");
    for (const auto& event : events)
        Print(*event);
}
