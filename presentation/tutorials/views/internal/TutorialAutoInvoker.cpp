/*
 * Starts tutorials by itself when the top view changes. `OnViewChanged` either waits for the
 * view's own ready signal or lets a few frames pass, and both ways end in
 * `TryStartTutorialOnView`, which starts the first candidate from `TutorialRegistry` that can run.
 * `TutorialsEnabledState` can hold this back through its blockers.
 */
#include "presentation/tutorials/views/internal/TutorialAutoInvoker.h"

#include "presentation/tutorials/views/ITutorialViewQuery.h"
#include "presentation/tutorials/views/internal/TutorialDatabase.h"

#include <algorithm>
#include <utility>

namespace KorvaneModules::ViewTutorials {

namespace {

/// A flow that closes a view and opens its next one leaves the view below in front meanwhile, mostly within one frame.
constexpr int FramesAtRest = 3;

} // namespace

TutorialRegistry::TutorialRegistry(
    Ref<ITutorialPersistence> tutorialPersistence, Ref<ITutorialDatabase> tutorialDatabase)
    : tutorialPersistence(std::move(tutorialPersistence))
    , tutorialDatabase(std::move(tutorialDatabase))
{
}

std::vector<Ref<TutorialDefinition>> TutorialRegistry::GetTutorialsThatCanStart() const
{
    // Works on a copy, because `RegisteredTutorials` returns a reference to the list of the
    // database and the filter below must not shorten that.
    std::vector<Ref<TutorialDefinition>> definitions = tutorialDatabase->RegisteredTutorials();
    std::erase_if(definitions, [this](const Ref<TutorialDefinition>& definition) {
        return definition->steps.empty() || tutorialPersistence->HasCompletedTutorial(definition->persistId);
    });
    return definitions;
}

// A single blocker that objects is enough to switch tutorials off. With no blockers at all they
// are enabled.
bool TutorialsEnabledState::IsEnabled() const
{
    return std::ranges::none_of(
        tutorialBlockers, [](const Ref<ITutorialBlocker>& blocker) { return blocker->ShouldBlockTutorials(); });
}

void TutorialsEnabledState::RegisterTutorialBlocker(Ref<ITutorialBlocker> blocker)
{
    tutorialBlockers.push_back(std::move(blocker));
}

TutorialAutoInvoker::TutorialAutoInvoker(Ref<ITutorials> tutorials, Ref<ITutorialRegistry> tutorialRegistry,
    Ref<ITutorialViewQuery> tutorialViewQuery, Ref<ITutorialsEnabledStateReader> tutorialsEnabledState)
    : tutorials(std::move(tutorials))
    , tutorialRegistry(std::move(tutorialRegistry))
    , tutorialViewQuery(std::move(tutorialViewQuery))
    , tutorialsEnabledState(std::move(tutorialsEnabledState))
{
}

void TutorialAutoInvoker::Initialize()
{
    viewChanged = tutorialViewQuery->ViewChanged().Subscribe(
        [this](const Handle<ViewFramework::IView>& topView) { OnViewChanged(topView); });
}

// Treats changed conditions like a new top view, so a start goes through the same waiting and
// doesn't happen within this call when the views have to rest.
void TutorialAutoInvoker::OnConditionsChanged()
{
    OnViewChanged(tutorialViewQuery->TopView());
}

void TutorialAutoInvoker::OnViewChanged(const Handle<ViewFramework::IView>& topView)
{
    // A wait that began for the view before must not go on. If the top view changes after two of
    // the three frames, the count begins again at zero.
    attempt.Terminate();
    std::erase_if(viewsReady, [](const auto& entry) { return !entry.first; });
    if (!tutorialsEnabledState->IsEnabled())
        return;
    if (const Handle<ITutorialViewReady> view = Engine::Cast<ITutorialViewReady>(topView))
        viewsReady[view] = view->OnViewReady().Subscribe([this] { TryStartTutorialOnView(); });
    else if (!tutorials->RunningTutorial()) // Else it is the overlay of one that comes or goes.
        attempt.Start(TryOnceViewsRest());
}

Fibers::Routine TutorialAutoInvoker::TryOnceViewsRest()
{
    // Resumes in each of the next three frames and goes on in the third.
    for (int frame = 0; frame < FramesAtRest; ++frame)
        co_yield Fibers::NextFrame;
    // Asked again, as a blocker may have begun to object during the wait.
    if (tutorialsEnabledState->IsEnabled())
        TryStartTutorialOnView();
}

void TutorialAutoInvoker::TryStartTutorialOnView()
{
    if (tutorials->RunningTutorial())
        return;
    // Starts one tutorial at most. If the first candidate can't run but the second and third can,
    // the second starts and the third has to wait for a later attempt.
    for (const Ref<TutorialDefinition>& definition : tutorialRegistry->GetTutorialsThatCanStart()) {
        Ref<ITutorialCondition> condition;
        if (tutorials->CanRunTutorialDefinition(*definition, condition))
            return tutorials->TryToRunTutorialDefinition(definition);
    }
}

} // namespace KorvaneModules::ViewTutorials
