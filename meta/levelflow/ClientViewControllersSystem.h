#pragma once

#include "composition/ISystemComposer.h"
#include "meta/levelflow/IInventoryIcons.h"
#include "meta/levelflow/ILevelViewTransitions.h"
#include "meta/levelflow/LevelFlowNames.h"

namespace KorvaneModules::ViewControllers {
class IViewControllerFactory;
class IViewControllersProviderRegistry;
} // namespace KorvaneModules::ViewControllers

namespace Client {
class ILevelConsequencesRegistry;
namespace FirstTimePlaying {
class IFirstTimePlayingProvider;
}
} // namespace Client

namespace Client::ViewControllers {

/// Lets the view-controller factory make the controllers of the views round a level: continue offer, completed,
/// failed, the covers, both refills, pause, settings and shop.
class ClientViewControllersSystem final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    /// `preGameBoosters` and the consequences stay with their own systems: they may hold the factory, which must not
    /// hold them in turn.
    ClientViewControllersSystem(const Ref<IInventory>& inventory, const Ref<IViewPresenter>& viewPresenter,
        const Ref<KorvaneModules::ViewControllers::IViewControllerFactory>& viewControllerFactory,
        const Ref<KorvaneModules::ViewControllers::IViewControllersProviderRegistry>& registry,
        const Ref<IBoosters>& boosters, const Ref<ILevelPreGameBoosters>& preGameBoosters,
        const Ref<IShopViewFlowFactory>& shopViewFlowFactory,
        const Ref<ILevelConsequencesRegistry>& levelConsequencesRegistry,
        const Ref<FirstTimePlaying::IFirstTimePlayingProvider>& firstTimePlaying);

    Ref<ILevelViewTransitions> levelViewTransitions;
    Ref<Icons::IInventoryIcons> inventoryIcons;

    static void Describe(TypeDescription<ClientViewControllersSystem>& type);
};

} // namespace Client::ViewControllers
