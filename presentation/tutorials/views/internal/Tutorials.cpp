/*
 * Starts a tutorial if none is running and the checker agrees, and records its completion. The
 * path is `TryToRunTutorialDefinition`, `RunTutorialDefinition`, then `RunWith` on the fiber, and
 * `FinalizeRanTutorial` when the runner reports the end. `runningTutorial` is the lock: it is set
 * before the fiber starts and cleared at the end.
 */
#include "presentation/tutorials/views/internal/Tutorials.h"

#include "presentation/tutorials/views/ITutorialModel.h"
#include "presentation/tutorials/views/TutorialDefinition.h"
#include "presentation/tutorials/views/internal/TutorialCanRunChecker.h"
#include "presentation/tutorials/views/internal/TutorialRunner.h"

#include <utility>

namespace KorvaneModules::ViewTutorials {

Tutorials::Tutorials(TutorialsCollaborators collaborators)
    : collaborators(std::move(collaborators))
{
}

bool Tutorials::CanRunTutorialDefinition(const TutorialDefinition& definition, Ref<ITutorialCondition>& condition) const
{
    // Cleared first, so the caller does not see an old condition when a running tutorial keeps the
    // checker from being asked.
    condition = nullptr;
    return !runningTutorial && collaborators.canRunChecker->CanRunTutorialDefinition(definition, condition);
}

void Tutorials::TryToRunTutorialDefinition(Ref<TutorialDefinition> definition)
{
    Ref<ITutorialCondition> condition;
    if (!CanRunTutorialDefinition(*definition, condition))
        return;
    if (condition)
        condition->TutorialIsAboutToRun();
    RunTutorialDefinition(definition);
}

void Tutorials::RunTutorialDefinition(const Ref<TutorialDefinition>& definition)
{
    const Ref<ITutorialRunner> runner = collaborators.runnerFactory->CreateTutorialRunner();
    // The model gets to register its handlers and data providers before the first step can need
    // them. A tutorial with an unknown model id runs all the same.
    if (const Ref<ITutorialModel> model = collaborators.modelRegistry->GetModelById(definition->tutorialModelId))
        model->OnTutorialWillStart(*collaborators.viewEventHandlerRegistry, *collaborators.dataProviderRegistry);

    runningTutorial = definition; // First: the overlay of its step is a change of views, too.
    fiber.Start(RunWith(runner, definition));
    if (definition->persistBehaviour == TutorialPersistBehaviour::OnStart)
        collaborators.persistence->AddCompletedTutorial(definition->persistId);
}

Fibers::Routine Tutorials::RunWith(Ref<ITutorialRunner> runner, Ref<TutorialDefinition> definition)
{
    // The routine holds the runner and this subscription while the run lasts.
    const Subscription completed = runner->OnTutorialCompleted().Subscribe(
        [this](const TutorialDefinition& ran, bool wasCompleted) { FinalizeRanTutorial(ran, wasCompleted); });
    co_yield runner->Run(definition);
}

void Tutorials::FinalizeRanTutorial(const TutorialDefinition& definition, bool wasCompleted)
{
    // `OnFinish` needs a completed run, while `OnStart` is recorded in `RunTutorialDefinition`
    // however the run ends.
    if (definition.persistBehaviour == TutorialPersistBehaviour::OnFinish && wasCompleted)
        collaborators.persistence->AddCompletedTutorial(definition.persistId);
    runningTutorial = nullptr;
}

} // namespace KorvaneModules::ViewTutorials
