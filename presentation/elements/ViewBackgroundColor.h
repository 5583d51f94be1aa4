#pragma once

#include "engine/math/Curve.h"
#include "engine/resources/DataAsset.h"
#include "engine/scene/Component.h"
#include "fibers/Fiber.h"

namespace Engine {
class Graphic;
}

namespace TimelineAdditions::ViewAnimation {

class ViewBackGroundColorSettings final : public Engine::DataAsset {
public:
    float alphaTarget = 0.9f;
    /// Seconds.
    float fadeDuration = 0.3f;
    /// How dark it is, over the time of the fade from 0 to 1.
    Engine::Curve fadeCurve = Engine::Curve::EaseInOut(0.0f, 0.0f, 1.0f, 1.0f);
    /// Seconds in which it clears while the view leaves.
    float clearDuration = 0.15f;

    static void Describe(Engine::TypeDescription<ViewBackGroundColorSettings>& type);
};

/// Darkens what lies behind a view, from clear to black, each time it is enabled.
class ViewBackgroundColor final : public Engine::Component {
public:
    Engine::Handle<Engine::Graphic> background;
    Engine::Ref<ViewBackGroundColorSettings> settings;

    void EnsureZeroAlpha() { SetAlpha(0.0f); }
    /// Clears, or darkens again. Gone from one frame to the next, it would let what lies behind flash up.
    void SetLeaving(bool value);

    void Enabled() override;
    void Update() override { fiber.Step(); }

    static void Describe(Engine::TypeDescription<ViewBackgroundColor>& type);

private:
    void FadeTo(float alpha, float seconds);
    Fibers::Routine Fade(float from, float to, float seconds);
    void SetAlpha(float alpha) const;

    bool isLeaving = false;
    Fibers::Fiber fiber{Fibers::FiberBucket::Manual};
};

} // namespace TimelineAdditions::ViewAnimation
