#pragma once

#include "analytics/events/IAnalytics.h"

#include <string>
#include <utility>
#include <vector>

/// Hears the analytics events that are logged while it lives, without the events of the buckets and their ids.
/// The game announces the events of its boot when that is over.
///
///     LoggedEvents events(*game.Get<IAnalytics>());
///     EXPECT_THAT(events.Names(), ElementsAre("economyChange", "gameItemUsed"));
///     EXPECT_EQ(events.Value(1, "Amount"), "1200");
class LoggedEvents {
public:
    using Event = KorvaneModules::KorvaneAnalyticsModule::Event;

    explicit LoggedEvents(KorvaneModules::Analytics::Interfaces::IAnalytics& analytics)
        : logged(analytics.EventLogged().Subscribe([this](const Event& event) { Add(event); }))
    {
    }

    std::vector<std::string> Names() const
    {
        std::vector<std::string> names;
        for (const Event& event : all)
            names.push_back(event.Name);
        return names;
    }
    /// Each as `./play --events` prints it.
    std::vector<std::string> Lines() const
    {
        std::vector<std::string> lines;
        for (const Event& event : all)
            lines.push_back(event.ToString());
        return lines;
    }
    /// A parameter of the event at that place, as text; none when it has no value.
    std::optional<std::string> Value(size_t place, std::string_view parameterName) const
    {
        for (const auto& parameter : all.at(place).EncodedParameters) {
            if (parameter.Id == parameterName && KorvaneModules::KorvaneAnalyticsModule::HasValue(parameter.Value))
                return KorvaneModules::KorvaneAnalyticsModule::ToText(parameter.Value);
        }
        return std::nullopt;
    }
    void Clear() { all.clear(); }

    std::vector<Event> all;

private:
    void Add(Event event)
    {
        std::erase_if(
            event.EncodedParameters, [](const auto& parameter) { return parameter.Id.ends_with("GlobalState"); });
        if (!event.Name.ends_with("GlobalState"))
            all.push_back(std::move(event));
    }

    Engine::Subscription logged;
};
