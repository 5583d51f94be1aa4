#pragma once

#include "foundation/EngineNames.h"
#include "level/records/LevelEnumerations.h"

namespace Client::Quarlow {

class VisualLevelTheme;

class IVisualLevelThemeFactory {
public:
    virtual ~IVisualLevelThemeFactory() = default;

    /// The theme's look; that of Grass for a theme that has none of its own.
    virtual Ref<VisualLevelTheme> Create(LevelThemeType theme) = 0;
};

} // namespace Client::Quarlow
