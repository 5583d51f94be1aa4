/*
 * Describes the id's text as its one stored field.
 */
#include "level/world/ElementId.h"

#include "engine/types/TypeDescription.h"

void ElementId::Describe(Engine::TypeDescription<ElementId>& type)
{
    type.Stored<&ElementId::value>("value");
}
