#pragma once

#include "runtime/console/RuntimeConsole.h"

#include <functional>

namespace KorvaneModules::RuntimeConsole {

/// The console of scripts and tests; it has no window. A command is called by its name, or as "Context.Name" where two
/// have the same. Each argument is a word; a text as the last parameter takes all words that are left.
class TextConsole final : public IRuntimeConsole {
public:
    /// Those that the `CommandCollector` finds.
    static TextConsole WithAllCommands();

    void RegisterCommands(const std::vector<ConsoleCommand>& consoleCommands) override;
    /// What the command returns goes to the log.
    void ExecuteCommand(const std::string& command, const std::vector<std::string>& args) override;
    /// As "Context.Name".
    std::vector<std::string> GetCommandNames() const override;

    /// Gives what runs the command later. Throws now when there is none such, or the arguments don't fit.
    std::function<void()> Prepare(const std::string& command, std::vector<std::string> args) const;

private:
    const ConsoleCommand& Find(const std::string& name) const;

    std::vector<ConsoleCommand> commands;
};

} // namespace KorvaneModules::RuntimeConsole
