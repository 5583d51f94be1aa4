/*
 * Registers the device with the service or updates it there, but only when something calls for it.
 * Synchronize decides, sends the facts and returns the answer together with their hash; OnNewData
 * then stores both with the current time. In a pass the synchronizer links these two steps, while
 * CreateOrUpdateDevice does so for direct callers.
 */
#include "services/sync/internal/DeviceRegistrator.h"

#include "engine/types/TypeDescription.h"

namespace KorvaneModules::DeviceSynchronization {

using namespace KorvaneCloud::Api;
using Fibers::Routine;

namespace {

// Comes to 2,592,000 seconds, or 30 days.
constexpr double RefreshInterval = 30 * 24 * 3600; // seconds

} // namespace

void SynchronizationResult::Describe(TypeDescription<SynchronizationResult>& type)
{
    type.Json<&SynchronizationResult::deviceData>("deviceData").Json<&SynchronizationResult::deviceHash>("deviceHash");
}

DeviceRegistrator::DeviceRegistrator(Ref<IRequestFactory> requestFactory, Ref<Persistance::PersistedStateHandler> state,
    DeviceInfoBuilder deviceInfoBuilder, Ref<InstallIdentification::IInstallId> installId,
    Ref<RuntimeTools::IKorvaneDateTime> dateTime)
    : requestFactory(std::move(requestFactory))
    , state(std::move(state))
    , deviceInfoBuilder(std::move(deviceInfoBuilder))
    , installId(std::move(installId))
    , dateTime(std::move(dateTime))
{
}

CloudSynchronization::AuthenticationMode DeviceRegistrator::GetAuthenticationMode() const
{
    return CloudSynchronization::AuthenticationMode::None;
}

bool DeviceRegistrator::ShouldRunCreateOrUpdateDeviceRequest() const
{
    // A refresh is due at exactly 30 days: after 29 days and 23 hours this check does not ask for
    // one, after 30 days it does.
    if (!installId->IsSet() || dateTime->UtcNow().SecondsSince(state->GetRefreshedAt()) >= RefreshInterval)
        return true;
    // The device is checked first because GetDevice may return null. A device without a player id
    // counts as not registered.
    if (!state->HasValidDevice() || state->GetDevice()->PlayerId.value_or("").empty())
        return true;
    // With no stored hash the two sides differ, so the request is sent.
    return DeviceInfoHashBuilder::BuildHash(*deviceInfoBuilder.BuildDeviceInfo()) != state->GetDeviceHash();
}

Routine DeviceRegistrator::Synchronize(Ref<Result> result)
{
    if (!ShouldRunCreateOrUpdateDeviceRequest())
        co_return;
    const auto parameters = MakeRef<CreateOrUpdateDeviceParameters>();
    // The same object is hashed after the answer, so the stored hash fits what was sent even if
    // the device's facts change meanwhile.
    parameters->Device = deviceInfoBuilder.BuildDeviceInfo();
    const auto request =
        requestFactory->CreateCreateOrUpdateDeviceRequest(parameters, KorvaneRequest::RequestPriority::Default);
    co_yield request->Execute();

    const auto response = request->GetResponse();
    // On failure the result stays empty and the stored state is untouched, so the same check
    // decides again next time.
    if (response->WasSuccessful() && response->GetResult()->Device)
        result->value = MakeRef<SynchronizationResult>(
            response->GetResult(), DeviceInfoHashBuilder::BuildHash(*parameters->Device));
}

void DeviceRegistrator::OnNewData(const Ref<SynchronizationResult>& data)
{
    // Relies on Synchronize, which gives no result unless the answer holds a device.
    const CloudDeviceDTO& device = *data->deviceData->Device;
    state->SetCachedDevice(MakeRef<CloudDevice>(device.Id, device.PlayerId, device.PushEnabled, device.CountryCode));
    state->SetDeviceHash(data->deviceHash);
    state->SetRefreshedAt(dateTime->UtcNow());
}

Routine DeviceRegistrator::CreateOrUpdateDevice()
{
    const auto result = MakeRef<Result>();
    // Goes through the same check, so a call does nothing when the registration is still current.
    co_yield Synchronize(result);
    if (result->value)
        OnNewData(result->value);
}

} // namespace KorvaneModules::DeviceSynchronization
