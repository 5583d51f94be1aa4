#pragma once

#include <string>
#include <string_view>

/// A text that a build of the game is made with. Reads as a `std::string`.
class BuildConstant {
public:
    /// The same in every build.
    static constexpr BuildConstant Fixed(std::string_view value) { return BuildConstant({}, value); }
    /// From the settings file that the build names.
    static constexpr BuildConstant FromSettings(std::string_view name) { return BuildConstant(name, {}); }
    /// The same, but empty when the file doesn't have it.
    static constexpr BuildConstant OptionalSetting(std::string_view name) { return BuildConstant(name, {}, true); }

    /// Throws when the settings file has no text of that name.
    std::string Value() const;
    operator std::string() const { return Value(); }

private:
    constexpr BuildConstant(std::string_view settingsName, std::string_view value, bool isOptional = false)
        : settingsName(settingsName)
        , value(value)
        , isOptional(isOptional)
    {
    }

    std::string_view settingsName;
    std::string_view value;
    bool isOptional;
};
