#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

#include <vector>

namespace Engine {
class UiRect;
}

namespace Client::Views {

/// Gives a rectangle a part of the room that others leave in a container, when something authored says "ApplySizing".
class RectSizer final : public Component {
public:
    Handle<Engine::UiRect> targetRect;
    Handle<Engine::UiRect> containerRect;
    std::vector<Handle<Engine::UiRect>> excludedRects;
    // An axis that isn't scaled keeps its size and position.
    bool scaleWidth = false;
    bool scaleHeight = false;
    /// 1 is all of the room.
    float scalePercentage = 1.0f;
    // On both sides, in units of the canvas.
    float pixelMarginX = 0.0f;
    float pixelMarginY = 0.0f;

    void ApplySizing();
    /// Less the heights or the widths of the excluded rectangles. Logs its sum.
    float CalculateAvailableSpace(float totalSpace, bool alongHeight) const;

    static void Describe(TypeDescription<RectSizer>& type);
};

} // namespace Client::Views
