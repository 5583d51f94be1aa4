#pragma once

#include "foundation/EngineNames.h"

#include <optional>
#include <string>

namespace KorvaneModules::UserSettings {

struct CompatibilityStatus {
    bool IsSynchronizationEnabled = true;
    std::optional<std::string> RequiredApplicationVersion;
};

/// Whether this version of the game may use the player's settings in the cloud. If not, they rest until it is updated
/// or the player logs out.
class IUserSettingsStatus {
public:
    virtual ~IUserSettingsStatus() = default;
    virtual Event<const CompatibilityStatus&>& CompatibilityStatusUpdated() = 0;
    virtual CompatibilityStatus GetCompatibilityStatus() const = 0;
};

} // namespace KorvaneModules::UserSettings
