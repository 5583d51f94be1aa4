#pragma once

#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"
#include "services/timers/TimeTrackingSystemBuilder.h"

/// The real timers without the rest of the game, for a test that has a `TestHost`. Make a new one after a restart.
class TimersFixture {
public:
    /// Whose events the test raises.
    class LifeCycle final : public KorvaneModules::ApplicationLifeCycle::IApplicationLifeCycleEvents {
    public:
        Engine::Event<>& ApplicationWillEnterForeground() override { return cameBack; }
        Engine::Event<>& BootCompleted() override { return bootCompleted; }
        void BootWasCompleted() override { bootCompleted.Raise(); }
        bool DidCompleteBootstrappingPreviousSession() const override { return true; }

    private:
        Engine::Event<> cameBack;
        Engine::Event<> bootCompleted;
    };

    TimersFixture()
    {
        using namespace KorvaneModules::TimeTracking;
        tracker = Engine::AnyRef(TimeTrackingSystemBuilder(lifeCycle).Build()).As<TimeTrackingSystem>()->TimeTracker;
    }

    const Engine::Ref<LifeCycle> lifeCycle = Engine::MakeRef<LifeCycle>();
    Engine::Ref<KorvaneModules::TimeTracking::ITimeTracker> tracker;
};
