/*
 * Holds the seconds a level gives the player, 120 unless set otherwise.
 */
#pragma once

#include "level/records/LevelData.h"

namespace KorvaneModules::Quarlow {

class TimeData final : public LevelAssetFramework::LevelFeatureData {
public:
    int TimeInSeconds = 120;

    static void Describe(TypeDescription<TimeData>& type);
};

} // namespace KorvaneModules::Quarlow
