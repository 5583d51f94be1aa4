/*
 * Declares the system that builds the completionist feature and offers it to the rest of the game.
 * The constructor takes the services it needs, and Describe tells the composition which they are
 * and what comes out.
 */
#pragma once

#include "composition/ISystemComposer.h"
#include "meta/features/FeatureNames.h"
#include "meta/features/completionist/ICompletionist.h"

namespace Client {

class CompletionistSystem final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    CompletionistSystem(
        const Ref<KorvaneModules::Configuration::IConfigurationRepositoryGetter>& configurationRepositoryGetter,
        const Ref<KorvaneModules::ViewControllers::IViewControllersProviderRegistry>& registry,
        const Ref<KorvaneModules::ViewPresentation::IViewPresenter>& viewPresenter,
        const Ref<KorvaneModules::ViewControllers::IViewControllerFactory>& viewControllerFactory,
        const Ref<KorvaneModules::LevelAbstractions::ILevelSessionEvents>& levelSessionEvents,
        const Ref<KorvaneModules::Quarlow::ILevelProgressionGetter>& levelProgressionGetter,
        const Ref<IVisualReminders>& visualReminders, const Ref<KorvaneModules::InventoryItems::IInventory>& inventory,
        const Ref<Korvane::IUserSettings>& userSettings,
        const Ref<KorvaneModules::LevelAssetFramework::ILevelAssetDatabaseGetter>& levelAssetDatabaseGetter,
        const Ref<Quarlow::INextLevelProxyGetter>& nextLevelProxyGetter);

    // Set once by the constructor and handed out through Describe. It is typed as the interface,
    // so users of it don't depend on the class that stores the progress.
    Ref<ICompletionist> completionist;

    static void Describe(TypeDescription<CompletionistSystem>& type);
};

} // namespace Client
