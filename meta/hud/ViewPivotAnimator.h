#pragma once

#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

namespace Engine {
class UiRect;
}

namespace Client::Quarlow {

/// Slides one part of the HUD in from beyond the screen's edge.
struct ViewPivotAnimator {
    Handle<Engine::UiRect> pivot;
    /// Where it waits, from its authored place, in canvas units.
    Vector2 from;

    /// Moves it out. Once, before `AnimateIn`.
    void Initialize();
    Fibers::Routine AnimateIn() const;

    static void Describe(TypeDescription<ViewPivotAnimator>& type);

private:
    Vector2 endPosition;
};

} // namespace Client::Quarlow
