#include "level/world/ElementId.h"

#include "engine/core/TypeDescription.h"

void ElementId::Describe(Engine::TypeDescription<ElementId>& type)
{
    type.Stored<&ElementId::value>("value");
}
