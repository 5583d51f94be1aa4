#pragma once

#include "engine/core/TypeId.h"
#include "runtime/types/BindingFlags.h"

#include <optional>
#include <vector>

namespace KorvaneModules::ReflectionUtilities {

/// Kinds of modules. The game's own one counts as runtime, "Game-Editor" as editor.
enum class AssemblyFilter {
    Runtime = 0,
    Editor = 1,
    Production = 2, // Runtime and Editor
    RuntimeTests = 3,
    EditorTests = 4,
    Tests = 5, // RuntimeTests and EditorTests
    All = 6,
};

struct AssemblyQueryObject {
    ReflectionUtilities::AssemblyFilter AssemblyFilter = ReflectionUtilities::AssemblyFilter::All;
    /// Also the modules that are no package: the engine layer's, and the game's own whatever the filter says.
    bool IncludeNonKorvaneAssemblies = false;
};

struct QueryObject : AssemblyQueryObject {
    /// All of them have to be there.
    std::vector<Engine::TypeId> HasAttributes;
    int32_t BindingFlags = Binding::All;
};

struct TypeQueryObject : QueryObject {
    /// A base class; itself it is not a match.
    std::optional<Engine::TypeId> InheritsFrom;
    std::vector<Engine::TypeId> ImplementsInterfaces;
    bool CanBeInterface = false;
    bool CanBeAbstract = false;
};

} // namespace KorvaneModules::ReflectionUtilities
