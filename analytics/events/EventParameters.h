#pragma once

#include <optional>
#include <string>

namespace KorvaneAnalytics {

/// Class attribute: the name under which events of the class are sent. The event's parameters are those of its stored
/// fields that are a `RequiredParam`.
struct EventAttribute {
    std::string EventName;
    bool ValidationRequired = true;
};

/// A value that goes with each event of a class.
template <class T> struct RequiredParam {
    RequiredParam() = default;
    RequiredParam(T value)
        : paramValue(std::move(value))
    {
    }

    std::optional<T> paramValue;
};

} // namespace KorvaneAnalytics
