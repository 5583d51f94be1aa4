#pragma once

#include "meta/levelflow/LevelFlowNames.h"
#include "meta/levelflow/RefillLivesViewController.h"
#include "presentation/screens/CanvasView.h"

#include <vector>

namespace Client::ViewControllers {

class CoinOffer;

class LivesView final : public KorvaneModules::CanvasViewPresentation::CanvasView {
public:
    // One of these three is shown.
    Handle<SceneObject> refillPivot;
    Handle<SceneObject> unlimitedPivot;
    Handle<SceneObject> hasAmountPivot;
    /// Beside the offer: the first when the player can pay, else the second.
    Handle<SceneObject> refillNote;
    Handle<SceneObject> shortfallNote;
    /// Below either, while a life is on its way.
    Handle<TextLabel> nextLifeLabel;
    Handle<TextLabel> amountLabel;
    Handle<TextLabel> unlimitedTimeLabel;
    Handle<CoinOffer> offer;
    std::vector<Handle<Button>> exitButtons;

    void UpdateVisualState(const IInventory& inventory);

    static void Describe(TypeDescription<LivesView>& type);

private:
    int waitShown = -1; // seconds until the next life
};

class LivesOffer final : public RefillLivesViewController {
public:
    LivesOffer(
        Ref<IViewPresenter> viewPresenter, Ref<IViewsInstanceFactory> viewsInstanceFactory, Ref<IInventory> inventory);

    void SetPurchaseSource(std::string source) override { refillSource = std::move(source); }
    Fibers::Routine ShowUntilResolved() override;
    bool ResultedInHasLives() const override { return resultedInHasLives; }

private:
    const Ref<IViewPresenter> viewPresenter;
    const Ref<IViewsInstanceFactory> viewsInstanceFactory;
    const Ref<IInventory> inventory;
    std::string refillSource;
    bool resultedInHasLives = false;
};

} // namespace Client::ViewControllers
