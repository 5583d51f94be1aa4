/*
 * Makes the types of the cloud layer known to the engine's type module. RegisterCloudTypes adds
 * the systems with their builders, the types that requests share and the envelope, then calls one
 * function for each group of endpoint records. The free Describe functions above it supply the
 * descriptions of types that have no such member.
 */
#include "services/ServiceTypes.h"

#include "engine/types/TypeModule.h"
#include "runtime/json/JsonAttributes.h"
#include "services/cloud/InstallIdSystemBuilder.h"
#include "services/cloud/InstallTimeTrackingSystemBuilder.h"
#include "services/cloud/KorvaneGwsApiSystemBuilder.h"
#include "services/cloud/KorvaneGwsCoreSystemBuilder.h"
#include "services/cloud/internal/CloudUrlProvider.h"
#include "services/cloud/internal/InstallId.h"
#include "services/cloud/internal/PersistedStateHandler.h"
#include "services/cloud/records/RecordTypes.h"

namespace KorvaneModules::KorvaneRequest {

// An enum can't have a member Describe, so it gets a free one. It has to stay in the enum's
// namespace, where argument-dependent lookup finds it through the template argument.
static void Describe(TypeDescription<RequestPriority>& type)
{
    type.Value(RequestPriority::Default, "Default").Value(RequestPriority::Interactive, "Interactive");
}

} // namespace KorvaneModules::KorvaneRequest

namespace KorvaneModules::KorvaneCloud::RequestManagement {

static void Describe(TypeDescription<AuthenticationMode>& type)
{
    using enum AuthenticationMode;
    // Lists all four values of the enum; a value added there needs its name here too.
    type.Value(None, "None")
        .Value(DeviceRegistration, "DeviceRegistration")
        .Value(Device, "Device")
        .Value(User, "User");
}

// The record has no fields to map, so its description consists of the attribute alone.
static void Describe(TypeDescription<ICloudDto>& type)
{
    type.Attribute(JsonOmitValidatingPolymorphismAttribute());
}

} // namespace KorvaneModules::KorvaneCloud::RequestManagement

void RegisterCloudTypes(Engine::TypeModule& module)
{
    using namespace KorvaneModules;
    using namespace KorvaneCloud;
    using namespace RequestManagement;
    using namespace Api;

    module.Add<InstallIdentification::PersistedInstallId, InstallIdentification::InstallIdSystem,
        InstallIdentification::InstallIdSystemBuilder>();
    module.Add<InstallTimeTracking::InstallTimeTrackingSystem, InstallTimeTracking::InstallTimeTrackingSystemBuilder>();
    // CloudResponseBase::Parse fills the envelope and its nonce through the JSON keys that these
    // types describe.
    module.Add<KorvaneRequest::RequestPriority, AuthenticationMode, ICloudDto, CloudResponseObject::NonceData,
        CloudResponseObject, PersistedState, CloudUrlProviding::PersistableCloudUrl>();
    module.Add<GameWebServiceRequest::KorvaneGwsCoreSystem, GameWebServiceRequest::KorvaneGwsCoreSystemBuilder,
        GameWebServiceApi::KorvaneGwsApiSystem, GameWebServiceApi::KorvaneGwsApiSystemBuilder>();

    // The records are registered by group; a new group needs its own call here.
    RegisterCommonRecords(module);
    RegisterDeviceRecords(module);
    RegisterUserRecords(module);
    RegisterConfigurationRecords(module);
    RegisterAssetBundleRecords(module);
    RegisterProfileRecords(module);
    RegisterUserSettingsRecords(module);
    RegisterTeamRecords(module);
    RegisterTeamHelpRecords(module);
    RegisterCompetitionRecords(module);
    RegisterGenericTournamentRecords(module);
    RegisterLiveOperationsRecords(module);
    RegisterSupportRecords(module);
}
