#pragma once

#include "services/cloud/IClientDeviceRegistrator.h"
#include "services/cloud/ICloudRequestRunner.h"
#include "services/cloud/IInstallId.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement::RequestInterception {

/// Without an install id only the registration itself may go out.
class DeviceRegistrationRequestGate {
public:
    explicit DeviceRegistrationRequestGate(Ref<InstallIdentification::IInstallId> installId);

    bool CanBeProcessed(const std::string& endpoint) const;

private:
    Ref<InstallIdentification::IInstallId> installId;
};

/// The runner that everybody gets: it tries to register the device first when that is needed, and then lets the request
/// go, whatever came of it.
class CloudRequestRunnerInterceptor final : public ICloudRequestRunner, public IDeviceRegistratorPropertyInjector {
public:
    CloudRequestRunnerInterceptor(
        Ref<ICloudRequestRunner> cloudRequestRunner, DeviceRegistrationRequestGate requestGate);

    Event<const RequestInfo&>& OnRequestStarted() override { return cloudRequestRunner->OnRequestStarted(); }
    Event<const ResponseInfo&>& OnHeadersReceived() override { return cloudRequestRunner->OnHeadersReceived(); }
    Fibers::Routine ExecuteRequest(CloudCall call, Ref<Result> result) override;
    void SetDeviceRegistrator(const Ref<IClientDeviceRegistrator>& registrator) override
    {
        deviceRegistrator = registrator;
    }

private:
    const Ref<ICloudRequestRunner> cloudRequestRunner;
    const DeviceRegistrationRequestGate requestGate;
    Engine::WeakRef<IClientDeviceRegistrator> deviceRegistrator;
};

} // namespace KorvaneModules::KorvaneCloud::RequestManagement::RequestInterception
