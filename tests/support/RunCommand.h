#pragma once

#include "runtime/console/TextConsole.h"

/// Runs a console command at once, found and read as a script's is: `RunCommand("SetLanguage", {"DE"})`.
inline void RunCommand(const std::string& name, const std::vector<std::string>& arguments = {})
{
    KorvaneModules::RuntimeConsole::TextConsole::WithAllCommands().ExecuteCommand(name, arguments);
}
