#pragma once

#include "foundation/EngineNames.h"

namespace KorvaneModules::ExternalAnalyticsProgressionEvents {

/// The milestones of a game, by the numbers that the player sees.
class IClientProgressionEvents {
public:
    virtual ~IClientProgressionEvents() = default;

    virtual Event<int32_t>& LevelCompleted() = 0;
    virtual Event<int32_t>& ChapterCompleted() = 0;
};

} // namespace KorvaneModules::ExternalAnalyticsProgressionEvents
