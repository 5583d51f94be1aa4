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
    /// From the settings file too: the text called "DEVELOPMENT_" and the name, or else the one of that name.
    static constexpr BuildConstant DevelopmentSetting(std::string_view name)
    {
        BuildConstant constant = FromSettings(name);
        constant.prefersDevelopment = true;
        return constant;
    }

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
    bool prefersDevelopment = false;
};

/// Chooses between the values that a constant has in the kinds of builds.
class BuildKinds {
public:
    enum class Kind { Local, Adhoc, AppStore };
    static constexpr Kind ThisBuild = QUARLOW_DEVELOPMENT ? Kind::Local : Kind::AppStore;

    static constexpr BuildConstant Select(BuildConstant localBuildValue, BuildConstant adhocBuildValue,
        BuildConstant appStoreBuildValue, Kind kind = ThisBuild)
    {
        return kind == Kind::Local ? localBuildValue : kind == Kind::Adhoc ? adhocBuildValue : appStoreBuildValue;
    }

protected:
    /// A setting of which all builds but those for players may have a value of their own.
    static constexpr BuildConstant StagedSetting(std::string_view name)
    {
        const BuildConstant staged = BuildConstant::DevelopmentSetting(name);
        return Select(staged, staged, BuildConstant::FromSettings(name));
    }
};
