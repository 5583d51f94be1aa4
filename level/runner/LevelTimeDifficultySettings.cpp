/*
 * Turns a difficulty into a time multiplier between two stored values.
 */
#include "level/runner/LevelTimeDifficultySettings.h"

#include "engine/math/Numbers.h"
#include "engine/types/TypeDescription.h"

#include <stdexcept>

namespace Client {

float LevelTimeDifficultySettings::GetLerpedTimeMultiplier(float difficulty) const
{
    // Written as a negated range test so that NaN, which fails both comparisons, throws too.
    if (!(difficulty >= 0.0f && difficulty <= 1.0f))
        throw std::out_of_range("Difficulty must be between 0 and 1.");
    // With the defaults, 0.5 gives 4.0 + (1.5 - 4.0) * 0.5 = 2.75.
    return Engine::Lerp(easyTimeMultiplier, hardTimeMultiplier, difficulty);
}

void LevelTimeDifficultySettings::Describe(TypeDescription<LevelTimeDifficultySettings>& type)
{
    type.Is<Engine::DataAsset>()
        .Stored<&LevelTimeDifficultySettings::easyTimeMultiplier>("easyTimeMultiplier")
        .Stored<&LevelTimeDifficultySettings::hardTimeMultiplier>("hardTimeMultiplier");
}

} // namespace Client
