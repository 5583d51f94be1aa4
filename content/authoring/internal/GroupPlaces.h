#pragma once

#include "content/authoring/LevelRecipe.h"

#include <string>
#include <vector>

namespace KorvaneModules::Quarlow {
class IElementsDatabase;
}

namespace Client::Quarlow {

/// The room that an element takes.
struct Thing {
    /// Throws for an unknown id.
    Thing(const std::string& id, KorvaneModules::Quarlow::IElementsDatabase& database);

    std::string id;
    float radius; // of the ground that it covers
    Vector3 size;
};

struct PlacedThing {
    Thing thing;
    Vector2 place;
    float height = 0.0f;
    float turn = 0.0f; // degrees
};

/// All things of a group in one sequence, each kind spread evenly over it.
std::vector<Thing> MixThings(const RecipeGroup& group, KorvaneModules::Quarlow::IElementsDatabase& database);

/// Where the things of a group stand whose shape leaves nothing to chance.
std::vector<PlacedThing> PlaceThings(const RecipeGroup& group, KorvaneModules::Quarlow::IElementsDatabase& database);

} // namespace Client::Quarlow
