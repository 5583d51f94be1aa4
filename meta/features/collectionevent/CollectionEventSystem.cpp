/*
 * Puts the collection event together and hands its parts to the rest of the game. The constructor
 * builds from the inside out: the configuration, then the info, the progression that needs both,
 * and the state updater that needs all of them. After that it registers the view controllers, the
 * level consequence and the tutorial condition, which share the same info. Four parts are offered
 * to other systems through Describe; the state updater stays private and lives as long as this
 * object.
 */
#include "meta/features/collectionevent/CollectionEventSystem.h"

#include "analytics/events/IAnalytics.h"
#include "economy/inventory/IInventory.h"
#include "engine/types/TypeDescription.h"
#include "level/progression/LevelProgression.h"
#include "level/session/ILevelSessionEvents.h"
#include "meta/features/collectionevent/internal/CollectionEventInfoViewController.h"
#include "meta/features/collectionevent/internal/CollectionEventLevelConsequence.h"
#include "meta/features/collectionevent/internal/CollectionEventOverviewViewController.h"
#include "meta/features/collectionevent/internal/CollectionEventRewardViewController.h"
#include "meta/features/collectionevent/internal/CollectionEventStateUpdater.h"
#include "meta/features/collectionevent/internal/CollectionEventTutorialCondition.h"
#include "meta/features/collectionevent/internal/CollectionEventVisualReminderHandler.h"
#include "meta/mainflow/VisualReminders.h"
#include "presentation/screens/ViewControllerProvider.h"
#include "runtime/configuration/IConfigurationGetterFactory.h"
#include "services/settings/IUserSettings.h"

namespace Client {

using KorvaneModules::Analytics::Interfaces::IAnalytics;
using KorvaneModules::Configuration::IConfigurationRepositoryGetter;
using KorvaneModules::InventoryItems::IInventory;
using KorvaneModules::LevelAbstractions::ILevelSessionEvents;
using KorvaneModules::PuzzleGames::Configuration::ConfigGetter;
using KorvaneModules::Quarlow::ILevelProgressionGetter;
using KorvaneModules::ViewControllers::IViewControllerFactory;
using KorvaneModules::ViewControllers::IViewControllersProviderRegistry;
using KorvaneModules::ViewControllers::Provide;
using KorvaneModules::ViewPresentation::IViewPresenter;
using KorvaneModules::ViewTutorials::ITutorialConditionRegistry;
using ::ScreenManagement::Screens;

CollectionEventSystem::CollectionEventSystem(const Ref<ILevelSessionEvents>& levelSessionEvents,
    const Ref<IInventory>& inventory, const Ref<ILevelProgressionGetter>& levelProgressionGetter,
    const Ref<IViewControllersProviderRegistry>& providerRegistry, const Ref<IViewPresenter>& viewPresenter,
    const Ref<ILevelConsequencesRegistry>& levelConsequencesRegistry, const Ref<VisualReminders>& visualReminders,
    const Ref<IViewControllerFactory>& viewControllerFactory,
    const Ref<IConfigurationRepositoryGetter>& configurationRepositoryGetter, const Ref<Screens>& screens,
    const Ref<IAnalytics>& analytics, const Ref<ITutorialConditionRegistry>& tutorialConditionRegistry,
    const Ref<Korvane::IUserSettings>& userSettings)
{
    // The getter itself is shared with the info below, which can thus ask for the configuration
    // again later.
    const auto moduleGetter = MakeRef<ConfigGetter<CollectionEventConfig>>(configurationRepositoryGetter);
    // A trimmed copy of its own, made once. The progression, the enabler and the reminder handler
    // share it, so the entry and step indexes mean the same to all three.
    Configuration = MakeRef<CollectionEventConfig>(moduleGetter->Get()->PlayablePart());
    // Gets the getter and not the trimmed copy, because IsUnlocked goes by the configuration of
    // the moment.
    const auto info = MakeRef<CollectionEventInfo>(moduleGetter, levelProgressionGetter);
    // Kept in a local of the concrete type, as is the info, because the members below only know
    // the interfaces.
    const auto progression = MakeRef<Client::Progression::CollectionEventProgression>(
        inventory, visualReminders, info, Configuration, analytics);
    Info = info;
    Progression = progression;
    // Must come after the progression and the info, which it is given. No one else owns it, so it
    // ends with this object.
    stateUpdater = std::make_unique<CollectionEventStateUpdater>(*levelSessionEvents, progression, info,
        CollectionEventEnabler(Configuration, levelProgressionGetter, info), *screens, *userSettings);

    // The registry may hold on to the lambda below for long. A weak reference keeps that lambda
    // from keeping the factory alive; it is locked each time a controller is made.
    const Engine::WeakRef<IViewControllerFactory> factory = viewControllerFactory;
    // The capture [=] copies the Ref behind the parameter viewPresenter, not the reference, so the
    // lambda can still run after the constructor has returned. Capturing by reference would leave
    // it dangling.
    Provide<CollectionEventOverviewViewController>(*providerRegistry,
        [=] { return MakeRef<CollectionEventOverviewViewController>(viewPresenter, factory.Lock()); });
    // Captures nothing, as this controller is made without any arguments.
    Provide<CollectionEventRewardViewController>(
        *providerRegistry, [] { return MakeRef<CollectionEventRewardViewController>(); });
    Provide<CollectionEventInfoViewController>(
        *providerRegistry, [=] { return MakeRef<CollectionEventInfoViewController>(viewPresenter); });

    // Takes the same info object that is offered as Info, so what levels show and what follows
    // from them go by one state.
    levelConsequencesRegistry->Register(MakeRef<CollectionEventLevelConsequence>(info));
    // Works with the trimmed configuration, in which the indexes of a reminder have to be looked
    // up.
    VisualReminderHandler = MakeRef<CollectionEventVisualReminderHandler>(viewControllerFactory, Configuration);
    tutorialConditionRegistry->AddCondition(MakeRef<CollectionEventTutorialCondition>(info));
}

// Defined here because the header only declares CollectionEventStateUpdater, and unique_ptr needs
// the complete type to delete it.
CollectionEventSystem::~CollectionEventSystem() = default;

void CollectionEventSystem::Describe(TypeDescription<CollectionEventSystem>& type)
{
    // The thirteen types and the thirteen names stand in the order of the constructor's
    // parameters. A new parameter has to be added at the same place in both lists.
    type.Is<ISystemComposer>()
        .Built<ILevelSessionEvents, IInventory, ILevelProgressionGetter, IViewControllersProviderRegistry,
            IViewPresenter, ILevelConsequencesRegistry, VisualReminders, IViewControllerFactory,
            IConfigurationRepositoryGetter, Screens, IAnalytics, ITutorialConditionRegistry, Korvane::IUserSettings>(
            "levelSessionEvents", "inventory", "levelProgressionGetter", "providerRegistry", "viewPresenter",
            "levelConsequencesRegistry", "visualReminders", "viewControllerFactory", "configurationRepositoryGetter",
            "screens", "analytics", "tutorialConditionRegistry", "userSettings")
        .Gives<&CollectionEventSystem::Configuration>("Configuration")
        .Gives<&CollectionEventSystem::Info>("Info")
        .Gives<&CollectionEventSystem::Progression>("Progression")
        .Gives<&CollectionEventSystem::VisualReminderHandler>("VisualReminderHandler");
}

} // namespace Client
