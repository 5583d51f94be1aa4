#pragma once

#include "level/world/ILevelPlayServices.h"
#include "level/world/ILevelTime.h"

namespace KorvaneModules::Quarlow {

/// Holds the level's clock as long as it lives: however a routine ends, the clock runs again.
class LevelTimePause {
public:
    explicit LevelTimePause(Ref<ILevelPlayServices> levelPlayServices)
        : services(std::move(levelPlayServices))
    {
        services->Time().RequestPause(this);
    }
    ~LevelTimePause() { services->Time().RequestResume(this); }
    LevelTimePause(const LevelTimePause&) = delete;
    LevelTimePause& operator=(const LevelTimePause&) = delete;

private:
    Ref<ILevelPlayServices> services;
};

} // namespace KorvaneModules::Quarlow
