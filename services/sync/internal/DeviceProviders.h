/*
 * Supplies requests with the device's identity and with targeting data about it. One provider
 * serves registration and works without a known device, while the other becomes available once a
 * device is cached. Both take the secret part from the device id. The cache is asked at each call,
 * so a registration or a reset takes effect without rebuilding the providers.
 */
#pragma once

#include "services/cloud/IAuthenticationProvider.h"
#include "services/cloud/ITargetingParametersHandler.h"
#include "services/sync/internal/DeviceInfoBuilder.h"

// What the device adds to requests.

namespace KorvaneModules::DeviceSynchronization {

using KorvaneCloud::AuthenticationProviding::AuthenticationMode;
using KorvaneCloud::AuthenticationProviding::IAuthenticationProvider;

class DeviceRegistrationAuthenticationProvider final : public IAuthenticationProvider {
public:
    explicit DeviceRegistrationAuthenticationProvider(DeviceInfoBuilder deviceInfo)
        : deviceInfo(std::move(deviceInfo))
    {
    }

    AuthenticationMode GetAuthorizationMode() const override { return AuthenticationMode::DeviceRegistration; }
    // Must not depend on the cache, since registration is what fills it.
    bool IsAvailable() const override { return true; }
    std::string GetSecretPart() const override { return deviceInfo.GetDeviceUid(); }

private:
    const DeviceInfoBuilder deviceInfo;
};

class DeviceAuthenticationProvider final : public IAuthenticationProvider {
public:
    DeviceAuthenticationProvider(DeviceInfoBuilder deviceInfo, Ref<IDeviceCache> deviceCache)
        : deviceInfo(std::move(deviceInfo))
        , deviceCache(std::move(deviceCache))
    {
    }

    AuthenticationMode GetAuthorizationMode() const override { return AuthenticationMode::Device; }
    // Turns true as soon as the registrator's answer is stored, so later parts of the same pass
    // can already use this mode. ResetDevice turns it false again.
    bool IsAvailable() const override { return deviceCache->HasValidDevice(); }
    std::string GetSecretPart() const override { return deviceInfo.GetDeviceUid(); }

private:
    const DeviceInfoBuilder deviceInfo;
    const Ref<IDeviceCache> deviceCache;
};

class DeviceTargetingParametersProvider final : public KorvaneCloud::TargetingParameters::ITargetingParametersProvider {
public:
    explicit DeviceTargetingParametersProvider(Ref<IDeviceCache> deviceCache)
        : deviceCache(std::move(deviceCache))
    {
    }

    JsonTable GetAdditionalTargetingParameters() override
    {
        // Fetched once and held, so the check and the use below concern the same device even if
        // the cache is changed.
        const Ref<const CloudDevice> device = deviceCache->GetDevice();
        if (!device)
            return {};
        // With a device but no country the key is still present, with an empty JsonValue. With no
        // device the table has no such key.
        return {{"countryCode", device->CountryCode ? JsonValue(*device->CountryCode) : JsonValue()}};
    }

private:
    const Ref<IDeviceCache> deviceCache;
};

} // namespace KorvaneModules::DeviceSynchronization
