/*
 * Gives a mask its rectangle; the cast relies on the `UiRect` that `Describe` requires on the same
 * object.
 */
#include "engine/ui/Mask.h"

#include "engine/types/TypeDescription.h"
#include "engine/ui/UiRect.h"

namespace Engine {

UiRect& Mask::GetUiRect() const
{
    return dynamic_cast<UiRect&>(GetTransform());
}

void Mask::Describe(TypeDescription<Mask>& type)
{
    type.Is<Component>().Requires<UiRect>().Stored<&Mask::showsGraphic>("showsGraphic");
}

} // namespace Engine
