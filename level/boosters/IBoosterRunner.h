#pragma once

#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

#include <string>

namespace KorvaneModules::Quarlow {
class ILevelPlayServices;
}

namespace Client::Quarlow {

/// What happens when a booster's button is pressed in a level.
class IBoosterRunner {
public:
    /// Seconds on the clock below which a press is ignored.
    static constexpr float LeastTimeForBooster = 0.5f;

    virtual ~IBoosterRunner() = default;

    /// Ends when the booster has started, or won't. The caller holds the runner meanwhile, and may end the routine.
    virtual Fibers::Routine TryRunBooster(
        std::string id, Ref<KorvaneModules::Quarlow::ILevelPlayServices> services) = 0;
};

} // namespace Client::Quarlow
