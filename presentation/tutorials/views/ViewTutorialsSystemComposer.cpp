/*
 * Wires the tutorial system together in one constructor and publishes seven of the resulting
 * objects. They are built in order of dependency: reporting and running first, then the database
 * and persistence, then the checks that decide on a start. Some registries are deliberately handed
 * to two owners, so that what one of them does is seen by the other. The auto invoker comes last,
 * since it listens to view changes as soon as it is initialized.
 */
#include "presentation/tutorials/views/ViewTutorialsSystemComposer.h"

#include "analytics/events/IAnalytics.h"
#include "engine/types/TypeDescription.h"
#include "presentation/tutorials/views/ITutorialStepContent.h"
#include "presentation/tutorials/views/ITutorialViewQuery.h"
#include "presentation/tutorials/views/internal/TutorialAnalytics.h"
#include "presentation/tutorials/views/internal/TutorialAutoInvoker.h"
#include "presentation/tutorials/views/internal/TutorialCanRunChecker.h"
#include "presentation/tutorials/views/internal/TutorialDatabase.h"
#include "presentation/tutorials/views/internal/TutorialEvents.h"
#include "presentation/tutorials/views/internal/TutorialPersistence.h"
#include "presentation/tutorials/views/internal/TutorialRegistries.h"
#include "presentation/tutorials/views/internal/TutorialRunner.h"
#include "presentation/tutorials/views/internal/TutorialStepContentController.h"
#include "presentation/tutorials/views/internal/Tutorials.h"

namespace KorvaneModules::ViewTutorials {

using Analytics::Interfaces::IAnalytics;
using Configuration::IConfigurationGetterFactory;
using Configuration::IConfigurationRepository;

// Dereferences `configurationRepository` and `configurationGetterFactory` right here, and
// `viewQuery` when the auto invoker subscribes, so these three must not be null. The others are
// passed on to the objects that use them.
ViewTutorialsSystemComposer::ViewTutorialsSystemComposer(const Ref<ITutorialStepContentLoaderFactory>& loaderFactory,
    const Ref<ITutorialViewQuery>& viewQuery, const Ref<IConfigurationRepository>& configurationRepository,
    const Ref<IConfigurationGetterFactory>& configurationGetterFactory, const Ref<Korvane::IUserSettings>& userSettings,
    const Ref<IAnalytics>& analytics)
{
    // How a tutorial runs, and who hears of it.
    const auto reporter = MakeRef<TutorialAnalyticsReporter>(analytics);
    // Goes to the step content controller and, further down, to `Tutorials`. Both must get this
    // one instance, or they would work on separate sets of providers.
    const auto dataProviders = MakeRef<TutorialDataProviderRegistry>();
    const auto controller = MakeRef<TutorialStepContentController>(viewQuery, loaderFactory, dataProviders);
    // Shared in the same way between `TutorialViewEvents`, which looks handlers up by id, and
    // `Tutorials`.
    const auto viewHandlers = MakeRef<TutorialViewEventHandlerRegistry>();
    tutorialDefinitionEventHandlerRegistry = MakeRef<TutorialDefinitionEventHandlerRegistry>();
    tutorialDefinitionEventHandlerRegistry->AddEventHandler(MakeRef<TutorialDefinitionAnalytics>(reporter));
    tutorialDefinitionEventHandlerRegistry->AddEventHandler(MakeRef<TutorialViewEvents>(viewHandlers, viewQuery));
    // Stays local, unlike the registry for definitions, so this composer offers other systems no
    // way to add step handlers.
    const auto stepHandlers = MakeRef<TutorialStepEventHandlerRegistry>();
    stepHandlers->AddEventHandler(MakeRef<TutorialStepAnalytics>(reporter));
    // `TutorialEvents` asks the registries for their handlers at each event, so handlers that are
    // added after this constructor are told as well.
    const auto events = MakeRef<TutorialEvents>(tutorialDefinitionEventHandlerRegistry, stepHandlers);
    const auto runnerFactory =
        MakeRef<TutorialRunnerFactory>(TutorialRunnerCollaborators{controller, events, viewQuery});

    // Which tutorials there are, and which of them the player has had.
    tutorialModelRegistry = MakeRef<TutorialModelRegistry>();
    tutorialModelRegistry->AddModel(MakeRef<DefaultTutorialModel>());
    const auto state =
        MakeRef<::Shared::UserSettings::Module::UserSettingsGetter<TutorialPersistableState>>(userSettings);
    const auto database = MakeRef<TutorialDatabase>();
    tutorialPersistence = MakeRef<TutorialPersistence>(state, userSettings, database, tutorialModelRegistry);
    const auto registry = MakeRef<TutorialRegistry>(tutorialPersistence, database);

    // When a tutorial starts.
    const auto blacklist = MakeRef<TutorialBlacklistedChecker>(
        *configurationRepository, configurationGetterFactory->GetConfiguration<ViewTutorialsConfiguration>());
    // The checker looks conditions up at each check, so others can still be added after
    // construction. A condition has to be there before a definition that names it gets that far,
    // or the check throws.
    tutorialConditionRegistry = MakeRef<TutorialConditionRegistry>();
    // Without this entry a definition that names the disabling condition would make the checker
    // throw instead of being quietly turned down.
    tutorialConditionRegistry->AddCondition(MakeRef<TutorialDisableCondition>());
    const auto checker =
        MakeRef<TutorialCanRunChecker>(tutorialConditionRegistry, tutorialPersistence, viewQuery, blacklist);
    tutorials = MakeRef<Tutorials>(TutorialsCollaborators{
        checker, tutorialModelRegistry, viewHandlers, dataProviders, tutorialPersistence, runnerFactory});
    // One object in two roles: blockers come in through the published `ITutorialBlockerRegistry`,
    // and the auto invoker asks the same object whether tutorials are enabled.
    const auto enabledState = MakeRef<TutorialsEnabledState>();
    tutorialBlockerRegistry = enabledState;
    const auto autoInvoker = MakeRef<TutorialAutoInvoker>(tutorials, registry, viewQuery, enabledState);
    // The constructor of the invoker just stores its collaborators. Without this call no view
    // change would ever lead to a tutorial.
    autoInvoker->Initialize();
    tutorialAutoInvoker = autoInvoker;
}

void ViewTutorialsSystemComposer::Describe(TypeDescription<ViewTutorialsSystemComposer>& type)
{
    using Self = ViewTutorialsSystemComposer;
    // The types and names in `Built` follow the parameters of the constructor one by one, so a
    // change to one list has to be made in the other too.
    type.Is<ISystemComposer>()
        .Built<ITutorialStepContentLoaderFactory, ITutorialViewQuery, IConfigurationRepository,
            IConfigurationGetterFactory, Korvane::IUserSettings, IAnalytics>("loaderFactory", "viewQuery",
            "configurationRepository", "configurationGetterFactory", "userSettings", "analytics")
        .Gives<&Self::tutorialDefinitionEventHandlerRegistry>("tutorialDefinitionEventHandlerRegistry")
        .Gives<&Self::tutorialConditionRegistry>("tutorialConditionRegistry")
        .Gives<&Self::tutorialBlockerRegistry>("tutorialBlockerRegistry")
        .Gives<&Self::tutorialModelRegistry>("tutorialModelRegistry")
        .Gives<&Self::tutorialPersistence>("tutorialPersistence")
        .Gives<&Self::tutorials>("tutorials")
        .Gives<&Self::tutorialAutoInvoker>("tutorialAutoInvoker");
}

} // namespace KorvaneModules::ViewTutorials
