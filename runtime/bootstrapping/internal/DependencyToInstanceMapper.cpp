#include "runtime/bootstrapping/internal/DependencyToInstanceMapper.h"

#include "engine/types/Types.h"
#include "runtime/bootstrapping/ComposerUtilities.h"

#include <algorithm>
#include <fmt/format.h>
#include <stdexcept>

namespace KorvaneModules::Bootstrapping {

using Configuration::ImplementationConfiguration;
using Configuration::ValueConfiguration;
using Engine::AnyRef;
using Engine::TypeId;

namespace {

/// Of the configurations for that composer and type, the one at that place; null when there are fewer.
template <class Entry>
const Entry* FindConfigured(
    const std::vector<Entry>& entries, TypeId Entry::* type, TypeId wanted, TypeId composer, size_t occurrence)
{
    for (const Entry& entry : entries) {
        if (entry.ComposerType == composer && entry.*type == wanted && occurrence-- == 0)
            return &entry;
    }
    return nullptr;
}

bool HasInterface(TypeId type, TypeId wanted)
{
    const Engine::TypeInfo* const info = Engine::Types::Find(type);
    return info && std::ranges::count(info->AllInterfaces(), wanted) > 0;
}

} // namespace

DependencyToInstanceMapper::DependencyToInstanceMapper(const ComposerEntitiesRepository& entities,
    Ref<const Configuration::IConfigurationRepository> configurationRepository)
    : entities(entities)
    , configurationRepository(std::move(configurationRepository))
{
}

std::vector<AnyRef> DependencyToInstanceMapper::GetDependencies(TypeId composer) const
{
    const std::vector<TypeId> parameters = ComposerUtilities::ParametersOf(composer);
    std::vector<AnyRef> instances;
    for (auto parameter = parameters.begin(); parameter != parameters.end(); ++parameter) {
        const auto occurrence = static_cast<size_t>(std::count(parameters.begin(), parameter, *parameter));
        instances.push_back(FindInstance(*parameter, composer, occurrence));
    }
    return instances;
}

AnyRef DependencyToInstanceMapper::FindInstance(TypeId wanted, TypeId composer, size_t occurrence) const
{
    const ValueConfiguration* const value = FindConfigured(
        configurationRepository->GetValueConfigurations(), &ValueConfiguration::Type, wanted, composer, occurrence);
    if (value && value->Value)
        return value->Value;

    const ImplementationConfiguration* const chosen =
        FindConfigured(configurationRepository->GetImplementationConfigurations(),
            &ImplementationConfiguration::Abstraction, wanted, composer, occurrence);
    if (chosen)
        return FindOfClass(chosen->Implementation);

    const AnyRef* const exact = entities.GetBuildResults().Find(wanted);
    return exact ? *exact : FindTheOneImplementing(wanted, composer);
}

AnyRef DependencyToInstanceMapper::FindOfClass(TypeId implementation) const
{
    if (const AnyRef* const exact = entities.GetBuildResults().Find(implementation))
        return *exact;
    for (const auto& [declared, result] : entities.GetBuildResults()) {
        if (result && result.Type() == implementation)
            return result;
    }
    return nullptr;
}

AnyRef DependencyToInstanceMapper::FindTheOneImplementing(TypeId wanted, TypeId composer) const
{
    const AnyRef* found = nullptr;
    for (const auto& [declared, result] : entities.GetBuildResults()) {
        if (!HasInterface(declared, wanted))
            continue;
        if (found) {
            throw std::logic_error(fmt::format("Found more than one build result implementing from type {} for usage "
                                               "as parameter for a {}. Use InjectionConfiguration to specify the type "
                                               "to use.",
                Engine::TypeName(wanted), Engine::TypeName(composer)));
        }
        found = &result;
    }
    return found ? *found : nullptr;
}

} // namespace KorvaneModules::Bootstrapping
