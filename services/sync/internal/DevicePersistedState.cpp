/*
 * Keeps the registered device, the hash of its facts and the time of the last refresh in the
 * player preferences as JSON. The state is loaded once when the handler is built. After that,
 * getters read the copy in memory, and each setter changes it and writes the whole state back.
 */
#include "services/sync/internal/DevicePersistedState.h"

#include "engine/types/TypeDescription.h"
#include "runtime/preferences/PlayerPrefsStrings.h"

namespace KorvaneModules::DeviceSynchronization {

void CloudDevice::Describe(TypeDescription<CloudDevice>& type)
{
    // These keys are the stored format, so they must stay as they are for saved devices to be read
    // again.
    type.Json<&CloudDevice::CloudId>("_id")
        .Json<&CloudDevice::PlayerId>("playerId")
        .Json<&CloudDevice::PushEnabled>("pushEnabled")
        .Json<&CloudDevice::CountryCode>("countryCode");
}

} // namespace KorvaneModules::DeviceSynchronization

namespace KorvaneModules::DeviceSynchronization::Persistance {

using namespace KorvanePrefs;

void PersistedState::Describe(TypeDescription<PersistedState>& type)
{
    type.Json<&PersistedState::CloudDevice>("cloudDevice")
        .Json<&PersistedState::DeviceHash>("deviceHash")
        .Json<&PersistedState::RefreshedAt>("refreshedAt");
}

PersistedStateHandler::PersistedStateHandler()
    : storage(MakeRef<LocalStorageJSONObject<PersistedState>>(
          MakeRef<PlayerPrefsSignedString>("DeviceSynchronization", "CloudDeviceStorage")))
    , state(storage->Load())
{
}

void PersistedStateHandler::SetCachedDevice(Ref<CloudDevice> device)
{
    state->CloudDevice = std::move(device);
    storage->Save(*state);
}

void PersistedStateHandler::SetDeviceHash(std::optional<std::string> hash)
{
    state->DeviceHash = std::move(hash);
    storage->Save(*state);
}

void PersistedStateHandler::SetRefreshedAt(Engine::DateTime time)
{
    state->RefreshedAt = time;
    storage->Save(*state);
}

void PersistedStateHandler::ResetDevice()
{
    // RefreshedAt is left alone: with no device the registrator sends a request whatever the time
    // says. Each of the two calls saves on its own.
    SetCachedDevice(nullptr);
    SetDeviceHash(std::nullopt);
}

} // namespace KorvaneModules::DeviceSynchronization::Persistance
