#pragma once

#include "foundation/EngineNames.h"

#include <string>

namespace KorvaneModules::CrashReporting {

/// To try crash reporting out. Development builds only.
class ConsoleCommands {
public:
    static void ForceCrashNullPointer();
    static void ForceCrashThrowException();
    static void ForceCrashRaiseException();
    static void ForceCrashNative();
    static void ForceCrashScriptNullReference();
    /// Gives what it logs, for the console to show.
    static std::string GetPreferencesAsJson();

    static void Describe(TypeDescription<ConsoleCommands>& type);
};

} // namespace KorvaneModules::CrashReporting
