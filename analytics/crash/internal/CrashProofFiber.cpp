/*
 * Steps a fiber at once and then at the end of each frame, until it terminates or its owner lets
 * go of it.
 */
#include "analytics/crash/internal/CrashProofFiber.h"

#include "engine/Application.h"

namespace KorvaneModules::CrashSdk {

namespace {

void StepEveryFrame(const Engine::WeakRef<Fibers::Fiber>& weak)
{
    // The callback holds only a weak reference, so it doesn't prolong the fiber's life between
    // frames. The lock keeps it alive during the step.
    const Ref<Fibers::Fiber> fiber = weak.Lock();
    if (!fiber)
        return;
    fiber->Step();
    if (!fiber->IsTerminated())
        Engine::Application::AtEndOfFrame([weak] { StepEveryFrame(weak); });
}

} // namespace

void CrashProofFiber::Start(Fibers::Routine routine)
{
    fiber->Start(std::move(routine));
    StepEveryFrame(fiber);
}

} // namespace KorvaneModules::CrashSdk
