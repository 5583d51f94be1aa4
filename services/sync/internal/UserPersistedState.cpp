/*
 * Keeps the logged-in cloud user over restarts, split in two: the record goes to the preferences
 * without its secret, the secret to the credentials behind a mark of its owner. The constructor
 * joins the halves again into cachedUser, and only when the mark fits. The setters change the one
 * state object and write the whole of it, so a change of one field also stores the others.
 */
#include "services/sync/internal/UserPersistedState.h"

#include "engine/storage/Credentials.h"
#include "engine/types/TypeDescription.h"
#include "runtime/preferences/PlayerPrefsStrings.h"

namespace KorvaneModules::UserSynchronization::Persistance {

using Engine::Credentials;

namespace {

constexpr const char* CredentialName = "UserAccounts.authSecret";

/// What stands before the secret. The preferences reach the disk later than the credentials, and a game that is killed
/// in between must not join one user's secret to another.
std::string OwnerMark(const CloudUser& user)
{
    // The line break closes the id, so that user 4 doesn't match the credential of user 42: "4\n"
    // is no start of "42\nabc".
    return user.CloudId.value_or("") + '\n';
}

/// None when the credentials hold no secret of this user.
Ref<const CloudUser> WithSecret(CloudUser user)
{
    const std::string credential = Credentials::Read(CredentialName).value_or("");
    if (!credential.starts_with(OwnerMark(user)))
        return nullptr;
    user.AuthSecret = credential.substr(OwnerMark(user).size());
    return MakeRef<CloudUser>(std::move(user));
}

} // namespace

void PersistedState::Describe(TypeDescription<PersistedState>& type)
{
    type.Json<&PersistedState::CloudUser>("cloudUser")
        .Json<&PersistedState::CloudUserHash>("cloudUserHash")
        .Json<&PersistedState::PreviousExternalId>("previousExternalId")
        .Json<&PersistedState::DeletedUserId>("deletedUserId");
}

PersistedStateHandler::PersistedStateHandler()
    : storage(MakeRef<KorvanePrefs::LocalStorageJSONObject<PersistedState>>(
          MakeRef<KorvanePrefs::PlayerPrefsSignedString>("UserAccounts", "GeneralPersistedState")))
    , state(storage->Load())
{
    // A record that still carries its secret is saved anew, which moves the secret to the
    // credentials and out of the preferences.
    if (state->CloudUser && state->CloudUser->AuthSecret)
        SetCachedUser(state->CloudUser);
    else if (state->CloudUser)
        cachedUser = WithSecret(*state->CloudUser);
}

void PersistedStateHandler::SetCachedUser(Ref<const CloudUser> user)
{
    cachedUser = std::move(user);
    if (cachedUser) {
        Credentials::Store(CredentialName, OwnerMark(*cachedUser) + cachedUser->AuthSecret.value_or(""));
        // A copy, because the reset that follows would otherwise take the secret from cachedUser
        // too.
        state->CloudUser = MakeRef<CloudUser>(*cachedUser);
        state->CloudUser->AuthSecret.reset();
    } else {
        Credentials::Delete(CredentialName);
        state->CloudUser = nullptr;
        // UserRegistrator compares this count to notice a logout during a request, even if the
        // same person is back.
        ++logoutCount;
    }
    storage->Save(*state);
}

void PersistedStateHandler::SetUserHash(std::optional<std::string> hash)
{
    state->CloudUserHash = std::move(hash);
    storage->Save(*state);
}

void PersistedStateHandler::SetPreviousExternalId(std::optional<std::string> externalId)
{
    state->PreviousExternalId = std::move(externalId);
    storage->Save(*state);
}

void PersistedStateHandler::SetDeletedUserId(std::optional<std::string> userId)
{
    state->DeletedUserId = std::move(userId);
    storage->Save(*state);
}

} // namespace KorvaneModules::UserSynchronization::Persistance
