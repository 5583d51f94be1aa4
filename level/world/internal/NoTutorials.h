/*
 * Stands in for a tutorial runner where there is nothing to run: each question is answered with
 * no, and neither event is raised by the class itself.
 */
#pragma once

#include "presentation/tutorials/IInGameTutorialRunner.h"

namespace KorvaneModules::Quarlow {

/// Runs no tutorial step of any level.
class NoTutorials final : public ::Client::IInGameTutorialRunner {
public:
    Event<>& TutorialStartedRunning() override { return tutorialStartedRunning; }
    Event<>& TutorialFinishedRunning() override { return tutorialFinishedRunning; }
    bool HasTutorial() const override { return false; }
    bool IsNoneObjectTutorial() const override { return false; }
    bool IsTutorialRunning() const override { return false; }
    // The factory is dropped without being called.
    void RegisterStepLogicFactory(std::string, std::function<Ref<::Client::ITutorialStepLogic>()>) override { }

private:
    // Real members, because the interface hands out references that callers may subscribe to.
    Event<> tutorialStartedRunning;
    Event<> tutorialFinishedRunning;
};

} // namespace KorvaneModules::Quarlow
