#pragma once

#include "foundation/EngineNames.h"

#include <string>

namespace KorvaneModules::RuntimeConsole {

/// Development builds only: whoever reaches it reaches everything.
class ReflectionCommands {
public:
    /// Runs a registered function without parameters, on a new object unless it is static, and logs what it returns.
    /// The namespace "null" stands for any. Throws when the names don't lead to exactly one such function.
    static void ExecuteMethod(const std::string& nameSpace, const std::string& typeName, const std::string& methodName);

    static void Describe(TypeDescription<ReflectionCommands>& type);
};

} // namespace KorvaneModules::RuntimeConsole
