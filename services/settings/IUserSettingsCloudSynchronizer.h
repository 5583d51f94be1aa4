#pragma once

#include "fibers/EnumeratorResult.h"
#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::UserSettings {

/// Keeps the player's settings and their cloud copy in line.
class IUserSettingsCloudSynchronizer {
public:
    virtual ~IUserSettingsCloudSynchronizer() = default;

    virtual Event<>& SettingsSynced() = 0;
    /// Leaves in `result` whether it went well.
    virtual Fibers::Routine Synchronize(Ref<Fibers::EnumeratorResult<bool>> result) = 0;
};

} // namespace KorvaneModules::UserSettings
