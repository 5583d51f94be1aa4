#pragma once

#include "engine/core/Ref.h"
#include "runtime/types/Type.h"

#include <optional>
#include <string_view>
#include <vector>

namespace KorvaneModules::ReflectionUtilities {

/// Kinds of modules. The game's own one counts as runtime.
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
    /// Also the modules that are neither the game's own nor a package: the engine layer's.
    bool IncludeNonKorvaneAssemblies = false;
};

struct QueryObject : AssemblyQueryObject {
    /// All of them have to be there.
    std::vector<Engine::TypeId> HasAttributes;
};

struct TypeQueryObject : QueryObject {
    /// A base class; itself it is not a match.
    std::optional<Engine::TypeId> InheritsFrom;
    std::vector<Engine::TypeId> ImplementsInterfaces;
    bool CanBeInterface = false;
    bool CanBeAbstract = false;
};

/// Finds what packages offer each other by attribute, base or interface, in the order of registration.
class IAssembliesScanner {
public:
    virtual ~IAssembliesScanner() = default;

    virtual std::vector<Type> GetTypes(const TypeQueryObject& query) const = 0;
    virtual std::vector<Method> GetMethods(const QueryObject& query) const = 0;
    virtual std::vector<Property> GetProperties(const QueryObject& query) const = 0;
    virtual std::vector<Field> GetFields(const QueryObject& query) const = 0;
    virtual std::vector<Assembly> GetAssemblies(
        const AssemblyQueryObject& query, bool packageAssembliesOnly = false) const = 0;
};

class RuntimeAssembliesScannerFactory {
public:
    static Engine::Ref<IAssembliesScanner> Create();
};

/// Which modules a query means, by their names.
class AssemblyTypeDeterminer {
public:
    static bool MatchesMultiFilter(std::string_view fullName, const AssemblyQueryObject& query);
    /// Whether a package is of one kind. Throws when the name has too few or too many parts.
    static bool MatchesFilter(std::string_view fullName, AssemblyFilter kind);
    static bool IsKorvanePackageAssembly(std::string_view fullName);
};

} // namespace KorvaneModules::ReflectionUtilities
