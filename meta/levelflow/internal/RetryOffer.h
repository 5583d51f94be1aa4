/*
 * The offer to retry a lost level, and the view it puts up for that. The offer lasts longer than
 * the view: it is given the level first, runs `ShowUntilResolved`, which makes a view for that one
 * run, and then answers `ShouldRetry`.
 */
#pragma once

#include "meta/levelflow/IInventoryIcons.h"
#include "meta/levelflow/LevelFailedViewController.h"
#include "meta/levelflow/LevelFlowNames.h"
#include "presentation/screens/CanvasView.h"

#include <vector>

namespace Client {
class PreGameBoosterButton;
class PreGameBoosterToggle;
} // namespace Client

namespace Client::ViewControllers {

class MainLevelFailedView final : public KorvaneModules::CanvasViewPresentation::CanvasView {
public:
    /// At least one for each booster that a level can begin with.
    std::vector<Handle<PreGameBoosterToggle>> preGameBoosterButtons;
    // The offer subscribes to this button and to `exitButton` directly, so both have to be set in
    // the template.
    Handle<Button> retryButton;
    Handle<Button> exitButton;

    static void Describe(TypeDescription<MainLevelFailedView>& type);
};

class RetryOffer final : public LevelFailedViewController {
public:
    RetryOffer(Ref<IViewPresenter> viewPresenter, Ref<IViewsInstanceFactory> viewsInstanceFactory,
        Ref<ILevelPreGameBoosters> preGameBoosters, Ref<Icons::IInventoryIcons> inventoryIcons,
        Ref<IInventory> inventory);

    // Has to come before `ShowUntilResolved`, since the level decides which boosters are offered.
    void SetLevelProxy(Ref<KorvaneModules::LevelAbstractions::ILevelProxy> lost) override
    {
        levelProxy = std::move(lost);
    }
    Fibers::Routine ShowUntilResolved() override;
    // False until the player's answer is settled, so it is to be read after the routine has ended.
    bool ShouldRetry() const override { return shouldRetry; }

private:
    /// Gives each booster one of the buttons and hides the rest. Throws when there are too few.
    std::vector<Handle<PreGameBoosterButton>> BindBoosters(const std::vector<Handle<PreGameBoosterToggle>>& buttons);

    const Ref<IViewPresenter> viewPresenter;
    const Ref<IViewsInstanceFactory> viewsInstanceFactory;
    const Ref<ILevelPreGameBoosters> preGameBoosters;
    const Ref<Icons::IInventoryIcons> inventoryIcons;
    const Ref<IInventory> inventory;
    // Unlike the services above, this may change from one showing to the next. It is empty until
    // the first `SetLevelProxy`.
    Ref<KorvaneModules::LevelAbstractions::ILevelProxy> levelProxy;
    bool shouldRetry = false;
};

} // namespace Client::ViewControllers
