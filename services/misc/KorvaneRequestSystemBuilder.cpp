#include "services/misc/KorvaneRequestSystemBuilder.h"

#include "engine/types/TypeDescription.h"
#include "services/misc/KorvaneWebRequest.h"
#include "services/misc/internal/KorvaneRequest.h"

namespace KorvaneModules::KorvaneRequest {

void KorvaneRequestSystem::Describe(TypeDescription<KorvaneRequestSystem>& type)
{
    type.Is<Foundation::ISystem>()
        .Gives<&KorvaneRequestSystem::korvaneRequest>("korvaneRequest")
        .Gives<&KorvaneRequestSystem::requestEvents>("requestEvents");
}

KorvaneRequestSystemBuilder::KorvaneRequestSystemBuilder(Ref<KorvaneRequestConfiguration> configuration)
    : configuration(std::move(configuration))
{
}

Ref<Foundation::ISystem> KorvaneRequestSystemBuilder::Build()
{
    const auto queue = MakeRef<KorvaneRequest>(MakeRef<LegacyWebRequestFactory>(), *configuration);
    const auto system = MakeRef<KorvaneRequestSystem>();
    system->korvaneRequest = queue;
    system->requestEvents = queue;
    return system;
}

void KorvaneRequestSystemBuilder::Describe(TypeDescription<KorvaneRequestSystemBuilder>& type)
{
    type.Is<Foundation::ISystemBuilder>().Built<KorvaneRequestConfiguration>("configuration");
}

} // namespace KorvaneModules::KorvaneRequest
