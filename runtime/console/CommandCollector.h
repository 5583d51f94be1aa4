#pragma once

#include "runtime/console/ConsoleCommand.h"
#include "runtime/types/AssembliesScanner.h"

#include <vector>

namespace KorvaneModules::RuntimeConsole {

/// Finds the commands of the game and its packages.
class CommandCollector {
public:
    explicit CommandCollector(Engine::Ref<ReflectionUtilities::IAssembliesScanner> assembliesScanner);

    /// In the order of registration, each with its function.
    std::vector<ConsoleCommand> Collect() const;

private:
    const Engine::Ref<ReflectionUtilities::IAssembliesScanner> assembliesScanner;
};

} // namespace KorvaneModules::RuntimeConsole
