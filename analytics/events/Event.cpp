/*
 * Writes an event as one readable line, leaving out parameters without a value.
 */
#include "analytics/events/Event.h"

#include "runtime/json/JsonText.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

std::string Event::ToString() const
{
    std::string line = Name;
    for (const Parameter& parameter : EncodedParameters) {
        // Strings go through JSON for quotes and escapes, so spaces or line breaks inside them
        // can't blur the line.
        if (const auto* const text = std::get_if<std::string>(&parameter.Value))
            line += " " + parameter.Id + "=" + JsonText::Write(JsonValue(*text));
        else if (HasValue(parameter.Value))
            line += " " + parameter.ToString();
    }
    return line;
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
