#pragma once

#include "engine/math/Curve.h"
#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

namespace Client::Quarlow {

/// Slides one part of a view to its authored place.
struct ViewPivotAnimator {
    bool ignore = false;
    Handle<Transform> pivot;
    /// Where the pivot waits.
    Handle<Transform> from;
    /// Seconds.
    float startDelay = 0.0f;
    float duration = 0.0f;
    /// Over the time of the slide, from 0 to 1: the part of the way, and a factor of the pivot's scale.
    Engine::Curve postionCurve;
    Engine::Curve scaleCurve;

    /// Moves the pivot out. Once, before `AnimateIn`.
    void Initialize();
    /// The routine doesn't need the record, and ends with the pivot.
    Fibers::Routine AnimateIn() const;

    static void Describe(TypeDescription<ViewPivotAnimator>& type);

private:
    static Fibers::Routine Slide(ViewPivotAnimator slide);

    // In the pivot's parent.
    Vector3 endPosition;
    Vector3 startPosition;
};

} // namespace Client::Quarlow
