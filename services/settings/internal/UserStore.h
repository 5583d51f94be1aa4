#pragma once

#include "foundation/EngineNames.h"
#include "runtime/preferences/LocalStorageObject.h"

#include <optional>
#include <string>

namespace KorvaneModules::UserSettings {

struct UserSwitchedData {
    std::optional<std::string> NewUserId;
    std::optional<std::string> ExistingUserId;
};

struct UserSwitchedQuery {
    static bool DidUserSwitch(const UserSwitchedData& ids)
    {
        return ids.NewUserId && ids.ExistingUserId && ids.NewUserId != ids.ExistingUserId;
    }
};

/// Remembers whose the settings on this device are. A logout doesn't change that.
class UserStore {
public:
    struct Data {
        std::optional<std::string> AttachedUserId;
        /// With which the user has logged in.
        std::optional<std::string> AttachedLogin;

        static void Describe(TypeDescription<Data>& type);
    };

    UserStore();

    /// Saved at once. `login` none: nobody knows.
    void SetAttachedUserId(std::optional<std::string> userId, std::optional<std::string> login = std::nullopt);
    /// None until they have been in the cloud.
    const std::optional<std::string>& GetAttachedUserId() const { return data->AttachedUserId; }
    const std::optional<std::string>& GetAttachedLogin() const { return data->AttachedLogin; }
    bool BelongToAnotherThan(const std::optional<std::string>& userId) const;

private:
    const Ref<KorvanePrefs::ILocalStorageObject<Data>> storage;
    const Ref<Data> data;
};

} // namespace KorvaneModules::UserSettings
