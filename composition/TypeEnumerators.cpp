/*
 * Picks types in two passes: modules by name, then their classes by namespace. The base class does
 * the filtering and asks its subclass for both lists once per call.
 */
#include "composition/TypeEnumerators.h"

#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"

#include <algorithm>
#include <string_view>

namespace KorvaneModules::DI {

namespace {

bool ContainsOneOf(std::string_view text, const std::vector<std::string>& parts)
{
    // Matches anywhere in the text and minds case. An empty list matches nothing, so an empty
    // white list yields no types, while an empty black list drops none.
    return std::any_of(parts.begin(), parts.end(),
        [text](const std::string& part) { return text.find(part) != std::string_view::npos; });
}

} // namespace

std::vector<TypeId> ConfigurableTypeEnumeratorBase::Enumerate() const
{
    const std::vector<std::string> whiteList = GetAssemblyNameWhiteList();
    const std::vector<std::string> blackList = GetNamespaceBlackList();
    std::vector<TypeId> types;
    for (const auto& module : Types::Modules()) {
        if (!ContainsOneOf(module->Name(), whiteList))
            continue;
        for (const auto& type : module->Classes()) {
            if (!ContainsOneOf(type->nameSpace, blackList))
                types.push_back(type->id);
        }
    }
    return types;
}

std::vector<std::string> DefaultKorvaneTypeEnumerator::GetAssemblyNameWhiteList() const
{
    return {"Game", std::string(Types::PackagePrefix)};
}

std::vector<std::string> DefaultKorvaneTypeEnumerator::GetNamespaceBlackList() const
{
    // The dot is part of the match: Audio.UnitTests is left out, but a namespace that is just
    // UnitTest stays.
    return {".UnitTest"};
}

} // namespace KorvaneModules::DI
