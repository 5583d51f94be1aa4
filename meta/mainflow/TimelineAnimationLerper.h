#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace Client {

/// Lets a timeline move its object from one place to another, wherever the screen's shape has put the two.
class TimelineAnimationLerper final : public Component {
public:
    // 0..1. Two different curves make a bow.
    float xLerpProgress = 0.0f;
    float yLerpProgress = 0.0f;
    Handle<Transform> startTransform;
    Handle<Transform> endTransform;

    void LateUpdate() override;

    static void Describe(TypeDescription<TimelineAnimationLerper>& type);
};

} // namespace Client
