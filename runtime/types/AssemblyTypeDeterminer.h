#pragma once

#include "runtime/types/QueryObjects.h"
#include "runtime/types/Type.h"

#include <string_view>
#include <vector>

namespace KorvaneModules::ReflectionUtilities {

/// Which modules a query means, by their full names.
class IAssemblyTypeDeterminer {
public:
    virtual ~IAssemblyTypeDeterminer() = default;

    /// Those of `assemblies` that match, in their order.
    virtual std::vector<Assembly> GetAssemblies(
        const AssemblyQueryObject& query, std::vector<Assembly> assemblies) const = 0;
    virtual bool MatchesMultiFilter(std::string_view fullName, const AssemblyQueryObject& query) const = 0;
    virtual bool IsKorvanePackageAssembly(std::string_view fullName) const = 0;
};

class AssemblyTypeDeterminer final : public IAssemblyTypeDeterminer {
public:
    std::vector<Assembly> GetAssemblies(
        const AssemblyQueryObject& query, std::vector<Assembly> assemblies) const override;
    bool MatchesMultiFilter(std::string_view fullName, const AssemblyQueryObject& query) const override;
    bool IsKorvanePackageAssembly(std::string_view fullName) const override;

    /// Whether a package is of one kind. Throws when the name has too few or too many parts.
    static bool MatchesFilter(std::string_view fullName, AssemblyFilter kind);
    static bool AssemblyFilterIncludesRuntime(AssemblyFilter filter);
    static bool AssemblyFilterIncludesEditor(AssemblyFilter filter);
};

} // namespace KorvaneModules::ReflectionUtilities
