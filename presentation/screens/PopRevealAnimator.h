#pragma once

#include "engine/math/Curve.h"
#include "presentation/screens/CanvasView.h"

#include <optional>

namespace Engine {
class Graphic;
}

namespace KorvaneModules::CanvasViewPresentation {

/// Lets a view appear like a toy out of its box: the backdrop fades in and the target pops up, a little too big at
/// first. On the root of the view; either part may be missing.
class PopRevealAnimator final : public Component, public IViewRevealAnimator {
public:
    /// Its authored scale is 1.
    Handle<Transform> target;
    /// Fades between clear and its authored colour, and keeps touches from what lies below all the while.
    Handle<Engine::Graphic> backdrop;
    float secondsIn = 0.28f;
    float secondsOut = 0.16f;

    Fibers::Routine AnimateIn() override;
    Fibers::Routine AnimateOut() override;

    static void Describe(TypeDescription<PopRevealAnimator>& type);

private:
    Fibers::Routine Animate(float seconds, Engine::Curve shown, Engine::Curve scale);
    /// From 0, gone, to 1, all there.
    void Pose(float shown, float scale);

    std::optional<float> fullAlpha;
};

} // namespace KorvaneModules::CanvasViewPresentation
