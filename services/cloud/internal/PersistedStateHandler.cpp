/*
 * Holds the nonce and the server time in one record, loaded once at construction. Each setter
 * changes a field in memory and then saves the whole record.
 */
#include "services/cloud/internal/PersistedStateHandler.h"

#include "engine/types/TypeDescription.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement {

void PersistedState::Describe(TypeDescription<PersistedState>& type)
{
    // These keys name the fields in the saved text; under a changed key, a value saved earlier
    // would no longer be found.
    type.Json<&PersistedState::NonceSession>("NonceSession")
        .Json<&PersistedState::NonceValue>("NonceValue")
        .Json<&PersistedState::ServerTime>("ServerTime")
        .Json<&PersistedState::ServerTimeReceived>("ServerTimeReceived");
}

// The parameter has been moved from when the state is loaded, hence the member through this.
PersistedStateHandler::PersistedStateHandler(Ref<KorvanePrefs::ILocalStorageObject<PersistedState>> localStorageObject)
    : localStorageObject(std::move(localStorageObject))
    , state(this->localStorageObject->Load())
{
}

void PersistedStateHandler::SetServerTime(int64_t time)
{
    state->ServerTime = time;
    localStorageObject->Save(*state);
}

void PersistedStateHandler::SetServerTimeReceived(int64_t time)
{
    state->ServerTimeReceived = time;
    localStorageObject->Save(*state);
}

void PersistedStateHandler::SetNonceValue(std::string nonceValue)
{
    state->NonceValue = std::move(nonceValue);
    localStorageObject->Save(*state);
}

// Session and value are set by separate calls, so a new nonce is saved twice.
void PersistedStateHandler::SetNonceSession(std::string nonceSession)
{
    state->NonceSession = std::move(nonceSession);
    localStorageObject->Save(*state);
}

} // namespace KorvaneModules::KorvaneCloud::RequestManagement
