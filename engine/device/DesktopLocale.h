#pragma once

#include "engine/device/SystemLanguage.h"

#include <optional>
#include <string>

namespace Engine {

/// The language that a desktop is set to.
struct DesktopLocale {
    SystemLanguage language;
    /// As in "de_DE".
    std::string locale;

    /// From "de_DE.UTF-8@euro" and the like. None for "C", "POSIX" and whatever else names no language.
    static std::optional<DesktopLocale> Parse(std::string_view text);
    /// From the first of LC_ALL, LC_MESSAGES and LANG that is set.
    static std::optional<DesktopLocale> FromEnvironment();
    /// The phone that the desktop stands in for takes it over, where there is one. Before the first scene.
    static void HandToDevice();
};

} // namespace Engine
