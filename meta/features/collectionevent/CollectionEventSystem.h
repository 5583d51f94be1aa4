#pragma once

#include "composition/ISystemComposer.h"
#include "meta/features/FeatureNames.h"

#include <memory>

namespace Client {

namespace Progression {
class ICollectionEventProgression;
}

class CollectionEventStateUpdater;
class ICollectionEventInfo;
class ICollectionEventVisualReminderHandler;
struct CollectionEventConfig;

/// The collection event: for some days special items drop into every normal level, and those of won levels climb a
/// ladder of rewards. Then the next entry of the configuration takes over.
class CollectionEventSystem final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    CollectionEventSystem(const Ref<KorvaneModules::LevelAbstractions::ILevelSessionEvents>& levelSessionEvents,
        const Ref<KorvaneModules::InventoryItems::IInventory>& inventory,
        const Ref<KorvaneModules::Quarlow::ILevelProgressionGetter>& levelProgressionGetter,
        const Ref<KorvaneModules::ViewControllers::IViewControllersProviderRegistry>& providerRegistry,
        const Ref<KorvaneModules::ViewPresentation::IViewPresenter>& viewPresenter,
        const Ref<ILevelConsequencesRegistry>& levelConsequencesRegistry, const Ref<VisualReminders>& visualReminders,
        const Ref<KorvaneModules::ViewControllers::IViewControllerFactory>& viewControllerFactory,
        const Ref<KorvaneModules::Configuration::IConfigurationRepositoryGetter>& configurationRepositoryGetter,
        const Ref<::ScreenManagement::Screens>& screens,
        const Ref<KorvaneModules::Analytics::Interfaces::IAnalytics>& analytics,
        const Ref<KorvaneModules::ViewTutorials::ITutorialConditionRegistry>& tutorialConditionRegistry,
        const Ref<Korvane::IUserSettings>& userSettings);
    ~CollectionEventSystem() override;

    /// Read once: a download counts from the next run on.
    Ref<CollectionEventConfig> Configuration;
    Ref<ICollectionEventInfo> Info;
    Ref<Client::Progression::ICollectionEventProgression> Progression;
    Ref<ICollectionEventVisualReminderHandler> VisualReminderHandler;

    static void Describe(TypeDescription<CollectionEventSystem>& type);

private:
    std::unique_ptr<CollectionEventStateUpdater> stateUpdater;
};

} // namespace Client
