/*
 * Declares the composer that turns the injected services into a working tutorial system. The
 * constructor does all the building; afterwards the public members are what `Describe` gives to
 * other systems. Several of them are registries, through which others add handlers, conditions,
 * blockers and models without knowing the objects that use them.
 */
#pragma once

#include "composition/ISystemComposer.h"
#include "presentation/tutorials/views/ITutorialCondition.h"
#include "presentation/tutorials/views/ITutorialEventHandler.h"
#include "presentation/tutorials/views/ITutorialModel.h"
#include "presentation/tutorials/views/ITutorials.h"

namespace KorvaneModules {
namespace Analytics::Interfaces {
class IAnalytics;
}
namespace Configuration {
class IConfigurationGetterFactory;
class IConfigurationRepository;
} // namespace Configuration
} // namespace KorvaneModules

namespace KorvaneModules::ViewTutorials {

class ITutorialStepContentLoaderFactory;
class ITutorialViewQuery;

/// Builds all that starts, runs, records and reports tutorials over views. How views are found and covered is the
/// game's business.
class ViewTutorialsSystemComposer final : public SystemComposition::ISystemComposer {
public:
    ViewTutorialsSystemComposer(const Ref<ITutorialStepContentLoaderFactory>& loaderFactory,
        const Ref<ITutorialViewQuery>& viewQuery,
        const Ref<Configuration::IConfigurationRepository>& configurationRepository,
        const Ref<Configuration::IConfigurationGetterFactory>& configurationGetterFactory,
        const Ref<Korvane::IUserSettings>& userSettings, const Ref<Analytics::Interfaces::IAnalytics>& analytics);

    Ref<ITutorialEventHandlerRegistry<TutorialDefinition>> tutorialDefinitionEventHandlerRegistry;
    // Holds the conditions that definitions name by id. The disabling condition is in it from the
    // start.
    Ref<ITutorialConditionRegistry> tutorialConditionRegistry;
    // The same object as the enabled state that the auto invoker reads, so a blocker that is added
    // here takes part in its next check.
    Ref<ITutorialBlockerRegistry> tutorialBlockerRegistry;
    Ref<ITutorialModelRegistry> tutorialModelRegistry;
    Ref<ITutorialPersistence> tutorialPersistence;
    Ref<ITutorials> tutorials;
    // Already listening to view changes when the constructor returns.
    Ref<ITutorialAutoInvoker> tutorialAutoInvoker;

    static void Describe(TypeDescription<ViewTutorialsSystemComposer>& type);
};

} // namespace KorvaneModules::ViewTutorials
