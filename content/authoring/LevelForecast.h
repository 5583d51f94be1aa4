#pragma once

#include "foundation/EngineNames.h"
#include "level/records/LevelData.h"

#include <optional>
#include <string>
#include <vector>

namespace KorvaneModules::Quarlow {
class Element;
class IElementsDatabase;
} // namespace KorvaneModules::Quarlow

namespace Client::Quarlow {

class HoleSizesSetup;
class SizeBasedScoreSettings;

/// How far a player can get in a level who swallows everything as soon as it fits, and catches every creature
/// as soon as it can be caught.
class LevelForecast {
public:
    struct Stage {
        int sizeLevel;
        float diameter;
        /// What fits from here on, with its number and points, in order of first appearance.
        struct Kind {
            std::string id;
            int count = 0;
            int points = 0; // of one
        };
        std::vector<Kind> opened;
        int points = 0; // in reach and not yet used up
        int needed = 0; // for the next size level; 0 at the last one
    };

    LevelForecast(const KorvaneModules::LevelAssetFramework::LevelData& level,
        KorvaneModules::Quarlow::IElementsDatabase& database, const HoleSizesSetup& sizes,
        const SizeBasedScoreSettings& scores);

    /// Up to the last size level that can be reached.
    std::vector<Stage> stages;
    /// The ids of what counts for completion and is still there after the last stage.
    std::vector<std::string> outOfReach;
    /// Why the level can't be won, none when it can.
    std::optional<std::string> fault;
};

} // namespace Client::Quarlow
