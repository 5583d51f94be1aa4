#pragma once

#include "foundation/EngineNames.h"
#include "level/boosters/IBooster.h"

#include <string_view>
#include <vector>

namespace KorvaneModules::Quarlow {

class ILevelPlayServices;

/// All boosters of the game; runs each of them at most once at a time. Shared by all levels.
class IBoosters {
public:
    virtual ~IBoosters() = default;

    /// Every run raises one start and, unless it failed, one finish.
    virtual Event<IBooster&>& BoosterStarted() = 0;
    virtual Event<IBooster&>& BoosterFinished() = 0;

    /// Not for an unknown id, while a run of that booster goes on, or where it would do nothing. Ask before the player
    /// pays.
    virtual bool CanRunBooster(std::string_view id, ILevelPlayServices& services) const = 0;
    /// False if it can't run.
    virtual bool TryRunBooster(std::string_view id, const Ref<ILevelPlayServices>& services) = 0;
    /// Throws for an unknown id.
    virtual IBooster& GetBooster(std::string_view id) = 0;
    virtual std::vector<Ref<IBooster>> GetAllBoostersOfType(BoosterType type) const = 0;
    virtual void StopAllBoosters() = 0;

    /// All runs stand still as long as somebody pauses them; one that starts meanwhile takes its first step. Prefer
    /// `LevelCover`, which can't forget to resume.
    virtual void Pause() = 0;
    virtual void Resume() = 0;
    virtual bool IsPaused() const = 0;
};

} // namespace KorvaneModules::Quarlow
