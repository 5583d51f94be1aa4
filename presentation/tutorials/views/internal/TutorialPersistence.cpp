/*
 * Answers and records whether a tutorial is completed by handing each persist id to a persist
 * logic object. `LogicFor` goes from the id to a registered definition, from there to its model,
 * and the model creates the logic for that id. The default model's logic passes the calls on to
 * the tutorial state. After a change, `TutorialPersistence` reads the logic back to decide whether
 * to save the user settings.
 */
#include "presentation/tutorials/views/internal/TutorialPersistence.h"

#include "engine/types/TypeDescription.h"
#include "presentation/tutorials/views/internal/TutorialDatabase.h"

#include <algorithm>
#include <utility>

namespace KorvaneModules::ViewTutorials {

namespace {

class DefaultTutorialPersistLogic final : public ITutorialPersistLogic {
public:
    DefaultTutorialPersistLogic(Ref<TutorialStateGetter> persistableState, std::string persistId)
        : persistableState(std::move(persistableState))
        , persistId(std::move(persistId))
    {
    }

    // The getter is asked again on each call, so the logic works on the state it gives then, not
    // on one kept from its creation.
    bool HasCompletedTutorial() const override { return persistableState->Get()->HasCompletedTutorial(persistId); }
    void AddCompletedTutorial() override { persistableState->Get()->AddCompletedTutorial(persistId); }
    void RemoveCompletedTutorial() override { persistableState->Get()->RemoveCompletedTutorial(persistId); }

private:
    const Ref<TutorialStateGetter> persistableState;
    const std::string persistId;
};

} // namespace

/// For a tutorial whose model is unknown.
class TutorialPersistence::NullPersistLogic final : public ITutorialPersistLogic {
public:
    bool HasCompletedTutorial() const override { return false; }
    void AddCompletedTutorial() override { }
    void RemoveCompletedTutorial() override { }
};

Ref<ITutorialPersistLogic> DefaultTutorialModel::CreatePersistLogic(
    Ref<TutorialStateGetter> persistableState, const std::string& tutorialDefinitionPersistId)
{
    return MakeRef<DefaultTutorialPersistLogic>(std::move(persistableState), tutorialDefinitionPersistId);
}

void DefaultTutorialModel::Describe(TypeDescription<DefaultTutorialModel>& type)
{
    // `TutorialModelRegistry::AddModel` takes the key for the model from this attribute, and
    // throws if a type has none.
    type.Is<ITutorialModel>().Attribute(TutorialModelIdAttribute(TutorialModelIdAttribute::DEFAULT_ID));
}

TutorialPersistence::TutorialPersistence(Ref<TutorialStateGetter> persistableState,
    Ref<Korvane::IUserSettings> userSettings, Ref<ITutorialDatabase> tutorialDatabase,
    Ref<ITutorialModelRegistry> tutorialModelRegistry)
    : persistableState(std::move(persistableState))
    , userSettings(std::move(userSettings))
    , tutorialDatabase(std::move(tutorialDatabase))
    , tutorialModelRegistry(std::move(tutorialModelRegistry))
{
}

bool TutorialPersistence::HasCompletedTutorial(const std::string& persistId) const
{
    return LogicFor(persistId)->HasCompletedTutorial();
}

void TutorialPersistence::AddCompletedTutorial(const std::string& persistId)
{
    const Ref<ITutorialPersistLogic> logic = LogicFor(persistId);
    logic->AddCompletedTutorial();
    // Reading back keeps the settings from being saved when nothing was recorded, as with
    // `NullPersistLogic`, which still answers false here.
    if (logic->HasCompletedTutorial())
        userSettings->SaveLocalSettings();
}

void TutorialPersistence::RemoveCompletedTutorial(const std::string& persistId)
{
    const Ref<ITutorialPersistLogic> logic = LogicFor(persistId);
    logic->RemoveCompletedTutorial();
    if (!logic->HasCompletedTutorial())
        userSettings->SaveLocalSettings();
}

Ref<ITutorialPersistLogic> TutorialPersistence::LogicFor(const std::string& persistId) const
{
    const std::vector<Ref<TutorialDefinition>>& definitions = tutorialDatabase->RegisteredTutorials();
    const auto owner = std::ranges::find_if(
        definitions, [&](const Ref<TutorialDefinition>& definition) { return definition->persistId == persistId; });
    // An id that no registered definition has falls back to the default model, so its completion
    // can still be read and changed if that model is registered.
    const std::string modelId =
        owner == definitions.end() ? TutorialModelIdAttribute::DEFAULT_ID : (*owner)->tutorialModelId;
    if (const Ref<ITutorialModel> model = tutorialModelRegistry->GetModelById(modelId))
        return model->CreatePersistLogic(persistableState, persistId);
    // An unknown model id gives an object that does nothing instead of null, so the callers need
    // no check for it.
    return MakeRef<NullPersistLogic>();
}

} // namespace KorvaneModules::ViewTutorials
