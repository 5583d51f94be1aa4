#pragma once

#include "fibers/Routine.h"
#include "foundation/EngineNames.h"
#include "level/boosters/IBooster.h"

#include <string_view>
#include <vector>

namespace KorvaneModules::Quarlow {

class ILevelPlayServices;

/// A booster that does something in a level.
class IRunnableBooster : public IBooster {
public:
    /// Seconds.
    virtual float Duration() const = 0;
    /// Whether it would change anything in the level as it is now. One that wouldn't never starts, so it costs nothing.
    virtual bool HasUse(ILevelPlayServices&) const { return true; }
    /// Ends when the effect is over. Ended early, it lets go of all that it holds: the clock, things it pulls.
    virtual Fibers::Routine Run(Ref<ILevelPlayServices> services) = 0;
};

class IBoosterProvider {
public:
    virtual ~IBoosterProvider() = default;

    virtual std::vector<Ref<IBooster>> GetBoosters() = 0;
    virtual Ref<IBooster> GetBoosterById(std::string_view id) = 0;
};

} // namespace KorvaneModules::Quarlow
