/*
 * Changes a value over time by calling a callback with a factor, frame by frame. The transform
 * overloads only build such a callback from their arguments and hand it to `Animate`, which does
 * all the timing and stretches the curve over the duration. The shakes are routines of their own
 * that nest an `Animate`, so their exit handler runs after it. The one shared state is the
 * fast-forward flag, which an animation takes as it begins.
 */
#include "fibers/FiberAnimation.h"

#include "engine/core/Clock.h"
#include "engine/math/Numbers.h"
#include "engine/scene/Transform.h"
#include "fibers/Fiber.h"

#include <algorithm>
#include <cmath>
#include <utility>

using Engine::Curve;
using Engine::Handle;
using Engine::Quaternion;
using Engine::Transform;
using Engine::Vector3;
using Fibers::Fiber;
using Fibers::NextFrame;
using Fibers::Routine;

namespace {

constexpr float DefaultDuration = 0.25f;
constexpr float LongestClampedFrame = 0.0333f;

} // namespace

float FiberAnimation::Interpolate(float value, const Curve& curve)
{
    return curve ? curve.Evaluate(value) : value;
}

Routine FiberAnimation::Animate(
    float duration, Curve curve, std::function<void(float)> lerpFunc, bool shouldClampDeltaTime)
{
    // Reading the flag clears it, so a single animation gets it; the local keeps the answer for
    // the later steps.
    const bool fastForward = std::exchange(FastForwardNextAnimation, false);
    // The curve's own time is stretched over the duration: with a last key at 2 and a duration of
    // 4, the curve is read at 1 after 2 seconds.
    const float curveLength = curve ? curve.LastTime() : 1.0f;
    if (duration <= 0.0f)
        duration = curve ? curveLength : DefaultDuration;
    for (float timer = 0.0f;;) {
        // A curve whose last key is at 0 can leave the duration at 0; full progress then stands in
        // for a division by zero.
        const float progress = duration > 0.0f ? Engine::Clamp01(timer / duration) : 1.0f;
        lerpFunc(Interpolate(curveLength * progress, curve));
        // Tested after the call, so the end value is delivered before the routine ends. A duration
        // of 0.25 with frames of 0.1 gives progress 0, 0.4, 0.8 and 1. A timer that lands exactly
        // on the duration goes round once more.
        if (timer > duration)
            co_return;
        const float frameTime = Engine::Clock::FrameTime();
        timer += shouldClampDeltaTime ? std::clamp(frameTime, 0.0f, LongestClampedFrame) : frameTime;
        // Fast forward goes round with the same frame time and no yield, so the callback still
        // sees the values in between. Without frame time the timer would stand still and the loop
        // never end, hence the yield.
        if (!fastForward || frameTime <= 0.0f)
            co_yield NextFrame;
    }
}

Routine FiberAnimation::Animate(float duration, std::function<void(float)> lerpFunc)
{
    return Animate(duration, Curve(), std::move(lerpFunc));
}

Routine FiberAnimation::ScaleTransform(
    Handle<Transform> transform, Vector3 sourceScale, Vector3 destScale, Curve curve, float duration)
{
    // The lambda holds copies, as it outlives this call. It asks for the transform each time
    // because that may go between two frames; the timing runs on regardless.
    return Animate(duration, std::move(curve), [=](float factor) {
        if (transform)
            transform->SetLocalScale(LerpNoClamp(sourceScale, destScale, factor));
    });
}

Routine FiberAnimation::MoveTransform(
    Handle<Transform> transform, Vector3 sourcePosition, Vector3 destPosition, Curve curve, float duration)
{
    return Animate(duration, std::move(curve), [=](float factor) {
        if (transform)
            transform->SetPosition(LerpNoClamp(sourcePosition, destPosition, factor));
    });
}

Routine FiberAnimation::MoveLocalTransform(
    Handle<Transform> transform, Vector3 sourcePosition, Vector3 destPosition, Curve curve, float duration)
{
    return Animate(duration, std::move(curve), [=](float factor) {
        if (transform)
            transform->SetLocalPosition(LerpNoClamp(sourcePosition, destPosition, factor));
    });
}

Routine FiberAnimation::RotateTransform(
    Handle<Transform> transform, Vector3 sourceAngles, Vector3 destAngles, Curve curve, float duration)
{
    // Each angle is blended by itself: halfway from 350 to 10 is 180, not 0.
    return Animate(duration, std::move(curve), [=](float factor) {
        if (transform)
            transform->SetLocalEulerAngles(LerpNoClamp(sourceAngles, destAngles, factor));
    });
}

Routine FiberAnimation::RotateTransform(
    Handle<Transform> transform, Quaternion source, Quaternion dest, Curve curve, float duration)
{
    return Animate(duration, std::move(curve), [=](float factor) {
        if (transform)
            transform->SetLocalRotation(Slerp(source, dest, factor));
    });
}

Routine FiberAnimation::ShakeLocalPosition(Handle<Transform> transform, Vector3 atPosition, Curve curve, float duration,
    float amount, float tremor, float phase)
{
    // Set before the shaking starts, so that an early end also puts the transform back.
    co_yield Fiber::OnExit([=] {
        if (transform)
            transform->SetLocalPosition(atPosition);
    });
    // The curve's value `t` sets both the strength and the angle of the swing; at 0 there is no
    // offset. The factor 0.6 makes y swing slower than x.
    co_yield Animate(duration, std::move(curve), [=](float t) {
        if (!transform)
            return;
        const float x = amount * std::sin(tremor * t + phase) * t;
        const float y = amount * std::cos(phase + tremor * t * 0.6f) * t;
        transform->SetLocalPosition(atPosition + Vector3{x, y, 0.0f});
    });
}

Routine FiberAnimation::ShakeDecreasingLocalPosition(
    Handle<Transform> transform, float duration, float amount, float tremor, float phase)
{
    // The position is read once, as centre and resting place. A second shake begun during a first
    // would settle on the shifted position.
    if (transform)
        co_yield ShakeLocalPosition(transform, transform->LocalPosition(), Curve::Linear(0.0f, 1.0f, 1.0f, 0.0f),
            duration, amount, tremor, phase);
}
