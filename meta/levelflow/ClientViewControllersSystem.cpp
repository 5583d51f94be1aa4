#include "meta/levelflow/ClientViewControllersSystem.h"

#include "economy/inventory/IInventory.h"
#include "economy/shop/IShopViewFlowFactory.h"
#include "engine/resources/Resources.h"
#include "engine/types/TypeDescription.h"
#include "level/boosters/IBoosters.h"
#include "level/runner/LevelPreGameBoosters.h"
#include "meta/levelflow/InventoryIcons.h"
#include "meta/levelflow/ShopViewController.h"
#include "meta/levelflow/internal/BoosterOffer.h"
#include "meta/levelflow/internal/ContinueOffer.h"
#include "meta/levelflow/internal/LevelCelebration.h"
#include "meta/levelflow/internal/LevelTransitionView.h"
#include "meta/levelflow/internal/LevelViewTransitions.h"
#include "meta/levelflow/internal/LivesOffer.h"
#include "meta/levelflow/internal/PauseMenu.h"
#include "meta/levelflow/internal/RetryOffer.h"
#include "presentation/screens/CompositeViewsInstanceFactory.h"
#include "presentation/screens/ViewControllerProvider.h"

namespace Client::ViewControllers {

using KorvaneModules::ViewControllers::IViewControllerFactory;
using KorvaneModules::ViewControllers::IViewControllersProviderRegistry;
using KorvaneModules::ViewControllers::Provide;

namespace {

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
    return views;
}

} // namespace

ClientViewControllersSystem::ClientViewControllersSystem(const Ref<IInventory>& inventory,
    const Ref<IViewPresenter>& viewPresenter, const Ref<IViewControllerFactory>& viewControllerFactory,
    const Ref<IViewControllersProviderRegistry>& registry, const Ref<IBoosters>& boosters,
    const Ref<ILevelPreGameBoosters>& preGameBoosters, const Ref<IShopViewFlowFactory>& shopViewFlowFactory)
    : levelViewTransitions(MakeRef<LevelViewTransitions>(viewControllerFactory))
    , inventoryIcons(Engine::Resources::Load<Icons::InventoryIcons>(Icons::InventoryIcons::PATH))
{
    const Ref<Icons::IInventoryIcons> icons = inventoryIcons;
    const Ref<IViewsInstanceFactory> views = CreateViewsInstanceFactory();
    const Engine::WeakRef<ILevelPreGameBoosters> selection = preGameBoosters;

    Provide<ContinueViewController>(*registry, [=] { return MakeRef<ContinueOffer>(viewPresenter, views, inventory); });
    Provide<LevelCompletedViewController>(*registry, [=] { return MakeRef<LevelCelebration>(viewPresenter, views); });
    Provide<LevelFailedViewController>(
        *registry, [=] { return MakeRef<RetryOffer>(viewPresenter, views, selection.Lock(), icons, inventory); });
    Provide<LevelTransitionViewController>(
        *registry, [=] { return MakeRef<LevelTransitionViewController>(viewPresenter, views); });
    Provide<RefillBoosterViewController>(
        *registry, [=] { return MakeRef<BoosterOffer>(viewPresenter, views, inventory, icons, boosters); });
    Provide<RefillLivesViewController>(*registry, [=] { return MakeRef<LivesOffer>(viewPresenter, views, inventory); });
    Provide<LevelPausedViewController>(*registry, [=] { return MakeRef<PauseMenu>(viewPresenter, views); });
    Provide<ShopViewController>(*registry, [=] { return MakeRef<ShopViewController>(shopViewFlowFactory); });
}

void ClientViewControllersSystem::Describe(TypeDescription<ClientViewControllersSystem>& type)
{
    type.Is<ISystemComposer>()
        .Built<IInventory, IViewPresenter, IViewControllerFactory, IViewControllersProviderRegistry, IBoosters,
            ILevelPreGameBoosters, IShopViewFlowFactory>("inventory", "viewPresenter", "viewControllerFactory",
            "registry", "boosters", "preGameBoosters", "shopViewFlowFactory")
        .Gives<&ClientViewControllersSystem::levelViewTransitions>("levelViewTransitions")
        .Gives<&ClientViewControllersSystem::inventoryIcons>("inventoryIcons");
}

} // namespace Client::ViewControllers
