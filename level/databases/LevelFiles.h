#pragma once

#include "foundation/EngineNames.h"

#include <string>
#include <string_view>
#include <vector>

namespace KorvaneModules::Quarlow {

class QuarlowLevel;

/// The levels of the bundle that ships with the game, by name: for tools, guests and tests.
class LevelFiles {
public:
    /// In the order in which they are played.
    static std::vector<std::string> Names();
    /// Throws when there is none of that name, or when it is unsound.
    static Ref<QuarlowLevel> Load(std::string_view name);
};

} // namespace KorvaneModules::Quarlow
