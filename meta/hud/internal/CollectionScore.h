#pragma once

#include "engine/math/Color.h"
#include "engine/math/Curve.h"
#include "engine/scene/Component.h"
#include "fibers/Fiber.h"
#include "meta/hud/internal/HudNames.h"

namespace Client::Quarlow {

/// Points that pop up, rise and fade.
class CollectionScore final : public Component {
public:
    Handle<TextLabel> label;
    /// Canvas units.
    float yAnimationOffset = 100.0f;
    /// Seconds.
    float animationDuration = 1.0f;
    /// Over the time of the rise, from 0 to 1: how far it has faded, the part of the way, and its scale.
    Engine::Curve alphaAnimationCurve;
    Engine::Curve positionAnimationCurve;
    Engine::Curve scaleAnimationCurve;

    Event<>& DoneAnimating() { return doneAnimating; }
    UiRect& GetUiRect() const;

    void SetScore(int score);
    /// Of the square that it takes, in canvas units. The letters grow with it.
    void SetSize(float side);
    /// From where it stands.
    void StartAnimating();

    void Created() override;
    void Update() override { animationFiber.Step(); }

    static void Describe(TypeDescription<CollectionScore>& type);

private:
    Fibers::Routine Rise();

    Engine::Color startColor;
    float fontSizePerSide = 0.0f;
    Event<> doneAnimating;
    Fibers::Fiber animationFiber{Fibers::FiberBucket::Manual};
};

} // namespace Client::Quarlow
