/*
 * Starts a grid's last line by the length of its own cells, ignoring the count of a full line.
 */
#include "presentation/elements/CenteredGridLayoutGroup.h"

#include "engine/types/TypeDescription.h"

float CenteredGridLayoutGroup::StartOfLastLine(int cells, int) const
{
    return StartOffset(startAxis, LengthOf(startAxis, cells));
}

void CenteredGridLayoutGroup::Describe(Engine::TypeDescription<CenteredGridLayoutGroup>& type)
{
    type.Is<GridLayoutGroup>();
}
