/*
 * Runs the dialog that sells a second chance in a lost level for coins. ShowUntilResolved shows
 * the view and then loops: the button handlers only change the offer and viewResult, while the
 * loop itself pays or waits until viewResult leaves Undefined. Initialize has to come first, since
 * the exit button passes levelPlayServices on to the consequences. The outcome is kept in
 * continueResult for GetResult.
 */
#include "meta/levelflow/ContinueViewController.h"

#include "engine/types/TypeDescription.h"
#include "meta/levelflow/ShopViewController.h"
#include "meta/levelflow/internal/CoinOffer.h"
#include "meta/mainflow/LevelConsequences.h"
#include "presentation/screens/OwnedView.h"

#include <utility>

namespace Client::ViewControllers {

void Describe(TypeDescription<AskForContinueReason>& type)
{
    type.Value(AskForContinueReason::OutOfTime, "OutOfTime")
        .Value(AskForContinueReason::KilledByObject, "KilledByObject")
        .Value(AskForContinueReason::KilledShortOfTime, "KilledShortOfTime");
}

ContinueViewController::ContinueViewController(Ref<IInventory> inventory, Ref<IViewPresenter> viewPresenter,
    Ref<IViewControllerFactory> viewControllerFactory, Ref<IViewsInstanceFactory> viewsInstanceFactory,
    const ILevelConsequencesRegistry& levelConsequencesRegistry)
    : inventory(std::move(inventory))
    , viewPresenter(std::move(viewPresenter))
    , viewControllerFactory(std::move(viewControllerFactory))
    , viewsInstanceFactory(std::move(viewsInstanceFactory))
    , levelConsequences(levelConsequencesRegistry.GetAllLevelConsequences())
{
}

void ContinueViewController::Initialize(
    AskForContinueReason reason, Ref<KorvaneModules::Quarlow::ILevelPlayServices> services)
{
    reasonToAskForContinue = reason;
    levelPlayServices = std::move(services);
}

Fibers::Routine ContinueViewController::ShowUntilResolved()
{
    // The exit path below never writes continueResult, so a payment from an earlier showing would
    // otherwise be reported again.
    SetExitResult();
    OwnedView<IContinueView> view(viewPresenter, *viewsInstanceFactory);
    view->InitializeView(COIN_COST, reasonToAskForContinue);
    co_yield view.Show();

    const auto visitShop = [this] { return ShopViewController::Visit(viewControllerFactory, "", 0, COIN_COST); };
    CoinOffer offer(inventory, {.price = COIN_COST, .visitShop = visitShop});
    // Both handlers refer to offer and view. Those locals are declared earlier and so outlive the
    // subscriptions; keep that order.
    const Subscription accept = view->ContinueClicked().Subscribe([&offer] { offer.Accept(); });
    const Subscription decline = view->ExitClicked().Subscribe([this, &offer, &view] {
        offer.Withdraw(); // Also where the press only shows what would be lost: that wants a new decision.
        OnExitClicked(*view);
    });
    // The member keeps its value between showings, and a leftover Exit would skip the loop.
    viewResult = ContinueViewResult::Undefined;
    while (viewResult == ContinueViewResult::Undefined) {
        if (offer.TryPay("continue"))
            viewResult = ContinueViewResult::Continue;
        else
            co_yield offer.WaitOrVisitShop();
    }
    if (viewResult == ContinueViewResult::Exit) {
        co_yield view.Hide(); // Gone at once, it would let the level flash up before the next view.
        co_return;
    }
    // OutOfTime and KilledShortOfTime bring 60 seconds, KilledByObject brings 0.
    continueResult = {true, reasonToAskForContinue == AskForContinueReason::KilledByObject ? 0 : AddedSeconds};
}

void ContinueViewController::OnExitClicked(IContinueView& view)
{
    if (!TryShowNextConsequence(view))
        viewResult = ContinueViewResult::Exit;
}

bool ContinueViewController::TryShowNextConsequence(IContinueView& view)
{
    // The flag is set by the first press even if nothing proves relevant, and it is never reset.
    // With two relevant consequences, one press shows both and the second press exits; with none,
    // the first press exits.
    if (std::exchange(hasShownConsequences, true))
        return false;
    bool isAnyShown = false;
    for (const Ref<ILevelConsequence>& consequence : levelConsequences) {
        if (consequence->IsRelevant(*levelPlayServices)) {
            view.SetConsequence(consequence->GetVisualToShow());
            isAnyShown = true;
        }
    }
    return isAnyShown;
}

} // namespace Client::ViewControllers
