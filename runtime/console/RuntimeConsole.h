/*
 * Defines the interface through which commands are registered, run and listed, with a do-nothing
 * implementation and a system builder that takes a console. Callers can use an IRuntimeConsole
 * without asking whether a real console is behind it: the null one ignores registrations and calls
 * and lists no names.
 */
#pragma once

#include "composition/ISystemBuilder.h"
#include "foundation/EngineNames.h"
#include "runtime/console/ConsoleCommand.h"

#include <string>
#include <vector>

namespace KorvaneModules::RuntimeConsole {

/// Where developers run commands by name while the game runs.
class IRuntimeConsole {
public:
    virtual ~IRuntimeConsole() = default;

    virtual void RegisterCommands(const std::vector<ConsoleCommand>& consoleCommands) = 0;
    virtual void ExecuteCommand(const std::string& command, const std::vector<std::string>& args) = 0;
    virtual std::vector<std::string> GetCommandNames() const = 0;

    static void Describe(TypeDescription<IRuntimeConsole>&) { }
};

/// Has no commands.
class NullRuntimeConsole final : public IRuntimeConsole {
public:
    void RegisterCommands(const std::vector<ConsoleCommand>&) override { }
    void ExecuteCommand(const std::string&, const std::vector<std::string>&) override { }
    std::vector<std::string> GetCommandNames() const override { return {}; }

    static void Describe(TypeDescription<NullRuntimeConsole>& type);
};

// Build makes a new, empty System on each call; the console passed to the constructor isn't kept.
// GetSystemType must name the same type that Build makes.
class RuntimeConsoleSystemBuilder final : public Foundation::ISystemBuilder {
public:
    struct System final : Foundation::ISystem {
        static void Describe(TypeDescription<System>& type);
    };

    explicit RuntimeConsoleSystemBuilder(const Ref<IRuntimeConsole>&) { }

    Ref<Foundation::ISystem> Build() override { return MakeRef<System>(); }
    Engine::TypeId GetSystemType() const override { return typeid(System); }

    static void Describe(TypeDescription<RuntimeConsoleSystemBuilder>& type);
};

} // namespace KorvaneModules::RuntimeConsole
