/*
 * Holds the owner's id and login in one object, loaded once from a signed preferences string and
 * written back as a whole on each change.
 */
#include "services/settings/internal/UserStore.h"

#include "engine/types/TypeDescription.h"
#include "runtime/preferences/PlayerPrefsStrings.h"

namespace KorvaneModules::UserSettings {

void UserStore::Data::Describe(TypeDescription<Data>& type)
{
    type.Json<&Data::AttachedUserId>("attachedUserId").Json<&Data::AttachedLogin>("attachedLogin");
}

UserStore::UserStore()
    : storage(MakeRef<KorvanePrefs::LocalStorageJSONObject<Data>>(
          MakeRef<KorvanePrefs::PlayerPrefsSignedString>("UserSettings", "Store")))
    , data(storage->Load())
{
}

void UserStore::SetAttachedUserId(std::optional<std::string> userId, std::optional<std::string> login)
{
    // Both are replaced together, so a login can't stay behind with another user's id.
    data->AttachedUserId = std::move(userId);
    data->AttachedLogin = std::move(login);
    storage->Save(*data);
}

bool UserStore::BelongToAnotherThan(const std::optional<std::string>& userId) const
{
    // With "a" attached, "b" gives true; "a" or none gives false, and so does any id while nobody
    // is attached.
    return UserSwitchedQuery::DidUserSwitch({userId, GetAttachedUserId()});
}

} // namespace KorvaneModules::UserSettings
