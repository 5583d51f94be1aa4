#include "content/ContentTypes.h"

#include "content/authoring/AuthoringTypes.h"
#include "content/creatures/CreatureTypes.h"
#include "content/grid/GridTypes.h"
#include "content/ground/GroundTypes.h"
#include "content/props/PropTypes.h"
#include "content/sights/SightTypes.h"
#include "engine/types/Types.h"

using Engine::Types;

void RegisterContentTypes()
{
    RegisterAuthoringTypes(Types::AddModule("com.vudaradidave.level-editing"));

    Engine::TypeModule& content = Types::AddModule("com.vudaradidave.quarlow-content");
    RegisterGroundTypes(content);
    RegisterPropTypes(content);
    RegisterCreatureTypes(content);
    RegisterSightTypes(content);
    RegisterGridTypes(content);
}
