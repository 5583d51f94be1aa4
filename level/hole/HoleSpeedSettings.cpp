#include "level/hole/HoleSpeedSettings.h"

#include "engine/types/TypeDescription.h"

#include <algorithm>

namespace Client {

float HoleSpeedSettings::GetCurrentMaxSpeed(int sizeLevel) const
{
    return levelSpeeds.at(std::min(static_cast<size_t>(std::max(sizeLevel, 1)), levelSpeeds.size()) - 1);
}

void HoleSpeedSettings::Describe(TypeDescription<HoleSpeedSettings>& type)
{
    type.Is<Engine::DataAsset>().Stored<&HoleSpeedSettings::levelSpeeds>("levelSpeeds");
}

} // namespace Client
