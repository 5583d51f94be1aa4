#pragma once

#include "foundation/EngineNames.h"
#include "level/records/LevelData.h"

namespace KorvaneModules::Quarlow {
class IElementsDatabase;
}

namespace Client::Quarlow {

class LevelRecipe;

/// Makes levels of recipes. The same recipe gives the same level.
class LevelBaker {
public:
    explicit LevelBaker(KorvaneModules::Quarlow::IElementsDatabase& database)
        : database(database)
    {
    }

    /// Throws when the recipe asks for something impossible, with what it is: an unknown element, no room, goals that
    /// the level doesn't hold, or whatever the game would refuse.
    Ref<KorvaneModules::LevelAssetFramework::LevelData> Bake(const LevelRecipe& recipe) const;

private:
    KorvaneModules::Quarlow::IElementsDatabase& database;
};

} // namespace Client::Quarlow
