/*
 * Registers how to make the view controllers around a level, without making one yet. The
 * constructor loads the icons, builds one views factory for the providers to share, and gives the
 * registry a provider for each controller type. A provider runs later, when its controller is
 * asked for, and works from the references it has captured. Some of those are weak and are locked
 * only at that moment, so that registering does not keep their owners alive.
 */
#include "meta/levelflow/ClientViewControllersSystem.h"

#include "economy/inventory/IInventory.h"
#include "economy/shop/IShopViewFlowFactory.h"
#include "engine/resources/Resources.h"
#include "engine/types/TypeDescription.h"
#include "level/boosters/IBoosters.h"
#include "level/runner/LevelPreGameBoosters.h"
#include "meta/levelflow/InventoryIcons.h"
#include "meta/levelflow/MainLevelCompletedView.h"
#include "meta/levelflow/RefillLivesViewController.h"
#include "meta/levelflow/ShopViewController.h"
#include "meta/levelflow/internal/LevelPausedView.h"
#include "meta/levelflow/internal/LevelTransitionView.h"
#include "meta/levelflow/internal/LevelViewTransitions.h"
#include "meta/levelflow/internal/LivesView.h"
#include "meta/levelflow/internal/MainContinueView.h"
#include "meta/levelflow/internal/MainLevelFailedView.h"
#include "meta/levelflow/internal/RefillBoostersView.h"
#include "meta/levelflow/internal/SettingsView.h"
#include "meta/mainflow/LevelConsequences.h"
#include "presentation/screens/CompositeViewsInstanceFactory.h"
#include "presentation/screens/ViewControllerProvider.h"

namespace Client::ViewControllers {

using KorvaneModules::ViewControllers::IViewControllersProviderRegistry;
using KorvaneModules::ViewControllers::Provide;

namespace {

// Links each view type to the path of its resource. The paths can't be derived from the type
// names: LevelTransitionView lies under `MainLevelTransitionView` and LevelPausedView under
// `PausedView`.
Ref<IViewsInstanceFactory> CreateViewsInstanceFactory()
{
    const auto views = MakeRef<CompositeViewsInstanceFactory>();
    views->RegisterResourcesView<MainContinueView>("Views/Levels/MainContinueView");
    views->RegisterResourcesView<MainLevelCompletedView>("Views/Levels/MainLevelCompletedView");
    views->RegisterResourcesView<MainLevelFailedView>("Views/Levels/MainLevelFailedView");
    views->RegisterResourcesView<LevelTransitionView>("Views/Levels/MainLevelTransitionView");
    views->RegisterResourcesView<RefillBoostersView>("Views/Levels/RefillBoostersView");
    views->RegisterResourcesView<LevelPausedView>("Views/Levels/PausedView");
    views->RegisterResourcesView<LivesView>("Views/Lives/LivesView");
    views->RegisterResourcesView<SettingsView>("Views/Settings/SettingsView");
    return views;
}

} // namespace

// `levelViewTransitions` gets the factory by strong reference, unlike the providers below; it
// belongs to this system and is not captured by them.
ClientViewControllersSystem::ClientViewControllersSystem(const Ref<IInventory>& inventory,
    const Ref<IViewPresenter>& viewPresenter, const Ref<IViewControllerFactory>& viewControllerFactory,
    const Ref<IViewControllersProviderRegistry>& registry, const Ref<IBoosters>& boosters,
    const Ref<ILevelPreGameBoosters>& preGameBoosters, const Ref<IShopViewFlowFactory>& shopViewFlowFactory,
    const Ref<ILevelConsequencesRegistry>& levelConsequencesRegistry)
    : levelViewTransitions(MakeRef<LevelViewTransitions>(viewControllerFactory))
    , inventoryIcons(Engine::Resources::Load<Icons::InventoryIcons>(Icons::InventoryIcons::PATH))
{
    // A local copy, because naming the member inside a `[=]` lambda would capture `this` and tie
    // the provider to the life of this system.
    const Ref<Icons::IInventoryIcons> icons = inventoryIcons;
    const Ref<IViewsInstanceFactory> views = CreateViewsInstanceFactory();
    // These three are captured weakly. A strong reference in a provider could close a circle: the
    // registry holds the provider, the provider holds the factory or an object that holds the
    // factory, and none of them would be freed.
    const Engine::WeakRef<ILevelPreGameBoosters> selection = preGameBoosters;
    const Engine::WeakRef<IViewControllerFactory> factory = viewControllerFactory;
    const Engine::WeakRef<ILevelConsequencesRegistry> consequences = levelConsequencesRegistry;

    // `[=]` copies the `Ref` behind each reference parameter, so the inventory and the presenter
    // stay alive with the provider. The consequences are dereferenced straight after locking, so
    // their registry must still exist whenever this controller is made.
    Provide<ContinueViewController>(*registry, [=] {
        return MakeRef<ContinueViewController>(inventory, viewPresenter, factory.Lock(), views, *consequences.Lock());
    });
    Provide<LevelCompletedViewController>(
        *registry, [=] { return MakeRef<LevelCompletedViewController>(viewPresenter, views); });
    // The selection is passed on as locked, not dereferenced here, so it arrives empty if its
    // owner has gone.
    Provide<LevelFailedViewController>(*registry,
        [=] { return MakeRef<LevelFailedViewController>(viewPresenter, views, selection.Lock(), icons, inventory); });
    Provide<LevelTransitionViewController>(
        *registry, [=] { return MakeRef<LevelTransitionViewController>(viewPresenter, views); });
    Provide<SettingsViewController>(*registry, [=] { return MakeRef<SettingsViewController>(viewPresenter, views); });
    // Gets the factory itself, locked for this one controller; from then on it is up to the
    // controller how long it is held.
    Provide<RefillBoosterViewController>(*registry, [=] {
        return MakeRef<RefillBoosterViewController>(viewPresenter, inventory, icons, boosters, views, factory.Lock());
    });
    // Takes the shop's flow factory besides the views, and both are held strongly by the provider.
    Provide<RefillLivesViewController>(*registry,
        [=] { return MakeRef<RefillLivesViewController>(shopViewFlowFactory, views, viewPresenter, inventory); });
    // Has the same need as the continue offer: the consequences must be alive when it is made.
    Provide<LevelPausedViewController>(
        *registry, [=] { return MakeRef<LevelPausedViewController>(viewPresenter, views, *consequences.Lock()); });
    // The only one without the shared views or the presenter: it works from the shop's flow
    // factory alone.
    Provide<ShopViewController>(*registry, [=] { return MakeRef<ShopViewController>(shopViewFlowFactory); });
}

void ClientViewControllersSystem::Describe(TypeDescription<ClientViewControllersSystem>& type)
{
    // Names and types are matched by position, so they have to be reordered together: the third
    // name, `viewControllerFactory`, belongs to the third type. The two `Gives` entries are what
    // this system offers to others.
    type.Is<ISystemComposer>()
        .Built<IInventory, IViewPresenter, IViewControllerFactory, IViewControllersProviderRegistry, IBoosters,
            ILevelPreGameBoosters, IShopViewFlowFactory, ILevelConsequencesRegistry>("inventory", "viewPresenter",
            "viewControllerFactory", "registry", "boosters", "preGameBoosters", "shopViewFlowFactory",
            "levelConsequencesRegistry")
        .Gives<&ClientViewControllersSystem::levelViewTransitions>("levelViewTransitions")
        .Gives<&ClientViewControllersSystem::inventoryIcons>("inventoryIcons");
}

} // namespace Client::ViewControllers
