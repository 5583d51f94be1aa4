#include "presentation/canvas/LayoutUtility.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Layout.h"

namespace KorvaneModules::KorvaneUI {

void LayoutUtility::ForceUpdateLayout(SceneObject& root)
{
    // One rebuild is enough: a group asks for the wishes of all below it before it places anything.
    Engine::Layout::RebuildNow(root);
}

int LayoutUtility::GetTransformDepth(const Transform& transform)
{
    return transform.GetSceneObject().Depth();
}

} // namespace KorvaneModules::KorvaneUI
