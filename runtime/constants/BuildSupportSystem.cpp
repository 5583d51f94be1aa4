/*
 * Builds the system that holds the build properties, and describes it and its builder to the type
 * system.
 */
#include "runtime/constants/BuildSupportSystem.h"

#include "engine/types/TypeDescription.h"

namespace KorvaneModules::BuildSupport {

void BuildSupportSystem::Describe(TypeDescription<BuildSupportSystem>& type)
{
    type.Is<ISystem>().Gives<&BuildSupportSystem::buildProperties>("buildProperties");
}

Ref<Foundation::ISystem> BuildSupportSystemBuilder::Build()
{
    const auto system = MakeRef<BuildSupportSystem>();
    system->buildProperties = GetBuildProperties();
    // A missing asset is replaced by a default object, whose buildId is -1, so the system is
    // returned with non-null properties.
    if (!system->buildProperties) {
        Engine::Log::Error("The content has no \"BuildProperties\"; the build id is -1");
        system->buildProperties = MakeRef<BuildProperties>();
    }
    return system;
}

void BuildSupportSystemBuilder::Describe(TypeDescription<BuildSupportSystemBuilder>& type)
{
    type.Is<ISystemBuilder>().Built<>();
}

} // namespace KorvaneModules::BuildSupport
