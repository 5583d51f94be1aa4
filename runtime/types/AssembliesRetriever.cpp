/*
 * Wraps every module of the type registry in a view, building the list anew at each call.
 */
#include "runtime/types/AssembliesRetriever.h"

#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"

namespace KorvaneModules::ReflectionUtilities {

std::vector<Assembly> AssembliesRetriever::GetAllAssemblies() const
{
    std::vector<Assembly> assemblies;
    for (const auto& module : Engine::Types::Modules())
        assemblies.emplace_back(*module);
    return assemblies;
}

} // namespace KorvaneModules::ReflectionUtilities
