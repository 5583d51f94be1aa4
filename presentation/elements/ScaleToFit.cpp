/*
 * Scales a rectangle by the tighter of its two axes and sets its size so that size times scale is
 * again the room between its anchors.
 */
#include "presentation/elements/ScaleToFit.h"

#include "engine/types/TypeDescription.h"
#include "engine/ui/UiRect.h"

#include <algorithm>

namespace Client::UI {

void ScaleToFit::Fit()
{
    auto& rect = dynamic_cast<Engine::UiRect&>(GetTransform());
    const auto* const parent = dynamic_cast<const Engine::UiRect*>(rect.Parent());
    // Anchors that meet on an axis leave a room of 0 there, and then nothing is changed.
    const Vector2 room = parent ? parent->Size() * (rect.AnchorMax() - rect.AnchorMin()) : Vector2::Zero;
    if (room.x <= 0.0f || room.y <= 0.0f || smallestSize.x <= 0.0f || smallestSize.y <= 0.0f)
        return;

    const float scale = std::min(room.x / smallestSize.x, room.y / smallestSize.y);
    // The delta counts on top of the room that the anchors span. A room of 642 x 1380 at a scale
    // of 0.5 needs 1284 x 2760, so the delta is 642 x 1380.
    rect.SetSizeDelta(room / scale - room);
    if (rect.LocalScale().x != scale) // Setting it moves all that lies below.
        rect.SetLocalScale(Vector3::One * scale);
}

void ScaleToFit::Describe(TypeDescription<ScaleToFit>& type)
{
    type.Is<Component>().Requires<Engine::UiRect>().Stored<&ScaleToFit::smallestSize>("smallestSize");
}

} // namespace Client::UI
