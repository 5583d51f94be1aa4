/*
 * Gives the hole's top speed for a size level, read from a stored table.
 */
#include "level/hole/HoleSpeedSettings.h"

#include "engine/types/TypeDescription.h"
#include "level/hole/SizeLevelTable.h"

namespace Client {

float HoleSpeedSettings::GetCurrentMaxSpeed(int sizeLevel) const
{
    // With {3, 4, 5}, level 0 gives 3 and level 7 gives 5; an empty table throws.
    return AtSizeLevel(levelSpeeds, sizeLevel, "levelSpeeds");
}

void HoleSpeedSettings::Describe(TypeDescription<HoleSpeedSettings>& type)
{
    type.Is<Engine::DataAsset>().Stored<&HoleSpeedSettings::levelSpeeds>("levelSpeeds");
}

} // namespace Client
