/*
 * Puts the client of the web service together from the six services that the constructor keeps.
 * Build works from the inside out: persisted state and registries first, then the request builder
 * and the processor, then the runner, and last the interceptor around it. Callers get the
 * interceptor, which holds the runner. The persisted state links answers to later requests: the
 * result handler, the signature and the body parts all get the same object, which also goes out as
 * the server information.
 */
#include "services/cloud/KorvaneGwsCoreSystemBuilder.h"

#include "assets/objects/SeededRandom.h"
#include "engine/net/Network.h"
#include "engine/types/TypeDescription.h"
#include "runtime/preferences/PlayerPrefsStrings.h"
#include "services/cloud/internal/AuthenticationProviderRepository.h"
#include "services/cloud/internal/CloudRequestRunner.h"
#include "services/cloud/internal/CloudRequestRunnerInterceptor.h"
#include "services/cloud/internal/CloudUrlProvider.h"
#include "services/cloud/internal/PersistedStateHandler.h"
#include "services/cloud/internal/RequestDecorators.h"
#include "services/cloud/internal/TargetingParametersHandler.h"

#include <random>

namespace KorvaneModules::KorvaneCloud::GameWebServiceRequest {

using namespace KorvanePrefs;
using namespace RequestManagement;
using namespace RequestManagement::RequestInterception;
using namespace TargetingParameters;
using KorvaneRequest::RequestPriority;

void KorvaneGwsCoreSystem::Describe(TypeDescription<KorvaneGwsCoreSystem>& type)
{
    type.Is<Foundation::ISystem>()
        .Gives<&KorvaneGwsCoreSystem::contextDecorator>("contextDecorator")
        .Gives<&KorvaneGwsCoreSystem::cloudResponseEvents>("cloudResponseEvents")
        .Gives<&KorvaneGwsCoreSystem::authenticationProviderRepository>("authenticationProviderRepository")
        .Gives<&KorvaneGwsCoreSystem::targetingParametersHandler>("targetingParametersHandler")
        .Gives<&KorvaneGwsCoreSystem::serverInformation>("serverInformation")
        .Gives<&KorvaneGwsCoreSystem::requestMetaDataDecoratorRegistry>("requestMetaDataDecoratorRegistry")
        .Gives<&KorvaneGwsCoreSystem::cloudRequestRunner>("cloudRequestRunner")
        .Gives<&KorvaneGwsCoreSystem::deviceRegistratorPropertyInjector>("deviceRegistratorPropertyInjector");
}

KorvaneGwsCoreSystemBuilder::KorvaneGwsCoreSystemBuilder(Ref<InstallTimeTracking::IInstallTime> installTime,
    Ref<SystemInfoHelperModule::ISystemInfo> systemInfo, Ref<BuildSupport::IBuildProperties> buildProperties,
    Ref<RuntimeTools::IKorvaneDateTime> dateTime, Ref<GwsCoreSetupData> gwsCoreSetupData,
    Ref<InstallIdentification::IInstallId> installId)
    : installTime(std::move(installTime))
    , systemInfo(std::move(systemInfo))
    , buildProperties(std::move(buildProperties))
    , dateTime(std::move(dateTime))
    , setup(std::move(gwsCoreSetupData))
    , installId(std::move(installId))
{
}

Ref<Foundation::ISystem> KorvaneGwsCoreSystemBuilder::Build()
{
    // The host is settled once, here. A later change of the url in the setup data doesn't reach a
    // runner that is already built.
    const std::string host =
        Engine::Network::Locate(CloudUrlProviding::CloudUrlProvider(setup->cloudUrl).GetCloudUrl());
    const CloudRequestConfiguration configuration{systemInfo, host, setup->sharedGameSecret};
    // One object for everything below. With a second one, the signature and the body parts could
    // miss what the result handler took from the last answer.
    const auto state = MakeRef<PersistedStateHandler>(MakeRef<LocalStorageJSONObject<PersistedState>>(
        MakeRef<PlayerPrefsSignedString>(DOMAIN_NAMESPACE, PERSISTED_STATE_KEY)));
    const auto providers = MakeRef<AuthenticationProviding::AuthenticationProviderRepository>();
    // Nothing is registered here with this registry or with the context decorator. The request
    // builder gets the same objects that the system gives out, so what others register after Build
    // still reaches the requests.
    const auto metaDataRegistry = MakeRef<RequestMetaDataDecoratorRegistry>();
    const auto contextDecorator = MakeRef<ContextDecorator>();
    const auto resultHandler = MakeRef<CloudRequestResultHandler>(state, dateTime);

    // Not the generator of play: when an answer arrives must not decide what chance does in a level.
    const auto random = MakeRef<Random::SeededRandom>(static_cast<int32_t>(std::random_device()()));
    // The body parts get the install id as a service and not as a value, because it may be set
    // only after Build, when the device is registered.
    const auto requestBuilder =
        MakeRef<RequestBuilder>(metaDataRegistry, RequestSignature(configuration.SharedGameSecret, state, providers),
            RequestBodyPartFactory(configuration, state, random, buildProperties, installId), contextDecorator);
    // Timeouts in seconds, by priority. These two are all that RequestPriority has; a new one
    // needs its own line here.
    const auto processor = MakeRef<CloudRequestProcessor>(RequestTimeoutSettings{{
        {RequestPriority::Default, setup->defaultRequestTimeoutInSeconds},
        {RequestPriority::Interactive, setup->interactiveRequestTimeoutInSeconds},
    }});
    // The queue and the response filler are made in place, as no other object here gets them. The
    // providers are the ones that the signature has too.
    const auto runner = MakeRef<CloudRequestRunner>(configuration.Host, requestBuilder, MakeRef<RequestQueue>(),
        resultHandler, MakeRef<ResponseFiller>(), providers, processor, installId);
    // The gate stands in front of the runner and gets the same install id service, so it can go by
    // an id that is set later.
    const auto interceptor = MakeRef<CloudRequestRunnerInterceptor>(runner, DeviceRegistrationRequestGate(installId));

    const auto targeting = MakeRef<TargetingParametersHandler>();
    // Registered before the handler is given out, so these parameters are there from the start.
    // Providers of other systems must use other keys: two with one key make GetTargetingParameters
    // throw.
    targeting->RegisterTargetingParametersProvider(MakeRef<CloudTargetingParametersProvider>(installTime, systemInfo));

    const auto system = MakeRef<KorvaneGwsCoreSystem>();
    system->contextDecorator = contextDecorator;
    // The same handler that the runner got, so these events tell of the answers to its requests.
    system->cloudResponseEvents = resultHandler;
    system->authenticationProviderRepository = providers;
    system->targetingParametersHandler = targeting;
    system->serverInformation = state;
    system->requestMetaDataDecoratorRegistry = metaDataRegistry;
    // The bare runner must not go out here, as its callers would pass by the gate. The next field
    // is the same object under another interface: with a separate one, what is injected there
    // would miss the runner that callers use.
    system->cloudRequestRunner = interceptor;
    system->deviceRegistratorPropertyInjector = interceptor;
    return system;
}

void KorvaneGwsCoreSystemBuilder::Describe(TypeDescription<KorvaneGwsCoreSystemBuilder>& type)
{
    // Types and names stand in the order of the constructor's parameters, and a change there has
    // to be made in both lists. The fifth is called setup only as a field.
    type.Is<Foundation::ISystemBuilder>()
        .Built<InstallTimeTracking::IInstallTime, SystemInfoHelperModule::ISystemInfo, BuildSupport::IBuildProperties,
            RuntimeTools::IKorvaneDateTime, GwsCoreSetupData, InstallIdentification::IInstallId>(
            "installTime", "systemInfo", "buildProperties", "dateTime", "gwsCoreSetupData", "installId");
}

} // namespace KorvaneModules::KorvaneCloud::GameWebServiceRequest
