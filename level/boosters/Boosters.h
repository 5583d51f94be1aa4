/*
 * Declares the runner of boosters: the full list for lookups, a fiber for each runnable one, and a
 * pause count shared by all runs. Ids lead to the runners, and the events tell listeners what
 * runs.
 */
#pragma once

#include "fibers/Fiber.h"
#include "level/boosters/IBoosters.h"
#include "level/boosters/IRunnableBooster.h"

#include <memory>

namespace KorvaneModules::Quarlow {

class Boosters final : public IBoosters {
public:
    /// Two runnable boosters with one id are an error.
    explicit Boosters(IBoosterProvider& provider);

    Event<IBooster&>& BoosterStarted() override { return boosterStarted; }
    Event<IBooster&>& BoosterFinished() override { return boosterFinished; }
    bool CanRunBooster(std::string_view id, ILevelPlayServices& services) const override;
    bool TryRunBooster(std::string_view id, const Ref<ILevelPlayServices>& services) override;
    IBooster& GetBooster(std::string_view id) override;
    std::vector<Ref<IBooster>> GetAllBoostersOfType(BoosterType type) const override;
    void StopAllBoosters() override;
    // Pauses are counted so that several callers can hold one at a time: after two calls and one
    // Resume, boosters still stand. Each Resume must match an earlier Pause.
    void Pause() override { ++pauses; }
    void Resume() override { --pauses; }
    bool IsPaused() const override { return pauses > 0; }

private:
    // Both fields are set for each entry once the constructor is done, and are used without a null
    // test.
    struct Runner {
        Ref<IRunnableBooster> booster;
        std::unique_ptr<Fibers::Fiber> fiber;
    };
    // Takes its references by value, because the routine lives on after TryRunBooster has
    // returned.
    Fibers::Routine Run(Ref<IRunnableBooster> booster, Ref<ILevelPlayServices> services);
    Fibers::Routine StepUnlessPaused(Fibers::Routine run);

    std::vector<Ref<IBooster>> boosters; // in the provider's order
    Event<IBooster&> boosterStarted;
    Event<IBooster&> boosterFinished;
    int pauses = 0;
    OrderedMap<std::string, Runner> runners; // Last: their routines use what stands above.
};

} // namespace KorvaneModules::Quarlow
