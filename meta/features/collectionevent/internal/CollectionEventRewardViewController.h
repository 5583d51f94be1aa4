#pragma once

#include "meta/features/collectionevent/CollectionEventConfig.h"
#include "presentation/screens/IViewControllerFactory.h"

namespace Client {

namespace MainFlow {
class MainView;
}
namespace Quarlow {
class InventoryShopWidget;
}

/// Lets the reward of one step fly from the panel to its place on the main view. It has no view of its own.
class CollectionEventRewardViewController final : public KorvaneModules::ViewControllers::IViewController {
public:
    /// The item's widget is raised when it has landed; it may be none.
    void Initialize(CollectionEventRewardConfig step, Handle<MainFlow::MainView> view,
        Handle<Quarlow::InventoryShopWidget> counter);
    Fibers::Routine ShowUntilResolved() override;

private:
    CollectionEventRewardConfig reward;
    Handle<MainFlow::MainView> mainView;
    Handle<Quarlow::InventoryShopWidget> widget;
};

} // namespace Client
