#include "runtime/types/AssembliesScanner.h"

#include "engine/text/Text.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"

#include <algorithm>
#include <stdexcept>

namespace KorvaneModules::ReflectionUtilities {

namespace {

template <class Entity> bool HasAll(const Entity& entity, const std::vector<Engine::TypeId>& attributes)
{
    return std::all_of(
        attributes.begin(), attributes.end(), [&entity](Engine::TypeId a) { return entity.HasAttribute(a); });
}

class AssembliesScanner final : public IAssembliesScanner {
public:
    std::vector<Type> GetTypes(const TypeQueryObject& query) const override
    {
        std::vector<Type> found;
        for (const Type& type : Candidates(query)) {
            if (Matches(type, query))
                found.push_back(type);
        }
        return found;
    }
    std::vector<Method> GetMethods(const QueryObject& query) const override
    {
        return GetMembers(query, &Type::Methods);
    }
    std::vector<Property> GetProperties(const QueryObject& query) const override
    {
        return GetMembers(query, &Type::Properties);
    }
    std::vector<Field> GetFields(const QueryObject& query) const override { return GetMembers(query, &Type::Fields); }

    std::vector<Assembly> GetAssemblies(const AssemblyQueryObject& query, bool packageAssembliesOnly) const override
    {
        std::vector<Assembly> found;
        for (const auto& module : Engine::Types::Modules()) {
            const std::string& name = module->Name();
            if (AssemblyTypeDeterminer::MatchesMultiFilter(name, query)
                && (!packageAssembliesOnly || AssemblyTypeDeterminer::IsKorvanePackageAssembly(name)))
                found.push_back(Assembly(*module));
        }
        return found;
    }

private:
    std::vector<Type> Candidates(const AssemblyQueryObject& query) const
    {
        std::vector<Type> candidates;
        for (const Assembly& assembly : GetAssemblies(query, false)) {
            const std::vector<Type> types = assembly.Types();
            candidates.insert(candidates.end(), types.begin(), types.end());
        }
        return candidates;
    }

    static bool Matches(const Type& type, const TypeQueryObject& query)
    {
        const Engine::TypeInfo& info = type.Info();
        const bool isInterface = info.kind == Engine::TypeKind::Interface;
        if ((info.isAbstract && !isInterface && !query.CanBeAbstract) || (isInterface && !query.CanBeInterface))
            return false;
        if (query.InheritsFrom && (info.id == *query.InheritsFrom || !info.IsA(*query.InheritsFrom)))
            return false;
        return HasAll(type, query.HasAttributes)
            && std::all_of(query.ImplementsInterfaces.begin(), query.ImplementsInterfaces.end(),
                [&info](Engine::TypeId wanted) { return info.id != wanted && info.IsA(wanted); });
    }

    template <class Entity>
    std::vector<Entity> GetMembers(const QueryObject& query, std::vector<Entity> (Type::*members)() const) const
    {
        std::vector<Entity> found;
        for (const Type& type : Candidates(query)) {
            for (const Entity& member : (type.*members)()) {
                if (HasAll(member, query.HasAttributes))
                    found.push_back(member);
            }
        }
        return found;
    }
};

} // namespace

Engine::Ref<IAssembliesScanner> RuntimeAssembliesScannerFactory::Create()
{
    return Engine::MakeRef<AssembliesScanner>();
}

bool AssemblyTypeDeterminer::IsKorvanePackageAssembly(std::string_view fullName)
{
    return fullName.starts_with(Engine::Types::PackagePrefix);
}

bool AssemblyTypeDeterminer::MatchesFilter(std::string_view fullName, AssemblyFilter kind)
{
    const std::vector<std::string> parts = Engine::Text::Split(fullName.substr(0, fullName.find(',')), '.');
    if (parts.size() < 3 || parts.size() > 5)
        throw std::runtime_error("Wrong number of components for assembly " + std::string(fullName));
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

bool AssemblyTypeDeterminer::MatchesMultiFilter(std::string_view fullName, const AssemblyQueryObject& query)
{
    using enum AssemblyFilter;
    const AssemblyFilter filter = query.AssemblyFilter;
    const bool wantsRuntime = filter == Runtime || filter == Production || filter == All;
    if (fullName.empty())
        return false;
    if (fullName.substr(0, fullName.find(',')) == "Game" && wantsRuntime)
        return true;
    if (!IsKorvanePackageAssembly(fullName))
        return query.IncludeNonKorvaneAssemblies;

    const auto isAnyOf = [fullName](std::initializer_list<AssemblyFilter> kinds) {
        return std::any_of(
            kinds.begin(), kinds.end(), [fullName](AssemblyFilter kind) { return MatchesFilter(fullName, kind); });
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
    throw std::out_of_range("assemblyFilter");
}

} // namespace KorvaneModules::ReflectionUtilities
