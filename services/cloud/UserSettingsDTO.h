#pragma once

#include "foundation/EngineNames.h"
#include "runtime/json/JsonValue.h"

#include <optional>
#include <string>

namespace KorvaneModules::KorvaneCloud::Api {

/// The player's settings as the web service keeps them.
struct UserSettingsDTO {
    std::optional<std::string> Id;
    JsonTable PrivateSettings;
    /// Seen by other players.
    JsonTable PublicSettings;
    std::optional<std::string> UserId;
    /// A change names the version that it applies to.
    int Version = 0;

    static void Describe(TypeDescription<UserSettingsDTO>& type);
};

} // namespace KorvaneModules::KorvaneCloud::Api
