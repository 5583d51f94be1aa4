/*
 * Declares the system that hands out the time tracker and the builder that assembles it from the
 * application's life cycle events.
 */
#pragma once

#include "composition/ISystemBuilder.h"
#include "services/timers/ITimeTracker.h"

namespace KorvaneModules::ApplicationLifeCycle {
// Named only, as the header holds no more than a Ref to it; the source includes the full type.
class IApplicationLifeCycleEvents;
}

namespace KorvaneModules::TimeTracking {

struct TimeTrackingSystem final : Foundation::ISystem {
    Ref<ITimeTracker> TimeTracker;

    static void Describe(TypeDescription<TimeTrackingSystem>& type);
};

/// The player's timers, loaded once it is built.
class TimeTrackingSystemBuilder final : public Foundation::ISystemBuilder {
public:
    explicit TimeTrackingSystemBuilder(Ref<ApplicationLifeCycle::IApplicationLifeCycleEvents> lifeCycleEvents);

    Ref<Foundation::ISystem> Build() override;
    // Has to name the type that Build really makes.
    Engine::TypeId GetSystemType() const override { return typeid(TimeTrackingSystem); }

    static void Describe(TypeDescription<TimeTrackingSystemBuilder>& type);

private:
    const Ref<ApplicationLifeCycle::IApplicationLifeCycleEvents> lifeCycleEvents;
};

} // namespace KorvaneModules::TimeTracking
