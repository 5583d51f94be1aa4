/*
 * Declares the view that offers to continue a failed level and the controller that runs it. The
 * controller keeps the reason from Initialize(), uses it in ShowUntilResolved() and leaves the
 * answer for GetResult().
 */
#pragma once

#include "meta/levelflow/ContinueViewController.h"
#include "meta/levelflow/LevelFlowNames.h"
#include "presentation/screens/CanvasView.h"

#include <vector>

namespace Client::ViewControllers {

class CoinOffer;

void Describe(TypeDescription<AskForContinueReason>& type);

class MainContinueView final : public KorvaneModules::CanvasViewPresentation::CanvasView {
public:
    /// The picture and the words for one reason.
    struct ContinueReasonPivot {
        AskForContinueReason reason = AskForContinueReason::OutOfTime;
        Handle<SceneObject> pivot;

        static void Describe(TypeDescription<ContinueReasonPivot>& type);
    };

    // Searched by reason, not by position, so the order of the entries is free.
    std::vector<ContinueReasonPivot> reasonPivots;
    Handle<CoinOffer> offer;
    Handle<Button> exitButton;
    Ref<SoundEffectAsset> failSound;

    void ShowReason(AskForContinueReason reason);

    static void Describe(TypeDescription<MainContinueView>& type);
};

class ContinueOffer final : public ContinueViewController {
public:
    ContinueOffer(
        Ref<IViewPresenter> viewPresenter, Ref<IViewsInstanceFactory> viewsInstanceFactory, Ref<IInventory> inventory);

    // Just stores the reason; the level services aren't used. Without this call the offer is shown
    // as for running out of time.
    void Initialize(AskForContinueReason askedFor, Ref<KorvaneModules::Quarlow::ILevelPlayServices>) override
    {
        reason = askedFor;
    }
    Fibers::Routine ShowUntilResolved() override;
    ContinueResult GetResult() const override { return result; }

private:
    const Ref<IViewPresenter> viewPresenter;
    const Ref<IViewsInstanceFactory> viewsInstanceFactory;
    const Ref<IInventory> inventory;
    AskForContinueReason reason = AskForContinueReason::OutOfTime;
    // Reset at the start of each run and filled in only after a payment, so it holds the default
    // while the view is open.
    ContinueResult result;
};

} // namespace Client::ViewControllers
