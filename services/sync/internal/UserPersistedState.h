#pragma once

#include "runtime/preferences/LocalStorageObject.h"
#include "services/sync/IUserRegistrator.h"

namespace KorvaneModules::UserSynchronization::Persistance {

struct PersistedState {
    /// Without its secret, unless an older version has written it.
    Ref<UserSynchronization::CloudUser> CloudUser;
    /// Of the facts that it was registered with.
    std::optional<std::string> CloudUserHash;
    std::optional<std::string> PreviousExternalId;
    /// The last one of this device.
    std::optional<std::string> DeletedUserId;

    static void Describe(TypeDescription<PersistedState>& type);
};

/// Keeps the user in the preferences and its secret with the protected credentials. A user whose secret is lost can
/// sign nothing and counts as none, so that the next pass or login fetches both again. Each change is saved at once.
class PersistedStateHandler final : public IUserCache {
public:
    PersistedStateHandler();

    void SetCachedUser(Ref<const CloudUser> user);
    void SetUserHash(std::optional<std::string> hash);
    const std::optional<std::string>& GetUserHash() const { return state->CloudUserHash; }
    void SetPreviousExternalId(std::optional<std::string> externalId);
    const std::optional<std::string>& GetPreviousExternalId() const { return state->PreviousExternalId; }
    void SetDeletedUserId(std::optional<std::string> userId);
    const std::optional<std::string>& GetDeletedUserId() const { return state->DeletedUserId; }

    /// The times that the user was forgotten in this run.
    int32_t LogoutCount() const { return logoutCount; }

    bool HasValidUser() const override { return cachedUser != nullptr; }
    Ref<const CloudUser> GetUser() const override { return cachedUser; }

private:
    const Ref<KorvanePrefs::ILocalStorageObject<PersistedState>> storage;
    const Ref<PersistedState> state;
    Ref<const CloudUser> cachedUser; // with its secret
    int32_t logoutCount = 0;
};

} // namespace KorvaneModules::UserSynchronization::Persistance
