/*
 * Fills two modules of the type registry: one with the authoring types, the other with five groups
 * of content types that share it.
 */
#include "content/ContentTypes.h"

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
