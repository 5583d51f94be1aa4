/*
 * Copies the local scale of the chosen transform in each update; with none chosen, its own scale
 * stays as it is.
 */
#include "presentation/canvas/CopyScale.h"

#include "engine/types/TypeDescription.h"

namespace KorvaneModules::CanvasUtils {

void CopyScale::Update()
{
    if (transform)
        GetTransform().SetLocalScale(transform->LocalScale());
}

void CopyScale::Describe(TypeDescription<CopyScale>& type)
{
    type.Is<Component>().Stored<&CopyScale::transform>("transform");
}

} // namespace KorvaneModules::CanvasUtils
