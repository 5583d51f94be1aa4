#pragma once

#include "runtime/tools/KorvaneDateTime.h"
#include "services/cloud/IClientDeviceRegistrator.h"
#include "services/cloud/IInstallId.h"
#include "services/cloud/IRequestFactory.h"
#include "services/sync/ICloudSynchronizable.h"
#include "services/sync/internal/DeviceInfoBuilder.h"
#include "services/sync/internal/DevicePersistedState.h"

namespace KorvaneModules::DeviceSynchronization {

struct SynchronizationResult {
    Ref<KorvaneCloud::Api::CreateOrUpdateDeviceResult> deviceData;
    /// Of the facts that were sent.
    std::string deviceHash;

    static void Describe(TypeDescription<SynchronizationResult>& type);
};

/// The first part of every pass. Two registrations may be under way at once; each applies its own answer.
class DeviceRegistrator final : public CloudSynchronization::CloudSynchronizable<SynchronizationResult>,
                                public IDeviceRegistrator,
                                public KorvaneCloud::IClientDeviceRegistrator {
public:
    DeviceRegistrator(Ref<KorvaneCloud::Api::IRequestFactory> requestFactory,
        Ref<Persistance::PersistedStateHandler> state, DeviceInfoBuilder deviceInfoBuilder,
        Ref<InstallIdentification::IInstallId> installId, Ref<RuntimeTools::IKorvaneDateTime> dateTime);

    /// The part needs none: it is what makes the device's authentication available.
    CloudSynchronization::AuthenticationMode GetAuthenticationMode() const override;
    Fibers::Routine Synchronize(Ref<Result> result) override;
    void OnNewData(const Ref<SynchronizationResult>& data) override;

    Fibers::Routine CreateOrUpdateDevice() override;
    Fibers::Routine Register() override { return CreateOrUpdateDevice(); }

private:
    bool ShouldRunCreateOrUpdateDeviceRequest() const;

    const Ref<KorvaneCloud::Api::IRequestFactory> requestFactory;
    const Ref<Persistance::PersistedStateHandler> state;
    const DeviceInfoBuilder deviceInfoBuilder;
    const Ref<InstallIdentification::IInstallId> installId;
    const Ref<RuntimeTools::IKorvaneDateTime> dateTime;
};

} // namespace KorvaneModules::DeviceSynchronization
