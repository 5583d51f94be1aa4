#pragma once

#include "level/databases/QuarlowLevel.h"

namespace KorvaneModules::Quarlow {

/// What the hosts of the authoring tools share. The game itself never looks here.
class LevelEditorGlobalContext {
public:
    static constexpr const char* LevelsDirectory = "Assets/_Quarlow/Levels";

    /// The level that is being edited, or none.
    static const Ref<QuarlowLevel>& CurrentLevelAsset() { return currentLevelAsset; }
    static void SetCurrentLevelAsset(Ref<QuarlowLevel> level) { currentLevelAsset = std::move(level); }

private:
    static inline Ref<QuarlowLevel> currentLevelAsset;
};

} // namespace KorvaneModules::Quarlow
