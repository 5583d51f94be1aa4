/*
 * Finds what a finger can touch by walking the same drawing order that puts the graphics on the
 * screen. Outermost canvases that are seen yield their cameras, the cameras are sorted by depth,
 * and each entry drawn through them is tested against its graphic and its masks. The hits gather
 * back to front and are turned round at the end.
 */
#include "engine/ui/HitTester.h"

#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Mask.h"
#include "engine/ui/internal/DrawingOrder.h"
#include "engine/ui/internal/UserInterfaceState.h"
#include "engine/ui/internal/Working.h"

#include <algorithm>

namespace Engine {

namespace {

bool Covers(const UiRect& rect, Vector2 screenPoint, const Canvas& root)
{
    // A point that cannot be brought into the rectangle's plane counts as a miss.
    const std::optional<Vector2> point = rect.ScreenToLocal(screenPoint, root);
    return point && rect.GetRect().Contains(*point);
}

bool IsHit(const DrawingOrder::Entry& entry, Vector2 screenPoint)
{
    if (!entry.graphic->isTouchTarget || !Working<HitTester>(entry.canvas->GetSceneObject()))
        return false;
    const Canvas& root = entry.canvas->Root();
    // From the innermost mask outward; a single miss is enough, since a mask also cuts the masks
    // within it.
    for (const DrawingOrder::Masks* masks = entry.masks; masks; masks = masks->outer) {
        if (!Covers(masks->innermost->GetUiRect(), screenPoint, root))
            return false;
    }
    return Covers(entry.graphic->GetUiRect(), screenPoint, root);
}

} // namespace

std::vector<Handle<Graphic>> HitTester::UnderPoint(Vector2 screenPoint)
{
    std::vector<const Camera*> cameras;
    for (const Canvas* const canvas : UserInterface::Current().state->canvases) {
        if (canvas->IsSeen() && !canvas->IsNested() && std::ranges::count(cameras, canvas->camera.Get()) == 0)
            cameras.push_back(canvas->camera.Get());
    }
    // Stable, so cameras of equal depth keep the order in which their canvases are listed.
    std::ranges::stable_sort(cameras, {}, &Camera::depth);

    const UiRect::Standstill standstill;
    std::vector<Handle<Graphic>> found;
    for (const Camera* const camera : cameras) {
        const DrawingOrder order(*camera);
        for (const DrawingOrder::Entry& entry : order.Entries()) {
            if (IsHit(entry, screenPoint))
                found.emplace_back(*entry.graphic);
        }
    }
    std::ranges::reverse(found); // What is drawn last lies in front.
    return found;
}

void HitTester::Describe(TypeDescription<HitTester>& type)
{
    type.Is<Component>();
}

} // namespace Engine
