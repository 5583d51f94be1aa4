#include "runtime/bootstrapping/internal/MissingDependencies.h"

#include "runtime/bootstrapping/ComposerUtilities.h"
#include "runtime/bootstrapping/internal/DependencyToInstanceMapper.h"

namespace KorvaneModules::Bootstrapping {

using Engine::TypeId;

std::vector<ComposerInfo> MissingDependencies::GetComposersWithMissingDependencies(
    const std::vector<TypeId>& composers) const
{
    std::vector<ComposerInfo> infos;
    for (const TypeId composer : composers) {
        if (std::vector<TypeId> missing = GetMissingBuildResults(composer); !missing.empty())
            infos.push_back({composer, std::move(missing)});
    }
    return infos;
}

std::vector<TypeId> MissingDependencies::GetMissingBuildResults(TypeId composer) const
{
    const std::vector<TypeId> parameters = ComposerUtilities::ParametersOf(composer);
    const std::vector<Engine::AnyRef> instances = mapper.GetDependencies(composer);
    std::vector<TypeId> missing;
    for (size_t i = 0; i < parameters.size(); ++i) {
        if (!instances[i])
            missing.push_back(parameters[i]);
    }
    return missing;
}

} // namespace KorvaneModules::Bootstrapping
