#pragma once

#include "presentation/tutorials/views/TutorialIds.h"
#include "presentation/tutorials/views/TutorialPersistableState.h"
#include "services/settings/UserSettingsGetter.h"

#include <string>

namespace KorvaneModules::ViewTutorials {

class ITutorialDataProviderRegistry;
class ITutorialViewEventHandlerRegistry;

using TutorialStateGetter = UserSettings::IUserSettingsGetter<TutorialPersistableState>;

/// Keeps whether one tutorial is completed.
class ITutorialPersistLogic {
public:
    virtual ~ITutorialPersistLogic() = default;

    virtual bool HasCompletedTutorial() const = 0;
    virtual void AddCompletedTutorial() = 0;
    virtual void RemoveCompletedTutorial() = 0;
};

/// The code behind a kind of tutorials. Its class carries a `TutorialModelIdAttribute`.
class ITutorialModel {
public:
    virtual ~ITutorialModel() = default;

    virtual Ref<ITutorialPersistLogic> CreatePersistLogic(
        Ref<TutorialStateGetter> persistableState, const std::string& tutorialDefinitionPersistId) = 0;
    /// Before each start of one of its tutorials.
    virtual void OnTutorialWillStart(ITutorialViewEventHandlerRegistry& tutorialEventHandlerRegistry,
        ITutorialDataProviderRegistry& tutorialDataProviderRegistry) = 0;
};

class ITutorialModelRegistry {
public:
    virtual ~ITutorialModelRegistry() = default;

    /// Throws when its class has no id, or the id is taken.
    virtual void AddModel(Ref<ITutorialModel> model) = 0;
    /// None for an unknown id.
    virtual Ref<ITutorialModel> GetModelById(const std::string& modelId) const = 0;
};

} // namespace KorvaneModules::ViewTutorials
