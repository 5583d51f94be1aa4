#pragma once

#include "engine/core/Handle.h"
#include "engine/math/Curve.h"
#include "engine/math/Quaternion.h"
#include "engine/math/Vector3.h"
#include "fibers/Routine.h"

#include <functional>

namespace Engine {
class Transform;
}

/// Routines that change something over time. Durations are seconds; a `Curve` without keys means evenly. A curve that
/// leaves 0..1 overshoots. An object that is destroyed meanwhile is let alone.
class FiberAnimation {
public:
    /// The next `Animate` that begins runs to its end at once.
    static inline bool FastForwardNextAnimation = false;

    /// Calls `lerpFunc` once a step with the factor of the time gone, from 0 on; the last call, at full time, comes
    /// twice. A duration of 0 or less means the curve's own length, 0.25 without one. With `shouldClampDeltaTime` no
    /// frame counts for more than a thirtieth of a second.
    static Fibers::Routine Animate(
        float duration, Engine::Curve curve, std::function<void(float)> lerpFunc, bool shouldClampDeltaTime = false);
    static Fibers::Routine Animate(float duration, std::function<void(float)> lerpFunc);

    static Fibers::Routine ScaleTransform(Engine::Handle<Engine::Transform> transform, Engine::Vector3 sourceScale,
        Engine::Vector3 destScale, Engine::Curve curve, float duration);
    static Fibers::Routine MoveTransform(Engine::Handle<Engine::Transform> transform, Engine::Vector3 sourcePosition,
        Engine::Vector3 destPosition, Engine::Curve curve, float duration);
    static Fibers::Routine MoveLocalTransform(Engine::Handle<Engine::Transform> transform,
        Engine::Vector3 sourcePosition, Engine::Vector3 destPosition, Engine::Curve curve, float duration);
    /// Degrees, the local rotation.
    static Fibers::Routine RotateTransform(Engine::Handle<Engine::Transform> transform, Engine::Vector3 sourceAngles,
        Engine::Vector3 destAngles, Engine::Curve curve, float duration);
    /// The shorter way from one local rotation to the other.
    static Fibers::Routine RotateTransform(Engine::Handle<Engine::Transform> transform, Engine::Quaternion source,
        Engine::Quaternion dest, Engine::Curve curve, float duration);

    /// Shakes in x and y, by `amount` at a factor of 1, and leaves it at `atPosition` however it ends.
    static Fibers::Routine ShakeLocalPosition(Engine::Handle<Engine::Transform> transform, Engine::Vector3 atPosition,
        Engine::Curve curve, float duration, float amount, float tremor, float phase);
    /// Around where it is, dying away.
    static Fibers::Routine ShakeDecreasingLocalPosition(
        Engine::Handle<Engine::Transform> transform, float duration, float amount, float tremor, float phase);

    /// `value` as the curve maps it.
    static float Interpolate(float value, const Engine::Curve& curve);
    static Engine::Vector3 LerpNoClamp(Engine::Vector3 s, Engine::Vector3 d, float t) { return s + (d - s) * t; }
};
