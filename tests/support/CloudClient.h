#pragma once

#include "engine/testing/TestHost.h"
#include "fibers/Fiber.h"
#include "services/cloud/KorvaneGwsCoreSystemBuilder.h"
#include "services/sync/CloudSynchronizableSystemBuilder.h"
#include "services/sync/DeviceSynchronizationSystemBuilder.h"

/// The game's client of the web service without the game: requests, the pass and the device's registration, which
/// begins with the next frame. Make it after the host and after whatever stands in for the service.
///
///     CloudClient cloud(host);
///     cloud.Register();
///     const auto response = cloud.Send(cloud.requests->CreateGetProfileRequest(MakeRef<NullParameters>(), Default));
class CloudClient {
public:
    explicit CloudClient(Engine::TestHost& host);

    /// Until the first try to register has ended.
    void Register();
    /// Steps frames until the routine has ended. Throws when it doesn't end.
    void Run(Fibers::Routine routine);
    template <class Request> auto Send(const Engine::Ref<Request>& request)
    {
        Run(request->Execute());
        return request->GetResponse();
    }
    /// Requests of mode `User` are signed with this secret from now on, and name the user.
    void SignInAs(const std::string& userId, const std::string& authSecret);

    Engine::TestHost& host;
    Engine::Ref<KorvaneModules::Analytics::Interfaces::IAnalytics> analytics;
    Engine::Ref<KorvaneModules::InstallIdentification::IInstallId> installId;
    Engine::Ref<KorvaneModules::KorvaneCloud::GameWebServiceRequest::KorvaneGwsCoreSystem> core;
    Engine::Ref<KorvaneModules::KorvaneCloud::Api::IRequestFactory> requests;
    Engine::Ref<KorvaneModules::CloudSynchronization::CloudSynchronizableSystem> passes;
    Engine::Ref<KorvaneModules::DeviceSynchronization::DeviceSynchronizationSystem> device;
};
