#include "tests/support/CloudClient.h"

#include "runtime/constants/Constants.h"
#include "runtime/device/SystemInfoHelperSystemBuilder.h"
#include "services/cloud/InstallIdSystemBuilder.h"
#include "services/cloud/InstallTimeTrackingSystemBuilder.h"
#include "services/cloud/KorvaneGwsApiSystemBuilder.h"
#include "services/misc/MockPushNotification.h"
#include "tests/support/StandInAnalytics.h"

using namespace KorvaneModules;
using namespace KorvaneCloud;
using Engine::Cast;
using RequestManagement::AuthenticationMode;

namespace {

// Limit for one wait in Register or Run, after which they throw instead of hanging the test.
constexpr float Patience = 120.0f; // seconds

// One object plays both roles: as authentication provider it gives the secret for mode User, as
// context decorator the pair of "userId" and the id. SignInAs fills both fields before it
// registers the object.
struct SignedInUser final : AuthenticationProviding::IAuthenticationProvider,
                            RequestManagement::IContextDecorationProvider {
    AuthenticationMode GetAuthorizationMode() const override { return AuthenticationMode::User; }
    bool IsAvailable() const override { return true; }
    std::string GetSecretPart() const override { return secret; }
    std::string GetKey() const override { return "userId"; }
    std::string GetValue() const override { return id; }

    std::string id;
    std::string secret;
};

} // namespace

CloudClient::CloudClient(Engine::TestHost& host)
    : host(host)
    , analytics(MakeRef<Analytics::StandInAnalytics>())
{
    using namespace CloudSynchronization;
    using namespace DeviceSynchronization;
    using namespace GameWebServiceApi;
    using namespace GameWebServiceRequest;
    using namespace InstallIdentification;
    using namespace InstallTimeTracking;
    using namespace SystemInfoHelperModule;

    const auto systemInfo = Cast<SystemInfoSystem>(SystemInfoHelperSystemBuilder().Build())->systemInfo;
    const auto installTime = Cast<InstallTimeTrackingSystem>(InstallTimeTrackingSystemBuilder().Build())->installTime;
    const auto setup = MakeRef<GwsCoreSetupData>(Constants::CLOUD_URL, Constants::SHARED_GAME_SECRET);
    installId = Cast<InstallIdSystem>(InstallIdSystemBuilder().Build())->installId;

    KorvaneGwsCoreSystemBuilder coreBuilder(installTime, systemInfo, MakeRef<BuildSupport::BuildProperties>(),
        MakeRef<RuntimeTools::KorvaneDateTime>(), setup, installId);
    core = Cast<KorvaneGwsCoreSystem>(coreBuilder.Build());
    requests = Cast<KorvaneGwsApiSystem>(KorvaneGwsApiSystemBuilder(core->cloudRequestRunner).Build())->requestFactory;

    // The pass comes before the device because the device's builder takes its cloudSynchronizer.
    CloudSynchronizableSystemBuilder passBuilder(
        core->authenticationProviderRepository, analytics, MakeRef<RuntimeTools::EngineApplication>());
    passes = Cast<CloudSynchronizableSystem>(passBuilder.Build());
    DeviceSynchronizationSystemBuilder deviceBuilder(requests, MakeRef<Client::Mocks::MockPushNotification>(),
        core->authenticationProviderRepository, passes->cloudSynchronizer, core->targetingParametersHandler, systemInfo,
        core->deviceRegistratorPropertyInjector, installId, analytics, core->cloudRequestRunner);
    device = Cast<DeviceSynchronizationSystem>(deviceBuilder.Build());
}

void CloudClient::Register()
{
    // The try that the builder has started is the only routine that it leaves behind.
    const size_t withTheTry = Fibers::Routine::LivingCount();
    // The count is taken when Register is called, so the try must still be alive then. With 1
    // routine living at the call, the wait ends at 0; another one begun meanwhile and still
    // running would keep the count at 1 and lead to the exception.
    if (!host.RunUntil([withTheTry] { return Fibers::Routine::LivingCount() < withTheTry; }, Patience))
        throw std::runtime_error("The registration doesn't end");
}

void CloudClient::Run(Fibers::Routine routine)
{
    // The fiber is local to this call and outlasts the wait, whose condition reads it by
    // reference.
    const Fibers::Fiber fiber(std::move(routine));
    if (!host.RunUntil([&fiber] { return fiber.IsTerminated(); }, Patience))
        throw std::runtime_error("The routine doesn't end: " + fiber.ToString());
}

void CloudClient::SignInAs(const std::string& userId, const std::string& authSecret)
{
    const auto user = MakeRef<SignedInUser>();
    user->id = userId;
    user->secret = authSecret;
    core->authenticationProviderRepository->Register(user);
    core->contextDecorator->Register(user);
}
