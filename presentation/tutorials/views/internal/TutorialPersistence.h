/*
 * Declares the default tutorial model and the class that looks up and changes completion by
 * persist id. Both work on a `TutorialStateGetter`, which `TutorialPersistence` hands to whichever
 * model it picks, so a model need not hold the state itself.
 */
#pragma once

#include "presentation/tutorials/views/ITutorialModel.h"
#include "presentation/tutorials/views/ITutorials.h"

#include <string>

namespace KorvaneModules::ViewTutorials {

class ITutorialDatabase;

/// Keeps a tutorial's completion in the player's settings, and needs nothing else.
class DefaultTutorialModel final : public ITutorialModel {
public:
    Ref<ITutorialPersistLogic> CreatePersistLogic(
        Ref<TutorialStateGetter> persistableState, const std::string& tutorialDefinitionPersistId) override;
    // Empty, since this model has no event handlers or data providers of its own to register.
    void OnTutorialWillStart(ITutorialViewEventHandlerRegistry&, ITutorialDataProviderRegistry&) override { }

    static void Describe(TypeDescription<DefaultTutorialModel>& type);
};

/// Leaves each persist id to the model of the first definition that has it.
class TutorialPersistence final : public ITutorialPersistence {
public:
    TutorialPersistence(Ref<TutorialStateGetter> persistableState, Ref<Korvane::IUserSettings> userSettings,
        Ref<ITutorialDatabase> tutorialDatabase, Ref<ITutorialModelRegistry> tutorialModelRegistry);

    bool HasCompletedTutorial(const std::string& persistId) const override;
    void AddCompletedTutorial(const std::string& persistId) override;
    void RemoveCompletedTutorial(const std::string& persistId) override;

private:
    class NullPersistLogic;

    // Worked out afresh on each call and not cached, so a model registered later is taken into
    // account.
    Ref<ITutorialPersistLogic> LogicFor(const std::string& persistId) const;

    const Ref<TutorialStateGetter> persistableState;
    const Ref<Korvane::IUserSettings> userSettings;
    const Ref<ITutorialDatabase> tutorialDatabase;
    const Ref<ITutorialModelRegistry> tutorialModelRegistry;
};

} // namespace KorvaneModules::ViewTutorials
