#pragma once

#include "fibers/EnumeratorResult.h"
#include "fibers/Routine.h"
#include "foundation/EngineNames.h"
#include "runtime/json/JsonValue.h"

#include <optional>
#include <string>

namespace KorvaneModules::UserSettings {

/// The player's choice when a login leads to the settings of another user than those on the device.
enum class LoginPickResult : int32_t {
    /// The new user is logged out again, and the device keeps what it has.
    Cancel = 0,
    /// The device takes the new user's settings in place of its own, and the game closes.
    Continue = 1,
};

/// Where the synchronisation of the settings needs the player. It waits for the routines.
class IUserSettingsProvider {
public:
    virtual ~IUserSettingsProvider() = default;

    /// The game has to be updated, to this version at least if the web service has named one.
    virtual void ShowIncompatibilityInfo(const std::optional<std::string>& minCompatibleVersion) = 0;
    /// The game is about to close.
    virtual Fibers::Routine ShowApplicationQuitView() = 0;
    virtual Fibers::Routine ChooseUserSettingsForUserSwitch(JsonTable localPrivateSettings,
        JsonTable remotePrivateSettings, Ref<Fibers::EnumeratorResult<LoginPickResult>> result) = 0;
};

} // namespace KorvaneModules::UserSettings
