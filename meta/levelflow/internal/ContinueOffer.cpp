/*
 * Asks a player who has failed a level whether to go on for coins, and records the answer. The
 * routine shows the view with the picture for the stored reason, then checks two click flags once
 * a frame until a payment succeeds or the player declines. The reason has to be set before the
 * routine runs, and the result is meant to be read after it has ended.
 */
#include "meta/levelflow/internal/ContinueOffer.h"

#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Button.h"
#include "meta/levelflow/internal/CoinOffer.h"
#include "presentation/audio/GameAudio.h"
#include "presentation/screens/OwnedView.h"

#include <utility>

namespace Client::ViewControllers {

namespace {

constexpr int SecondsAfterTimeOut = 60;

} // namespace

void Describe(TypeDescription<AskForContinueReason>& type)
{
    type.Value(AskForContinueReason::OutOfTime, "OutOfTime")
        .Value(AskForContinueReason::KilledByObject, "KilledByObject");
}

void MainContinueView::ShowReason(AskForContinueReason reason)
{
    // Also switches off the pivots of the other reasons, so what was active before doesn't matter.
    // A reason without an entry leaves them all off.
    for (const ContinueReasonPivot& entry : reasonPivots)
        entry.pivot->SetActive(entry.reason == reason);
    Quarlow::GameAudio::PlaySound(failSound);
}

void MainContinueView::ContinueReasonPivot::Describe(TypeDescription<ContinueReasonPivot>& type)
{
    type.Stored<&ContinueReasonPivot::reason>("reason").Stored<&ContinueReasonPivot::pivot>("pivot");
}

void MainContinueView::Describe(TypeDescription<MainContinueView>& type)
{
    type.Is<CanvasView>()
        .Stored<&MainContinueView::reasonPivots>("reasonPivots")
        .Stored<&MainContinueView::offer>("offer")
        .Stored<&MainContinueView::exitButton>("exitButton")
        .Stored<&MainContinueView::failSound>("failSound");
}

ContinueOffer::ContinueOffer(
    Ref<IViewPresenter> viewPresenter, Ref<IViewsInstanceFactory> viewsInstanceFactory, Ref<IInventory> inventory)
    : viewPresenter(std::move(viewPresenter))
    , viewsInstanceFactory(std::move(viewsInstanceFactory))
    , inventory(std::move(inventory))
{
}

Fibers::Routine ContinueOffer::ShowUntilResolved()
{
    // Clears the answer of an earlier run. Declining writes nothing more, so this default is also
    // the result for a refusal.
    result = {};
    OwnedView<MainContinueView> view(viewPresenter, *viewsInstanceFactory);
    view->ShowReason(reason);
    view->offer->Initialize(inventory, COIN_COST);
    co_yield view.Show();

    bool isAccepted = false;
    bool isDeclined = false;
    // The flags are locals captured by reference. They are declared before the subscriptions and
    // so outlive them. Clicks count from here on, after Show() has finished.
    const Subscription accept = view->offer->button->Clicked().Subscribe([&] { isAccepted = true; });
    const Subscription decline = view->exitButton->Clicked().Subscribe([&] { isDeclined = true; });
    while (!isDeclined) {
        // The press is used up whether or not the payment succeeds, so a failed one leaves the
        // view open and needs a new press. If both buttons were pressed in one frame, the loop
        // condition sees the refusal first and nothing is paid.
        if (std::exchange(isAccepted, false) && TryPayCoins(*inventory, COIN_COST, "continue")) {
            // Out of time gives {true, 60}; killed by an object gives {true, 0}, as time wasn't
            // what ran out.
            result = {true, reason == AskForContinueReason::OutOfTime ? SecondsAfterTimeOut : 0};
            co_return;
        }
        co_yield Fibers::NextFrame;
    }
    co_yield view.Hide(); // Gone at once, it would let the level flash up before the next view.
}

} // namespace Client::ViewControllers
