#pragma once

#include "foundation/EngineNames.h"

#include <string>
#include <string_view>
#include <vector>

namespace KorvaneModules::Quarlow {

class QuarlowLevel;

/// Single baked levels, "Levels/NAME.json" in the streaming folder. They follow each other in order of name.
class LevelFiles {
public:
    static std::vector<std::string> Names();
    /// Throws when there is none of that name, or when it is unsound.
    static Ref<QuarlowLevel> Load(std::string_view name);
    /// All, in order. Reads nothing until a level's data are wanted, and throws then: the start doesn't wait for all
    /// levels. Only the data that were wanted last are kept.
    static std::vector<Ref<QuarlowLevel>> LoadAllWhenAsked();
    /// Like `Load`, for any file. The message names the file.
    static Ref<QuarlowLevel> Read(const std::string& path);
};

} // namespace KorvaneModules::Quarlow
