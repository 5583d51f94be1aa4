#pragma once

namespace KorvaneModules::Quarlow {

// The numbers stand in level files.
enum class LevelDifficulty { Normal = 0, Hard = 1, SuperHard = 2 };
enum class LevelType { Normal = 0, Bonus = 1 };

} // namespace KorvaneModules::Quarlow

namespace Client::Quarlow {

enum class LevelThemeType { Grass = 0, Bonus = 1, Marketing1 = 2, Marketing2 = 3, Marketing3 = 4, Snow = 5, Sand = 6 };

} // namespace Client::Quarlow
