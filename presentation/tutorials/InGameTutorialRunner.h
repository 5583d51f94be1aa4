#pragma once

#include "fibers/Fiber.h"
#include "level/records/TutorialsData.h"
#include "presentation/tutorials/IInGameTutorialRunner.h"

#include <functional>
#include <string>

namespace KorvaneModules::Quarlow {
class IWorld;
}

namespace Client {

/// Plays the steps of a level's tutorial in their order, each with its masking objects. Belongs to the level's
/// services, and advances only when the level loop steps it.
class InGameTutorialRunner final : public IInGameTutorialRunner {
public:
    /// `tutorial` is none for a level without one.
    InGameTutorialRunner(
        Ref<KorvaneModules::Quarlow::TutorialsData> tutorial, Handle<KorvaneModules::Quarlow::IWorld> world, bool skip);

    Event<>& TutorialStartedRunning() override { return tutorialStartedRunning; }
    Event<>& TutorialFinishedRunning() override { return tutorialFinishedRunning; }
    bool HasTutorial() const override;
    bool IsNoneObjectTutorial() const override { return isNoneObjectTutorial; }
    bool IsTutorialRunning() const override { return isTutorialRunning; }
    /// Throws for an id that has a factory already.
    void RegisterStepLogicFactory(std::string id, std::function<Ref<ITutorialStepLogic>()> factoryMethod) override;

    /// Already before the first `Step`.
    bool IsRunning() const { return !tutorialFlow.IsTerminated(); }
    void Step() { tutorialFlow.Step(); }
    /// The level is over: the running step undoes its changes, and the tutorial stays unfinished.
    void Stop();

private:
    Fibers::Routine RunSteps();
    Fibers::Routine RunStep(KorvaneModules::Quarlow::TutorialStepData step);

    const Ref<KorvaneModules::Quarlow::TutorialsData> tutorialObjectsData;
    const Handle<KorvaneModules::Quarlow::IWorld> world;
    OrderedMap<std::string, std::function<Ref<ITutorialStepLogic>()>> stepFactoryMethods;
    bool isNoneObjectTutorial = false;
    bool isTutorialRunning = false;
    Event<> tutorialStartedRunning;
    Event<> tutorialFinishedRunning;
    Fibers::Fiber tutorialFlow{Fibers::FiberBucket::Manual};
};

} // namespace Client
