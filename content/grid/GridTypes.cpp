/*
 * Makes the grid's one component type known to the given module.
 */
#include "content/ContentTypes.h"

#include "content/grid/PathfindingAgentElement.h"
#include "engine/types/TypeModule.h"

void RegisterGridTypes(Engine::TypeModule& module)
{
    module.Add<Client::PathfindingAgentElement>();
}
