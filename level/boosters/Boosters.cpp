/*
 * Runs boosters side by side, each on a fiber of its own, and reports start and finish by events.
 * The constructor gives each runnable booster a Runner; TryRunBooster starts its fiber with Run,
 * which steps the booster's own routine through StepUnlessPaused. A run ends by itself or through
 * StopAllBoosters, and either way raises boosterFinished.
 */
#include "level/boosters/Boosters.h"

#include <algorithm>
#include <stdexcept>

namespace KorvaneModules::Quarlow {

Boosters::Boosters(IBoosterProvider& provider)
    : boosters(provider.GetBoosters())
{
    for (const Ref<IBooster>& booster : boosters) {
        const auto runnable = Engine::Cast<IRunnableBooster>(booster);
        if (!runnable)
            continue;
        // The index creates an empty Runner for a new id, so one that already has a booster means
        // a repeated id.
        Runner& runner = runners[runnable->Id()];
        if (runner.booster)
            throw std::invalid_argument("Two boosters have the id " + runnable->Id());
        runner.booster = runnable;
        runner.fiber = std::make_unique<Fibers::Fiber>();
    }
}

bool Boosters::CanRunBooster(std::string_view id, ILevelPlayServices& services) const
{
    const Runner* const runner = runners.Find(std::string(id));
    // Unknown ids and boosters that can't be run have no runner and give false. A fiber that was
    // never started must count as terminated, or no booster could start a first time.
    return runner && runner->fiber->IsTerminated() && runner->booster->HasUse(services);
}

bool Boosters::TryRunBooster(std::string_view id, const Ref<ILevelPlayServices>& services)
{
    if (!CanRunBooster(id, *services))
        return false;
    Runner* const runner = runners.Find(std::string(id));
    runner->fiber->Start(Run(runner->booster, services));
    return true;
}

Fibers::Routine Boosters::Run(Ref<IRunnableBooster> booster, Ref<ILevelPlayServices> services)
{
    boosterStarted.Raise(*booster);
    co_yield StepUnlessPaused(booster->Run(services));
    boosterFinished.Raise(*booster);
}

Fibers::Routine Boosters::StepUnlessPaused(Fibers::Routine run)
{
    // A manual fiber moves only when stepped here, which is what lets a pause hold the booster
    // back.
    Fibers::Fiber fiber(std::move(run), Fibers::FiberBucket::Manual);
    while (fiber.Step()) {
        // Waits at least one frame after each step, then for as long as the pause lasts. A pause
        // of three frames delays the next step and loses none.
        do
            co_yield Fibers::NextFrame;
        while (IsPaused());
    }
}

IBooster& Boosters::GetBooster(std::string_view id)
{
    const auto found = std::find_if(boosters.begin(), boosters.end(), [id](const auto& b) { return b->Id() == id; });
    if (found == boosters.end())
        throw std::invalid_argument("Booster not found: " + std::string(id));
    return **found;
}

std::vector<Ref<IBooster>> Boosters::GetAllBoostersOfType(BoosterType type) const
{
    std::vector<Ref<IBooster>> found;
    std::copy_if(boosters.begin(), boosters.end(), std::back_inserter(found),
        [type](const Ref<IBooster>& booster) { return booster->Type() == type; });
    return found;
}

void Boosters::StopAllBoosters()
{
    for (const auto& [id, runner] : runners) {
        if (runner.fiber->IsTerminated())
            continue;
        // Termination cuts Run off before its last line, so the event has to be raised here.
        runner.fiber->Terminate();
        boosterFinished.Raise(*runner.booster);
    }
}

} // namespace KorvaneModules::Quarlow
