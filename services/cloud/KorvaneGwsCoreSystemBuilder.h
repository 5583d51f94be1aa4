/*
 * Declares what the client of the web service offers to other systems and what it must be given
 * first. The builder takes six services and keeps them until Build, which makes the parts and
 * returns them in one system. That system holds interfaces only, so its users don't depend on the
 * classes in the internal folder.
 */
#pragma once

#include "composition/ISystemBuilder.h"
#include "runtime/constants/BuildProperties.h"
#include "runtime/device/ISystemInfo.h"
#include "runtime/tools/KorvaneDateTime.h"
#include "services/cloud/GwsCoreSetupData.h"
#include "services/cloud/IAuthenticationProvider.h"
#include "services/cloud/IClientDeviceRegistrator.h"
#include "services/cloud/ICloudRequestRunner.h"
#include "services/cloud/IInstallId.h"
#include "services/cloud/IInstallTime.h"
#include "services/cloud/IServerInformation.h"
#include "services/cloud/ITargetingParametersHandler.h"
#include "services/cloud/RequestDecoration.h"

namespace KorvaneModules::KorvaneCloud::GameWebServiceRequest {

// Eight interfaces over seven objects: the last two fields point to the same one.
struct KorvaneGwsCoreSystem final : Foundation::ISystem {
    Ref<RequestManagement::IContextDecorator> contextDecorator;
    Ref<RequestManagement::ICloudResponseEvents> cloudResponseEvents;
    Ref<AuthenticationProviding::IAuthenticationProviderRepository> authenticationProviderRepository;
    Ref<TargetingParameters::ITargetingParametersHandler> targetingParametersHandler;
    // The persisted state, through an interface that can only read it.
    Ref<RequestManagement::IServerInformation> serverInformation;
    Ref<RequestManagement::IRequestMetaDataDecoratorRegistry> requestMetaDataDecoratorRegistry;
    Ref<RequestManagement::ICloudRequestRunner> cloudRequestRunner;
    Ref<IDeviceRegistratorPropertyInjector> deviceRegistratorPropertyInjector;

    static void Describe(TypeDescription<KorvaneGwsCoreSystem>& type);
};

/// The client of the game's web service: it signs, queues, sends and reads requests. It knows no endpoint.
class KorvaneGwsCoreSystemBuilder final : public Foundation::ISystemBuilder {
public:
    // With the key below it names the player preference that holds the state. Another value for
    // either would leave behind what devices have saved.
    static constexpr const char* DOMAIN_NAMESPACE = "KorvaneCloud";
    static constexpr const char* PERSISTED_STATE_KEY = "PersistedStateKey";

    KorvaneGwsCoreSystemBuilder(Ref<InstallTimeTracking::IInstallTime> installTime,
        Ref<SystemInfoHelperModule::ISystemInfo> systemInfo, Ref<BuildSupport::IBuildProperties> buildProperties,
        Ref<RuntimeTools::IKorvaneDateTime> dateTime, Ref<GwsCoreSetupData> gwsCoreSetupData,
        Ref<InstallIdentification::IInstallId> installId);

    Ref<Foundation::ISystem> Build() override;
    Engine::TypeId GetSystemType() const override { return typeid(KorvaneGwsCoreSystem); }

    static void Describe(TypeDescription<KorvaneGwsCoreSystemBuilder>& type);

private:
    // Build needs it only for the targeting parameters.
    const Ref<InstallTimeTracking::IInstallTime> installTime;
    const Ref<SystemInfoHelperModule::ISystemInfo> systemInfo;
    const Ref<BuildSupport::IBuildProperties> buildProperties;
    // Build passes it only to the result handler.
    const Ref<RuntimeTools::IKorvaneDateTime> dateTime;
    // Gives Build the url, the shared secret and the two timeouts.
    const Ref<GwsCoreSetupData> setup;
    const Ref<InstallIdentification::IInstallId> installId;
};

} // namespace KorvaneModules::KorvaneCloud::GameWebServiceRequest
