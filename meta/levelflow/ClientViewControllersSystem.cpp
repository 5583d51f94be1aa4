#include "meta/levelflow/ClientViewControllersSystem.h"

#include "economy/inventory/IInventory.h"
#include "engine/resources/Resources.h"
#include "engine/types/TypeDescription.h"
#include "level/boosters/IBoosters.h"
#include "level/runner/LevelPreGameBoosters.h"
#include "meta/levelflow/InventoryIcons.h"
#include "meta/levelflow/internal/BoosterOffer.h"
#include "meta/levelflow/internal/ContinueOffer.h"
#include "meta/levelflow/internal/LevelCelebration.h"
#include "meta/levelflow/internal/LevelViewTransitions.h"
#include "meta/levelflow/internal/LivesOffer.h"
#include "meta/levelflow/internal/PauseMenu.h"
#include "meta/levelflow/internal/RetryOffer.h"

#include <functional>

namespace Client::ViewControllers {

using KorvaneModules::ViewControllers::IViewController;
using KorvaneModules::ViewControllers::IViewControllersProvider;
using KorvaneModules::ViewControllers::IViewControllersProviderRegistry;

namespace {

/// Serves one type of controller.
class ViewControllerProvider final : public IViewControllersProvider {
public:
    ViewControllerProvider(Engine::TypeId served, std::function<Ref<IViewController>()> create)
        : served(served)
        , create(std::move(create))
    {
    }

    bool HasViewController(Engine::TypeId type) const override { return type == served; }
    Ref<IViewController> CreateViewController(Engine::TypeId) override { return create(); }

private:
    const Engine::TypeId served;
    const std::function<Ref<IViewController>()> create;
};

template <class T> void Provide(IViewControllersProviderRegistry& registry, std::function<Ref<T>()> create)
{
    registry.RegisterProvider(MakeRef<ViewControllerProvider>(typeid(T), std::move(create)));
}

} // namespace

ClientViewControllersSystem::ClientViewControllersSystem(const Ref<IInventory>& inventory,
    const Ref<IViewPresenter>& viewPresenter, const Ref<IViewControllersProviderRegistry>& registry,
    const Ref<IBoosters>& boosters, const Ref<ILevelPreGameBoosters>& preGameBoosters)
    : levelViewTransitions(MakeRef<LevelViewTransitions>(viewPresenter))
    , inventoryIcons(Engine::Resources::Load<Icons::InventoryIcons>(Icons::InventoryIcons::PATH))
{
    const Ref<Icons::IInventoryIcons> icons = inventoryIcons;
    const Engine::WeakRef<ILevelPreGameBoosters> selection = preGameBoosters;

    Provide<ContinueViewController>(*registry, [=] { return MakeRef<ContinueOffer>(viewPresenter, inventory); });
    Provide<LevelCompletedViewController>(*registry, [=] { return MakeRef<LevelCelebration>(viewPresenter); });
    Provide<LevelFailedViewController>(
        *registry, [=] { return MakeRef<RetryOffer>(viewPresenter, selection.Lock(), icons, inventory); });
    Provide<RefillBoosterViewController>(
        *registry, [=] { return MakeRef<BoosterOffer>(viewPresenter, inventory, icons, boosters); });
    Provide<RefillLivesViewController>(*registry, [=] { return MakeRef<LivesOffer>(viewPresenter, inventory); });
    Provide<LevelPausedViewController>(*registry, [=] { return MakeRef<PauseMenu>(viewPresenter); });
}

void ClientViewControllersSystem::Describe(TypeDescription<ClientViewControllersSystem>& type)
{
    type.Is<ISystemComposer>()
        .Built<IInventory, IViewPresenter, IViewControllersProviderRegistry, IBoosters, ILevelPreGameBoosters>(
            "inventory", "viewPresenter", "registry", "boosters", "preGameBoosters")
        .Gives<&ClientViewControllersSystem::levelViewTransitions>("levelViewTransitions")
        .Gives<&ClientViewControllersSystem::inventoryIcons>("inventoryIcons");
}

} // namespace Client::ViewControllers
