#pragma once

#include "fibers/FiberRunner.h"
#include "presentation/tutorials/views/TutorialDefinition.h"

namespace KorvaneModules::ViewTutorials {

class ITutorialEvents;
class ITutorialStepContentController;
class ITutorialViewQuery;

/// Serves one run of one tutorial.
class ITutorialRunner {
public:
    virtual ~ITutorialRunner() = default;

    /// However the run ends. It was completed when its last step has started, unless a step has lost its view.
    virtual Event<const TutorialDefinition&, bool>& OnTutorialCompleted() = 0;
    /// Step after step, for as long as the next one's view is on top when its turn comes.
    virtual Fibers::Routine Run(Ref<TutorialDefinition> definition) = 0;
};

class ITutorialRunnerFactory {
public:
    virtual ~ITutorialRunnerFactory() = default;

    virtual Ref<ITutorialRunner> CreateTutorialRunner() const = 0;
};

struct TutorialRunnerCollaborators {
    Ref<ITutorialStepContentController> stepContentController;
    Ref<ITutorialEvents> events;
    Ref<ITutorialViewQuery> viewQuery;
};

class TutorialRunner final : public ITutorialRunner {
public:
    explicit TutorialRunner(TutorialRunnerCollaborators collaborators);

    Event<const TutorialDefinition&, bool>& OnTutorialCompleted() override { return tutorialCompleted; }
    Fibers::Routine Run(Ref<TutorialDefinition> definition) override;

private:
    void TryToStartNextStep();
    Fibers::Routine RunStep(Ref<ITutorialStep> step);
    void End();

    const TutorialRunnerCollaborators collaborators;
    Ref<TutorialDefinition> tutorial;
    size_t currentStepIndex = 0; // of the next one to start
    bool hasLostAView = false;
    Event<const TutorialDefinition&, bool> tutorialCompleted;
    Subscription viewChanged;
    FiberRunner fiberRunner{Fibers::FiberBucket::Manual};
};

class TutorialRunnerFactory final : public ITutorialRunnerFactory {
public:
    explicit TutorialRunnerFactory(TutorialRunnerCollaborators collaborators);

    Ref<ITutorialRunner> CreateTutorialRunner() const override;

private:
    const TutorialRunnerCollaborators collaborators;
};

} // namespace KorvaneModules::ViewTutorials
