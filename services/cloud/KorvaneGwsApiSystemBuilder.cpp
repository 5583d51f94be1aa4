/*
 * Builds the system that gives out the request factory, and hands that factory the runner which
 * the builder got when it was constructed.
 */
#include "services/cloud/KorvaneGwsApiSystemBuilder.h"

#include "engine/types/TypeDescription.h"
#include "services/cloud/ICloudRequestRunner.h"

namespace KorvaneModules::KorvaneCloud::GameWebServiceApi {

void KorvaneGwsApiSystem::Describe(TypeDescription<KorvaneGwsApiSystem>& type)
{
    type.Is<Foundation::ISystem>().Gives<&KorvaneGwsApiSystem::requestFactory>("requestFactory");
}

KorvaneGwsApiSystemBuilder::KorvaneGwsApiSystemBuilder(Ref<RequestManagement::ICloudRequestRunner> cloudRequestRunner)
    : cloudRequestRunner(std::move(cloudRequestRunner))
{
}

Ref<Foundation::ISystem> KorvaneGwsApiSystemBuilder::Build()
{
    const auto system = MakeRef<KorvaneGwsApiSystem>();
    // The factory passes this same runner on to each request that it creates.
    system->requestFactory = MakeRef<Api::RequestFactory>(cloudRequestRunner);
    return system;
}

void KorvaneGwsApiSystemBuilder::Describe(TypeDescription<KorvaneGwsApiSystemBuilder>& type)
{
    // Asks for the runner under the type and name that KorvaneGwsCoreSystem gives it. What is
    // given there is the interceptor, not the bare runner inside it.
    type.Is<Foundation::ISystemBuilder>().Built<RequestManagement::ICloudRequestRunner>("cloudRequestRunner");
}

} // namespace KorvaneModules::KorvaneCloud::GameWebServiceApi
