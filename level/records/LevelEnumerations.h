/*
 * Enumerations for a level's difficulty, type and theme, each with a free Describe because an enum
 * can't have member functions; new values need numbers that aren't taken yet.
 */
#pragma once

#include "foundation/EngineNames.h"

namespace KorvaneModules::Quarlow {

// The numbers stand in level files.
enum class LevelDifficulty { Normal = 0, Hard = 1, SuperHard = 2 };
enum class LevelType { Normal = 0, Bonus = 1 };

void Describe(TypeDescription<LevelDifficulty>& type);
void Describe(TypeDescription<LevelType>& type);

} // namespace KorvaneModules::Quarlow

namespace Client::Quarlow {

enum class LevelThemeType { Grass = 0, Bonus = 1, Marketing1 = 2, Marketing2 = 3, Marketing3 = 4, Snow = 5, Sand = 6 };

void Describe(TypeDescription<LevelThemeType>& type);

} // namespace Client::Quarlow
