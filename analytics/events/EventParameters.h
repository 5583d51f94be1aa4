#pragma once

#include "analytics/events/ParameterValue.h"

#include <optional>
#include <string>
#include <utility>

namespace KorvaneAnalytics {

/// One parameter of an event. Without a value it is left out of what is sent.
template <class T, bool IsRequired> struct Param {
    static_assert(::KorvaneModules::KorvaneAnalyticsModule::Sendable<T>,
        "A parameter is a std::string, int32_t, int64_t, double, bool or Engine::DateTime");

    Param() = default;
    Param(std::nullopt_t) { }
    Param(T value)
        : paramValue(std::move(value))
    {
    }
    Param(std::optional<T> value)
        : paramValue(std::move(value))
    {
    }
    Param(const char* text)
        requires std::same_as<T, std::string>
        : paramValue(text ? std::optional<T>(text) : std::nullopt)
    {
    }

    ::KorvaneModules::KorvaneAnalyticsModule::ParameterValue GetValue() const
    {
        if (!paramValue)
            return {};
        return *paramValue;
    }
    /// Throws without a value.
    std::string ToString() const { return ::KorvaneModules::KorvaneAnalyticsModule::ToText(paramValue.value()); }

    std::optional<T> paramValue;
};

/// Expected with each event of its class.
template <class T> using RequiredParam = Param<T, true>;
template <class T> using OptionalParam = Param<T, false>;

} // namespace KorvaneAnalytics
