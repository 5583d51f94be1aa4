#pragma once

#include "runtime/types/Type.h"

#include <optional>
#include <string>

namespace KorvaneModules::RuntimeConsole {

enum class ConsoleCommandOptions { None = 0, CloseConsoleOnExecute = 1 };

/// Marks a static function as a command for developers:
///
///     type.Function<&Cheats::SetLives>("SetLives", "count").Marked(ConsoleCommand{"Lives", "Set", "Sets the lives"});
struct ConsoleCommand {
    /// The group that it belongs to.
    std::string commandContext;
    std::string commandName;
    std::string commandDescription;
    ConsoleCommandOptions options = ConsoleCommandOptions::None;
    /// The function that it marks, once the `CommandCollector` has found it.
    std::optional<ReflectionUtilities::Method> methodInfo = {};
};

} // namespace KorvaneModules::RuntimeConsole
