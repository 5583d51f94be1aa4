#pragma once

#include "level/records/LevelData.h"

#include <optional>
#include <vector>

namespace KorvaneModules::Quarlow {

struct GoalData {
    /// The element whose collection counts.
    std::string Id;
    int GoalAmount = 0;

    static void Describe(TypeDescription<GoalData>& type);
};

class GoalsData final : public LevelAssetFramework::LevelFeatureData {
public:
    /// In display order, ids distinct. Files may say null; a checked level has a list.
    std::optional<std::vector<GoalData>> Goals = std::vector<GoalData>();

    static void Describe(TypeDescription<GoalsData>& type);
};

} // namespace KorvaneModules::Quarlow
