/*
 * Decides from a module's full name whether a query means it. The game's own two modules are
 * compared by name, other modules without the package prefix depend on one switch, and packages
 * are sorted by the number of parts in their names and by the last part. Combined filters are
 * tried as their single kinds, one after the other.
 */
#include "runtime/types/AssemblyTypeDeterminer.h"

#include "engine/text/Text.h"
#include "engine/types/Types.h"

#include <algorithm>
#include <stdexcept>

namespace KorvaneModules::ReflectionUtilities {

namespace {

// Cuts off the version; a name without a comma stays whole, as find then gives npos.
std::string_view SimpleName(std::string_view fullName)
{
    return fullName.substr(0, fullName.find(','));
}

} // namespace

std::vector<Assembly> AssemblyTypeDeterminer::GetAssemblies(
    const AssemblyQueryObject& query, std::vector<Assembly> assemblies) const
{
    std::erase_if(assemblies, [&](const Assembly& assembly) { return !MatchesMultiFilter(assembly.Name(), query); });
    return assemblies;
}

bool AssemblyTypeDeterminer::MatchesMultiFilter(std::string_view fullName, const AssemblyQueryObject& query) const
{
    using enum AssemblyFilter;
    const AssemblyFilter filter = query.AssemblyFilter;
    if (fullName.empty())
        return false;
    // Only a shortcut to a match: when the filter has no runtime in it, the game's module goes on
    // to the tests below, where IncludeNonKorvaneAssemblies can still let it in.
    if (SimpleName(fullName) == Engine::Types::GameModule && AssemblyFilterIncludesRuntime(filter))
        return true;
    if (SimpleName(fullName) == Engine::Types::GameEditorModule && AssemblyFilterIncludesEditor(filter))
        return true;
    if (!IsKorvanePackageAssembly(fullName))
        return query.IncludeNonKorvaneAssemblies;

    const auto isAnyOf = [fullName](std::initializer_list<AssemblyFilter> kinds) {
        return std::ranges::any_of(kinds, [fullName](AssemblyFilter kind) { return MatchesFilter(fullName, kind); });
    };
    switch (filter) {
    case Runtime:
    case Editor:
    case RuntimeTests:
    case EditorTests:
        return MatchesFilter(fullName, filter);
    case Production:
        return isAnyOf({Runtime, Editor});
    case Tests:
        return isAnyOf({RuntimeTests, EditorTests});
    case All:
        return isAnyOf({Runtime, Editor, RuntimeTests, EditorTests});
    }
    // Reached only by a package name with a filter outside the enumeration.
    throw std::out_of_range("assemblyFilter");
}

bool AssemblyTypeDeterminer::IsKorvanePackageAssembly(std::string_view fullName) const
{
    return fullName.starts_with(Engine::Types::PackagePrefix);
}

bool AssemblyTypeDeterminer::MatchesFilter(std::string_view fullName, AssemblyFilter kind)
{
    // The version has to go first, or the last part of "a.b.c.editor, Version=1" would not equal
    // "editor".
    const std::vector<std::string> parts = Engine::Text::Split(SimpleName(fullName), '.');
    if (parts.size() < 3 || parts.size() > 5)
        throw std::runtime_error("Wrong number of components for assembly " + std::string(fullName));
    // "a.b.c" is runtime, "a.b.c.tests" its tests, and "a.b.c.x.tests" editor tests whatever the
    // fourth part is. "a.b.c.x" is of no kind, so even All leaves it out.
    switch (kind) {
    case AssemblyFilter::Runtime:
        return parts.size() == 3;
    case AssemblyFilter::Editor:
        return parts.size() == 4 && parts[3] == "editor";
    case AssemblyFilter::RuntimeTests:
        return parts.size() == 4 && parts[3] == "tests";
    case AssemblyFilter::EditorTests:
        return parts.size() == 5 && parts[4] == "tests";
    default:
        throw std::invalid_argument("Only Editor, Runtime, EditorTests or RuntimeTests are valid");
    }
}

bool AssemblyTypeDeterminer::AssemblyFilterIncludesRuntime(AssemblyFilter filter)
{
    return filter == AssemblyFilter::Runtime || filter == AssemblyFilter::Production || filter == AssemblyFilter::All;
}

bool AssemblyTypeDeterminer::AssemblyFilterIncludesEditor(AssemblyFilter filter)
{
    return filter == AssemblyFilter::Editor || filter == AssemblyFilter::Production || filter == AssemblyFilter::All;
}

} // namespace KorvaneModules::ReflectionUtilities
