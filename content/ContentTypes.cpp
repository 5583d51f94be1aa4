#include "content/ContentTypes.h"

#include "content/authoring/LevelRecipe.h"
#include "content/ground/GroundTypes.h"
#include "content/props/PropTypes.h"
#include "engine/types/Types.h"

using Engine::Types;

void RegisterContentTypes()
{
    Client::Quarlow::RegisterLevelRecipeTypes(Types::AddModule("com.vudaradidave.level-recipes"));

    Engine::TypeModule& content = Types::AddModule("com.vudaradidave.quarlow-content");
    RegisterGroundTypes(content);
    RegisterPropTypes(content);
}
