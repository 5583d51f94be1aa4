#include "runtime/bootstrapping/internal/AutomaticBootstrapper.h"

#include "composition/ISystemBuilder.h"
#include "composition/Instantiation.h"
#include "engine/types/RegisteredType.h"
#include "runtime/bootstrapping/ComposerUtilities.h"
#include "runtime/bootstrapping/internal/MissingDependencies.h"

#include <algorithm>
#include <deque>
#include <stdexcept>

namespace KorvaneModules::Bootstrapping {

using Engine::AnyRef;
using Engine::TypeId;

AutomaticBootstrapper::AutomaticBootstrapper(Ref<const IComposerRepository> composerRepository,
    Ref<const Configuration::IConfigurationRepository> configurationRepository)
    : composerRepository(std::move(composerRepository))
    , mapper(entities, std::move(configurationRepository))
{
}

const AutomaticBootstrapper::BuildResults& AutomaticBootstrapper::Boot(const std::function<void(float)>& progress)
{
    const std::vector<TypeId> all = composerRepository->ToList();
    std::deque<TypeId> waiting(all.begin(), all.end());
    int32_t attemptsInVain = 0;
    while (!waiting.empty()) {
        if (progress)
            progress(static_cast<float>(all.size() - waiting.size()) / static_cast<float>(all.size()));
        if (attemptsInVain >= MAX_ITERATIONS) {
            throw BootstrapException(
                MissingDependencies(mapper).GetComposersWithMissingDependencies({waiting.begin(), waiting.end()}));
        }

        const TypeId composer = waiting.front();
        waiting.pop_front();
        if (TryBuild(composer)) {
            attemptsInVain = 0;
        } else {
            waiting.push_back(composer);
            ++attemptsInVain;
        }
    }
    return GetBuildResults();
}

void AutomaticBootstrapper::AddBuildResult(const AnyRef& object)
{
    if (!object)
        throw std::invalid_argument("An initial object can't be none");
    entities.AddBuildResult(object.Type(), object);
}

void AutomaticBootstrapper::AddBuildResults(const std::vector<AnyRef>& objects)
{
    for (const AnyRef& object : objects)
        AddBuildResult(object);
}

bool AutomaticBootstrapper::TryBuild(TypeId composer)
{
    AnyRef giver = CreateInstance(composer);
    if (!giver)
        return false;
    if (ComposerUtilities::GetComposerType(composer) == ComposerType::SystemBuilder) {
        giver = giver.As<Foundation::ISystemBuilder>()->Build();
        if (!giver)
            throw std::logic_error(Engine::TypeName(composer) + " built no system");
    }
    entities.AddBuildResultsFrom(giver);
    return true;
}

AnyRef AutomaticBootstrapper::CreateInstance(TypeId composer)
{
    const Engine::TypeInfo& type = Engine::RegisteredType(composer);
    if (!DI::HasConstructor(type))
        throw std::logic_error("Composers must have a constructor: " + type.fullName);
    const std::vector<AnyRef> arguments = mapper.GetDependencies(composer);
    if (std::ranges::any_of(arguments, [](const AnyRef& argument) { return !argument; }))
        return nullptr;
    AnyRef made = DI::Instantiate(type, arguments);
    entities.AddToBuildOrder(composer);
    return made;
}

} // namespace KorvaneModules::Bootstrapping
