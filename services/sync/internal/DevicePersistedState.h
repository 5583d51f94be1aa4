/*
 * Declares the persisted device state and the handler that is its single owner in memory. The
 * registrator writes through the handler, while others see it through the IDeviceCache and
 * IDeviceState interfaces.
 */
#pragma once

#include "engine/text/DateTime.h"
#include "runtime/preferences/LocalStorageObject.h"
#include "services/sync/IDeviceRegistrator.h"

namespace KorvaneModules::DeviceSynchronization::Persistance {

struct PersistedState {
    // Null before the first registration and after a reset.
    Ref<DeviceSynchronization::CloudDevice> CloudDevice;
    /// Of the facts that it was registered with.
    std::optional<std::string> DeviceHash;
    /// UTC.
    Engine::DateTime RefreshedAt;

    static void Describe(TypeDescription<PersistedState>& type);
};

/// Each change is saved at once.
class PersistedStateHandler final : public IDeviceCache, public IDeviceState {
public:
    PersistedStateHandler();

    void SetCachedDevice(Ref<CloudDevice> device);
    void SetDeviceHash(std::optional<std::string> hash);
    // An empty value equals no built hash, so it leads to a new registration.
    const std::optional<std::string>& GetDeviceHash() const { return state->DeviceHash; }
    void SetRefreshedAt(Engine::DateTime time);
    Engine::DateTime GetRefreshedAt() const { return state->RefreshedAt; }

    // Valid means only that a device is kept. Whether it has a player id is checked by the
    // registrator.
    bool HasValidDevice() const override { return state->CloudDevice != nullptr; }
    // Null when there is no device, so check the result or ask HasValidDevice first.
    Ref<const CloudDevice> GetDevice() const override { return state->CloudDevice; }
    void ResetDevice() override;

private:
    const Ref<KorvanePrefs::ILocalStorageObject<PersistedState>> storage;
    const Ref<PersistedState> state;
};

} // namespace KorvaneModules::DeviceSynchronization::Persistance
