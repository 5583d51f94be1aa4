/*
 * Keeps a list of commands and runs them from words of text. ExecuteCommand calls Prepare, which
 * finds the one command of that name, fits the words to its parameters, turns each into a value
 * with ValueText and returns a closure that invokes the function and logs its result. Name and
 * arguments are checked before that closure exists, so a wrong call throws without running the
 * command.
 */
#include "runtime/console/TextConsole.h"

#include "engine/core/Log.h"
#include "runtime/console/CommandCollector.h"
#include "runtime/console/internal/ValueText.h"

#include <fmt/ranges.h>
#include <stdexcept>

namespace KorvaneModules::RuntimeConsole {

using Engine::AnyRef;
using Parameters = std::vector<Engine::TypeInfo::Parameter>;

namespace {

std::string FullName(const ConsoleCommand& command)
{
    return command.commandContext + "." + command.commandName;
}

/// A name may begin with a heading, "[Native_Crash]", which nobody has to type.
bool IsCalled(const ConsoleCommand& command, const std::string& name)
{
    // For "[Native_Crash]Abort" in the context "Debug", the names "Abort", "[Native_Crash]Abort"
    // and "Debug.[Native_Crash]Abort" match, but "Debug.Abort" doesn't.
    return command.commandName == name || FullName(command) == name || command.commandName.ends_with("]" + name);
}

// Leaves the words alone when there are none too many or the last parameter isn't a text; Prepare
// then compares the counts.
void JoinSurplusWords(const Parameters& parameters, std::vector<std::string>& words)
{
    if (parameters.empty() || words.size() <= parameters.size()
        || parameters.back().type->kind != Engine::ValueKind::Text)
        return;
    // With two parameters and the words a, b, c, d, last points at b, which becomes "b c d", and
    // the resize drops c and d. The format call finishes its string before the assignment, so b is
    // intact while it is joined.
    const auto last = words.begin() + std::ssize(parameters) - 1;
    *last = fmt::format("{}", fmt::join(last, words.end(), " "));
    words.resize(parameters.size());
}

std::string Usage(const ConsoleCommand& command)
{
    std::string usage = command.commandName;
    for (const auto& parameter : command.methodInfo->Parameters())
        usage += " <" + parameter.name + ">";
    return usage;
}

} // namespace

TextConsole TextConsole::WithAllCommands()
{
    TextConsole console;
    console.RegisterCommands(
        CommandCollector(ReflectionUtilities::RuntimeAssembliesScannerFactory::Create()).Collect());
    return console;
}

void TextConsole::RegisterCommands(const std::vector<ConsoleCommand>& consoleCommands)
{
    for (const ConsoleCommand& command : consoleCommands) {
        // Prepare and Usage dereference methodInfo, so a command without one is refused here.
        // Commands before it in the list stay registered.
        if (!command.methodInfo)
            throw std::invalid_argument("The command " + FullName(command) + " has no function");
        commands.push_back(command);
    }
}

void TextConsole::ExecuteCommand(const std::string& command, const std::vector<std::string>& args)
{
    Prepare(command, args)();
}

std::vector<std::string> TextConsole::GetCommandNames() const
{
    std::vector<std::string> names;
    for (const ConsoleCommand& command : commands)
        names.push_back(FullName(command));
    return names;
}

std::function<void()> TextConsole::Prepare(const std::string& command, std::vector<std::string> args) const
{
    const ConsoleCommand& found = Find(command);
    const ReflectionUtilities::Method method = *found.methodInfo;
    const Parameters& parameters = method.Parameters();
    JoinSurplusWords(parameters, args);
    if (args.size() != parameters.size())
        throw std::invalid_argument(fmt::format("the command is written \"{}\"", Usage(found)));

    std::vector<AnyRef> arguments;
    for (size_t i = 0; i < args.size(); ++i) {
        arguments.push_back(ValueText::Read(*parameters[i].type, args[i]));
        if (!arguments.back())
            throw std::invalid_argument(fmt::format("\"{}\" is no {} for {}", args[i], parameters[i].name, command));
    }
    // The closure holds copies, not references into the list of commands, so it outlives later
    // registrations and the console itself.
    return [command, method, arguments] {
        if (const AnyRef result = method.Invoke(nullptr, arguments))
            Engine::Log::Plain("{}: {}", command, ValueText::Write(*method.Info().result, result));
    };
}

const ConsoleCommand& TextConsole::Find(const std::string& name) const
{
    const ConsoleCommand* found = nullptr;
    // Goes on after the first match to detect a second: with A.Run and B.Run, "Run" throws and
    // "A.Run" finds one.
    for (const ConsoleCommand& command : commands) {
        if (!IsCalled(command, name))
            continue;
        if (found)
            throw std::invalid_argument(fmt::format("{} may be {} or {}", name, FullName(*found), FullName(command)));
        found = &command;
    }
    if (!found) {
        throw std::invalid_argument(
            fmt::format("there is no command \"{}\"; there are {}", name, fmt::join(GetCommandNames(), ", ")));
    }
    return *found;
}

} // namespace KorvaneModules::RuntimeConsole
