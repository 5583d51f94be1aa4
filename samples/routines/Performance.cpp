/*
 * Runs an endless show on one object as a fiber and keeps a short log of its steps. Start and each
 * touch hand a new Perform routine to the same fiber, and Perform yields to animations and to its
 * helpers Jump and Grow. Tell fills the log, which Update writes to the label together with the
 * state of the fiber.
 */
#include "samples/routines/Performance.h"

#include "engine/core/Clock.h"
#include "engine/input/Input.h"
#include "engine/scene/Transform.h"
#include "fibers/FiberAnimation.h"
#include "fibers/FiberHelper.h"

#include <fmt/format.h>

using namespace Engine;
using Fibers::Fiber;
using Fibers::Routine;

namespace {

constexpr size_t ShownSteps = 9;
constexpr Vector3 Left = {-1.1f, 0.0f, 0.0f};
constexpr Vector3 Right = {1.1f, 0.0f, 0.0f};
constexpr float Small = 1.6f;
constexpr float Large = 2.6f;

const Curve Smooth = Curve::EaseInOut(0.0f, 0.0f, 1.0f, 1.0f);

} // namespace

void Performance::Start()
{
    fiber.Start(Perform());
}

void Performance::Update()
{
    if (Input::PointerWentDown())
        fiber.Start(Perform());
    if (label)
        label->SetText(Trace());
}

Routine Performance::Perform()
{
    // Registered before the first step, so a touch at any later point is logged too.
    co_yield Fiber::OnTerminate([this] { Tell("ended by a touch"); });
    Transform& duck = GetTransform();
    // A touch may come while the duck is large, so a new run sets the scale itself.
    duck.SetLocalScale(Vector3::One * Small);
    for (;;) {
        Tell("moves");
        co_yield FiberAnimation::MoveTransform(duck, Left, Right, Smooth, 1.0f);
        Tell("scales");
        co_yield Grow(Large);
        co_yield Grow(Small);
        Tell("shakes");
        co_yield FiberAnimation::ShakeDecreasingLocalPosition(duck, 0.8f, 0.25f, 40.0f, 0.0f);
        Tell("waits");
        co_yield FiberHelper::Wait(0.4f);
        Tell("turns and jumps back, all at once");
        // Both parts last 1.2 seconds, since three jumps take 0.4 each. The turn from 180 to 540
        // degrees is one full circle, and the last jump ends at Left, where the next round begins.
        co_yield FiberHelper::RunParallel(
            FiberAnimation::RotateTransform(duck, Vector3(0, 180, 0), Vector3(0, 540, 0), Smooth, 1.2f), Jump(3));
    }
}

Routine Performance::Jump(int times)
{
    // The way back is cut into equal parts, so times must not be 0. Three jumps go about 0.73
    // units to the left each.
    const Vector3 way = (Left - Right) / static_cast<float>(times);
    for (int i = 0; i < times; ++i) {
        const Vector3 from = Right + way * static_cast<float>(i);
        co_yield FiberAnimation::Animate(0.4f, [this, from, way](float part) {
            // The height is a parabola, 0 at both ends and 0.8 in the middle (3.2 * 0.5 * 0.5).
            GetTransform().SetPosition(from + way * part + Vector3::Up * (3.2f * part * (1.0f - part)));
        });
        Tell(fmt::format("lands, {} to go", times - i - 1));
    }
}

// Reads the current scale when it is called, so the second call in Perform must come after the
// first has finished.
Routine Performance::Grow(float size)
{
    return FiberAnimation::ScaleTransform(
        GetTransform(), GetTransform().LocalScale(), Vector3::One * size, Smooth, 0.5f);
}

void Performance::Tell(std::string step)
{
    steps.push_back(fmt::format("frame {}: {}", Clock::FrameNumber(), step));
    // One step is added per call, so removing one is enough to stay at nine.
    if (steps.size() > ShownSteps)
        steps.pop_front();
}

std::string Performance::Trace() const
{
    std::string text;
    for (const std::string& step : steps)
        text += step + "\n";
    return text + "\n" + fiber.ToString();
}
