#include "runtime/bootstrapping/internal/ComposerEntitiesRepository.h"

#include "engine/types/RegisteredType.h"
#include "runtime/bootstrapping/ComposerUtilities.h"

#include <stdexcept>

namespace KorvaneModules::Bootstrapping {

void ComposerEntitiesRepository::AddBuildResult(Engine::TypeId type, Engine::AnyRef result)
{
    if (!buildResults.TryAdd(type, std::move(result)))
        throw std::logic_error(Engine::TypeName(type) + " is already created!");
}

void ComposerEntitiesRepository::AddBuildResultsFrom(const Engine::AnyRef& giver)
{
    givers.push_back(giver);
    for (const auto* const output : ComposerUtilities::OwnOutputsOf(Engine::RegisteredType(giver.Type())))
        AddBuildResult(output->type, output->read(giver.Get()));
}

} // namespace KorvaneModules::Bootstrapping
