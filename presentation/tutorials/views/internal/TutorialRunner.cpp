/*
 * Runs the steps of one tutorial in turn. `Run` steps the fiber runner by hand once a frame, and
 * `TryToStartNextStep` fills it again when it is empty. `currentStepIndex` and `hasLostAView`
 * carry the progress to `End`, which tells from them whether the tutorial was completed. Neither
 * is reset, so each run needs a runner of its own.
 */
#include "presentation/tutorials/views/internal/TutorialRunner.h"

#include "presentation/tutorials/views/ITutorialViewQuery.h"
#include "presentation/tutorials/views/internal/TutorialEvents.h"
#include "presentation/tutorials/views/internal/TutorialStepContentController.h"

#include <utility>

namespace KorvaneModules::ViewTutorials {

using Fibers::Routine;

TutorialRunner::TutorialRunner(TutorialRunnerCollaborators collaborators)
    : collaborators(std::move(collaborators))
{
}

Routine TutorialRunner::Run(Ref<TutorialDefinition> definition)
{
    tutorial = definition;
    collaborators.events->TutorialStarted(*tutorial);
    viewChanged = collaborators.viewQuery->ViewChanged().Subscribe([this](const auto&) { TryToStartNextStep(); });
    co_yield Fibers::Fiber::OnExit([this] { End(); });

    TryToStartNextStep();
    while (true) {
        fiberRunner.Step();
        TryToStartNextStep();
        // Still empty after the attempt above: the steps are used up, a view was lost, or the next
        // view is not on top. Each of these ends the run.
        if (fiberRunner.IsDone())
            co_return;
        co_yield Fibers::NextFrame;
    }
}

void TutorialRunner::TryToStartNextStep()
{
    if (!fiberRunner.IsDone() || hasLostAView || currentStepIndex >= tutorial->steps.size())
        return;
    TutorialStep& step = tutorial->steps[currentStepIndex];
    if (!collaborators.viewQuery->IsViewNameOnTop(step.viewName))
        return;
    ++currentStepIndex;
    fiberRunner.Run(RunStep(Engine::PartOf<ITutorialStep>(tutorial, step)));
}

Routine TutorialRunner::RunStep(Ref<ITutorialStep> step)
{
    collaborators.events->StepStarted(*step);
    const auto wasViewLost = MakeRef<Fibers::EnumeratorResult<bool>>();
    co_yield collaborators.stepContentController->Run(step, wasViewLost);
    // Set before the routine ends, because `TryToStartNextStep` reads it once the step is done.
    hasLostAView = wasViewLost->value;
    collaborators.events->StepEnded(*step);
}

void TutorialRunner::End()
{
    // The overlay of a step that is cut short leaves while this tutorial still counts as running, and so starts
    // nothing.
    viewChanged.Cancel();
    fiberRunner.Terminate();
    // With three steps, a run that ends because the second view is not on top has index 1, and 1
    // >= 3 is false, so it was not completed.
    tutorialCompleted.Raise(*tutorial, currentStepIndex >= tutorial->steps.size() && !hasLostAView);
    collaborators.events->TutorialEnded(*tutorial);
}

TutorialRunnerFactory::TutorialRunnerFactory(TutorialRunnerCollaborators collaborators)
    : collaborators(std::move(collaborators))
{
}

Ref<ITutorialRunner> TutorialRunnerFactory::CreateTutorialRunner() const
{
    return MakeRef<TutorialRunner>(collaborators);
}

} // namespace KorvaneModules::ViewTutorials
