/*
 * Decides which component tutorials of a shown view get queued, and remembers those that have
 * started. A shown view leads to `OnViewShown`, which filters by the stored ids and hands the rest
 * to the runner. The runner's start event then comes back to `Record`, which saves the id.
 */
#include "presentation/tutorials/components/internal/TutorialStarter.h"

#include "engine/scene/SceneObject.h"
#include "presentation/tutorials/components/internal/TutorialRunner.h"

#include <utility>

namespace Client {

// The subscription is the last member, so the getter and the settings that `Record` uses are in
// place before it can be called.
TutorialPersistence::TutorialPersistence(
    Ref<StateGetter> persistableStateGetter, Ref<Korvane::IUserSettings> userSettings, TutorialRunner& runner)
    : persistableStateGetter(std::move(persistableStateGetter))
    , userSettings(std::move(userSettings))
    , tutorialStarted(runner.TutorialStarted().Subscribe([this](const auto& component) { Record(component->GetId()); }))
{
}

bool TutorialPersistence::HasRun(const std::string& id) const
{
    return persistableStateGetter->Get()->HasCompletedTutorial(id);
}

void TutorialPersistence::Record(const std::string& id)
{
    persistableStateGetter->Get()->AddCompletedTutorial(id);
    // Saved at once and after the id is added, so that leaving the game during the tutorial
    // doesn't bring it back.
    userSettings->SaveLocalSettings();
}

TutorialStarter::TutorialStarter(Ref<TutorialRunner> runner, Ref<TutorialPersistence> persistence,
    KorvaneModules::ViewPresentation::IViewPresenter& viewPresenter)
    : runner(std::move(runner))
    , persistence(std::move(persistence))
    , viewShown(viewPresenter.ViewShown().Subscribe([this](const auto& view) { OnViewShown(*view); }))
{
}

void TutorialStarter::OnViewShown(const KorvaneModules::ViewFramework::IView& view)
{
    for (const Handle<BaseTutorialComponent>& component : view.ViewObject().FindAll<BaseTutorialComponent>()) {
        // The order matters: the id can only be read from a living component, and `CanRun` is
        // asked only of tutorials that aren't recorded. One that still waits in the queue isn't
        // recorded yet and passes again; `QueueTutorial` then ignores it.
        if (component && !persistence->HasRun(component->GetId()) && component->CanRun())
            runner->QueueTutorial(component);
    }
}

} // namespace Client
