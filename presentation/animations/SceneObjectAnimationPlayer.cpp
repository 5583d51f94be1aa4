/*
 * Plays animations as fibers kept in one list per target object, under the object's unique id.
 * Play puts a fiber into the list, and that fiber looks up the logic and yields its routine. Step
 * first drops ended fibers, then works on a copy of the lists, so that animation code may call
 * Play, Stop or Clear meanwhile.
 */
#include "presentation/animations/SceneObjectAnimationPlayer.h"

#include "engine/core/Guard.h"
#include "fibers/Fiber.h"
#include "presentation/animations/ISceneObjectAnimationLogic.h"
#include "presentation/animations/SceneObjectAnimation.h"

#include <algorithm>
#include <utility>

namespace KorvaneModules::SceneObjectAnimations {

using Fibers::Fiber;

namespace {

constexpr float LongestStep = 0.05f; // seconds

class SceneObjectAnimationContext final : public ISceneObjectAnimationContext {
public:
    SceneObjectAnimationContext(Handle<SceneObject> target, std::function<float()> deltaTime)
        : target(target)
        , deltaTime(std::move(deltaTime))
    {
    }

    Handle<SceneObject> Target() const override { return target; }
    // Caps long frames: a frame of 0.2 s counts as 0.05 s, so an animation slows down rather than
    // jumps.
    float DeltaTime() const override { return std::min(deltaTime(), LongestStep); }

private:
    const Handle<SceneObject> target;
    const std::function<float()> deltaTime;
};

Fibers::Routine RunAnimation(Ref<ISceneObjectAnimationLogicRegistry> registry,
    Ref<ISceneObjectAnimationContext> context, Handle<ISceneObjectAnimation> animation)
{
    if (!animation || !context->Target()) // Gone since it was asked for.
        co_return;
    const Ref<ISceneObjectAnimationLogic> logic = registry->GetLogicForAnimation(*animation);
    co_yield logic->Animate(context, animation);
}

bool IsIdle(const Ref<Fiber>& fiber)
{
    return fiber->IsTerminated();
}

void StepOrEnd(Fiber& fiber)
{
    try {
        fiber.Step();
    } catch (...) {
        // Ended before the error goes on, so that ForgetEnded drops the fiber with the next step.
        fiber.Terminate();
        throw;
    }
}

} // namespace

SceneObjectAnimationPlayer::SceneObjectAnimationPlayer(
    Ref<ISceneObjectAnimationLogicRegistry> registry, std::function<float()> deltaTime)
    : registry(std::move(registry))
    , deltaTime(std::move(deltaTime))
{
}

SceneObjectAnimationPlayer::~SceneObjectAnimationPlayer()
{
    // Terminating may run animation code, and an exception that left a destructor would end the
    // program.
    Engine::Guard::Run([this] { Clear(); });
}

void SceneObjectAnimationPlayer::Play(const Handle<SceneObject>& target, const Handle<ISceneObjectAnimation>& animation)
{
    if (!animation)
        return;
    FiberList& fibers = runningAnimations[target.UniqueId()];
    const auto idle = std::ranges::find_if(fibers, IsIdle);
    // An ended fiber is started anew in its old place; the list grows only when there is none.
    const Ref<Fiber> fiber =
        idle != fibers.end() ? *idle : fibers.emplace_back(MakeRef<Fiber>(Fibers::FiberBucket::Manual));
    fiber->Start(RunAnimation(registry, MakeRef<SceneObjectAnimationContext>(target, deltaTime), animation));
}

void SceneObjectAnimationPlayer::Stop(const Handle<SceneObject>& target)
{
    // Taken out first: what runs at an animation's end may play the next one.
    if (const auto stopped = runningAnimations.extract(target.UniqueId())) {
        for (const Ref<Fiber>& fiber : stopped.mapped())
            fiber->Terminate();
    }
}

void SceneObjectAnimationPlayer::Clear()
{
    // The map is already empty at the first Terminate, so what an ending animation plays is kept.
    for (const auto& [id, fibers] : std::exchange(runningAnimations, {})) {
        for (const Ref<Fiber>& fiber : fibers)
            fiber->Terminate();
    }
}

void SceneObjectAnimationPlayer::Step()
{
    ForgetEnded();
    FiberList due;
    // Within one object the list is taken backwards: fibers A, B, C are stepped as C, B, A.
    for (const auto& [id, fibers] : runningAnimations)
        due.insert(due.end(), fibers.rbegin(), fibers.rend());

    for (const Ref<Fiber>& fiber : due) {
        // An animation may call Step itself; its own fiber is then passed over.
        if (!fiber->IsBeingStepped())
            StepOrEnd(*fiber);
    }
}

// Lists are cleaned before the map, or an emptied list would stay for another step.
void SceneObjectAnimationPlayer::ForgetEnded()
{
    for (auto& [id, fibers] : runningAnimations)
        std::erase_if(fibers, IsIdle);
    std::erase_if(runningAnimations, [](const auto& entry) { return entry.second.empty(); });
}

// Ended fibers stay listed until the next step, so a filled map alone does not mean that something
// runs.
bool SceneObjectAnimationPlayer::AnyRunning() const
{
    return std::ranges::any_of(
        runningAnimations, [](const auto& entry) { return !std::ranges::all_of(entry.second, IsIdle); });
}

} // namespace KorvaneModules::SceneObjectAnimations
