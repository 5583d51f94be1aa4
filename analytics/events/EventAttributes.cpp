/*
 * Makes sure that a change reason is complete when it is made: each of its three texts passes one
 * check on its way into its member, so an object with a blank text never comes to exist.
 */
#include "analytics/events/EventAttributes.h"

#include "engine/text/Text.h"

#include <fmt/format.h>
#include <stdexcept>

namespace KorvaneModules::KorvaneAnalyticsModule {

namespace {

std::string NotBlank(std::string text, std::string_view argument, std::string_view message)
{
    // Trimming serves only the test, so "  " is refused while " new field " is kept with its
    // spaces.
    if (Engine::Text::Trim(text).empty())
        throw std::invalid_argument(fmt::format("{} (Parameter '{}')", message, argument));
    return text;
}

} // namespace

EventChangeReasonAttribute::EventChangeReasonAttribute(
    std::string reason, std::string developer, std::string stakeholder)
    : Reason(NotBlank(std::move(reason), "reason",
          "Reason cannot be null or empty. You need to provide a description of why this event changed"))
    , Developer(NotBlank(std::move(developer), "developer",
          "Developer cannot be null or empty. You need to provide the name of the person who made the change"))
    , Stakeholder(NotBlank(std::move(stakeholder), "stakeholder",
          "Stakeholder cannot be null or empty. You need to provide the name of the person who requested the change"))
{
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
