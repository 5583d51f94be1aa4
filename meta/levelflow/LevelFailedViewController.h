#pragma once

#include "meta/hud/IPreGameBoostersView.h"
#include "meta/levelflow/LevelFlowNames.h"
#include "presentation/screens/IViewControllerFactory.h"

namespace KorvaneModules::LevelAbstractions {
class ILevelProxy;
}

namespace Client::ViewControllers {

enum class LevelFailedViewResult { None = 0, Exit = 1, Retry = 2 };

class ILevelFailedView : public Quarlow::IPreGameBoostersView {
public:
    /// The last press counts.
    virtual LevelFailedViewResult Result() const = 0;
    /// Forgets earlier presses, and ends with the next.
    virtual Fibers::Routine WaitForRetryResponse() = 0;
};

/// Asks the player who lost a level whether to try again, and with which boosters. Those stay selected afterwards.
class LevelFailedViewController final : public KorvaneModules::ViewControllers::IViewController {
public:
    LevelFailedViewController(Ref<IViewPresenter> viewPresenter, Ref<IViewsInstanceFactory> viewsInstanceFactory,
        Ref<ILevelPreGameBoosters> preGameBoosters, Ref<Icons::IInventoryIcons> inventoryIcons,
        Ref<IInventory> inventory);

    /// Before it is shown: the level that was lost.
    void SetLevelProxy(Ref<KorvaneModules::LevelAbstractions::ILevelProxy> lost) { levelProxy = std::move(lost); }
    Fibers::Routine ShowUntilResolved() override;
    bool ShouldRetry() const { return shouldRetry; }

private:
    const Ref<IViewPresenter> viewPresenter;
    const Ref<IViewsInstanceFactory> viewsInstanceFactory;
    const Ref<ILevelPreGameBoosters> preGameBoosters;
    const Ref<Icons::IInventoryIcons> inventoryIcons;
    const Ref<IInventory> inventory;
    Ref<KorvaneModules::LevelAbstractions::ILevelProxy> levelProxy;
    bool shouldRetry = false;
};

} // namespace Client::ViewControllers
