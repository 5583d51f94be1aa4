/*
 * Declares the saved record and its keeper. Reads go through the interface and come from memory,
 * while the setters exist only on the class, so a holder of the interface cannot change the state.
 */
#pragma once

#include "runtime/preferences/LocalStorageObject.h"
#include "services/cloud/IServerInformation.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement {

struct PersistedState {
    std::optional<std::string> NonceSession;
    std::optional<std::string> NonceValue;
    // Zero until a server time has been stored.
    int64_t ServerTime = 0;
    // The game's own clock, in Unix seconds, at the moment when ServerTime arrived.
    int64_t ServerTimeReceived = 0;

    static void Describe(TypeDescription<PersistedState>& type);
};

/// Each change is saved at once.
class PersistedStateHandler final : public IServerInformation {
public:
    explicit PersistedStateHandler(Ref<KorvanePrefs::ILocalStorageObject<PersistedState>> localStorageObject);

    int64_t GetServerTime() const override { return state->ServerTime; }
    int64_t GetServerTimeReceived() const override { return state->ServerTimeReceived; }
    std::optional<std::string> GetNonceSession() const override { return state->NonceSession; }
    // A missing value becomes empty text, whereas a missing session stays none.
    std::string GetNonceValue() const override { return state->NonceValue.value_or(""); }

    void SetServerTime(int64_t time);
    void SetServerTimeReceived(int64_t time);
    void SetNonceValue(std::string nonceValue);
    void SetNonceSession(std::string nonceSession);

private:
    // Must be declared before the state, which is loaded through it during construction.
    const Ref<KorvanePrefs::ILocalStorageObject<PersistedState>> localStorageObject;
    const Ref<PersistedState> state;
};

} // namespace KorvaneModules::KorvaneCloud::RequestManagement
