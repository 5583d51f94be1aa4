/*
 * Declares the front of the tutorial system, which decides whether a tutorial may run and follows
 * it until it ends. The work itself is left to the collaborators; the running tutorial and its
 * fiber are the only state that changes here.
 */
#pragma once

#include "fibers/Fiber.h"
#include "presentation/tutorials/views/ITutorials.h"

namespace KorvaneModules::ViewTutorials {

class ITutorialCanRunChecker;
class ITutorialDataProviderRegistry;
class ITutorialModelRegistry;
class ITutorialRunner;
class ITutorialRunnerFactory;
class ITutorialViewEventHandlerRegistry;

struct TutorialsCollaborators {
    Ref<ITutorialCanRunChecker> canRunChecker;
    Ref<ITutorialModelRegistry> modelRegistry;
    Ref<ITutorialViewEventHandlerRegistry> viewEventHandlerRegistry;
    Ref<ITutorialDataProviderRegistry> dataProviderRegistry;
    Ref<ITutorialPersistence> persistence;
    Ref<ITutorialRunnerFactory> runnerFactory;
};

/// Runs one tutorial at a time, and records it as its definition asks.
class Tutorials final : public ITutorials {
public:
    explicit Tutorials(TutorialsCollaborators collaborators);

    Ref<TutorialDefinition> RunningTutorial() const override { return runningTutorial; }
    void TryToRunTutorialDefinition(Ref<TutorialDefinition> definition) override;
    // `condition` is an output: it is set to null first, and the checker may then fill it in.
    bool CanRunTutorialDefinition(
        const TutorialDefinition& definition, Ref<ITutorialCondition>& condition) const override;

private:
    void RunTutorialDefinition(const Ref<TutorialDefinition>& definition);
    Fibers::Routine RunWith(Ref<ITutorialRunner> runner, Ref<TutorialDefinition> definition);
    void FinalizeRanTutorial(const TutorialDefinition& definition, bool wasCompleted);

    const TutorialsCollaborators collaborators;
    // Null when no tutorial runs. While it is set, `CanRunTutorialDefinition` answers false,
    // whatever the definition.
    Ref<TutorialDefinition> runningTutorial;
    Fibers::Fiber fiber;
};

} // namespace KorvaneModules::ViewTutorials
