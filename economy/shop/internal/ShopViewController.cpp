/*
 * Runs the shop's main view: fills it with the entries that are for sale, rebuilds it on request
 * and passes on what the player wants to buy. Run holds the view and its subscriptions and loops
 * until the view is dismissed or gone. The handlers work on the same members between its frames,
 * above all on shownEntries, the list that the view was last given.
 */
#include "economy/shop/internal/ShopViewController.h"

#include <algorithm>

namespace KorvaneModules::Shop {

ShopViewController::ShopViewController(ShopViewServices services, bool isShowingMore)
    : services(std::move(services))
    , isShowingMore(isShowingMore)
{
}

Fibers::Routine ShopViewController::Run()
{
    const Subscription refresh = services.refresher->RefreshRequested().Subscribe([this] { Refresh(); });
    view = services.assets->CreateShopView();
    const auto owned = MakeRef<PresentedView>(services.presentation, view);
    presented = owned;
    // Fills the view before it is shown, so that it doesn't come in empty.
    Refresh();
    co_yield owned->Show();
    if (!view)
        co_return;

    // Clears what an earlier run or Close has left, or the loop below would end at once.
    dismissed = false;
    const Subscription buy =
        view->BuyPressed().Subscribe([this](const Ref<Purchasing::Purchase>& purchase) { OnBuyPressed(purchase); });
    const Subscription dismiss = view->Dismissed().Subscribe([this] { dismissed = true; });
    const Subscription more = view->MoreButtonClicked().Subscribe([this] { ToggleMore(); });
    while (!dismissed && view) {
        // Nothing else moves the list's entrance on from frame to frame, so it stops when this
        // loop does.
        fiber.Step();
        co_yield Fibers::NextFrame;
    }
    co_yield owned->Close(true);
}

Fibers::Routine ShopViewController::Close()
{
    // Gives none before Run has made the view and after it has let go of it. Otherwise the
    // reference keeps the PresentedView alive until it has closed, even if Run ends meanwhile.
    if (const Ref<PresentedView> owned = presented.Lock())
        co_yield owned->Close(false);
    dismissed = true;
}

void ShopViewController::Refresh()
{
    if (!view)
        return;
    const Ref<ShopConfig> config = services.config->Get();
    std::vector<ShopEntry> forSale;
    std::vector<ShopEntry> highlighted;
    for (const ShopEntry& entry : config->Entries) {
        if (!entry.GetPurchase() || !services.availability->IsForSale(entry))
            continue;
        forSale.push_back(entry);
        if (std::ranges::count(config->HighlightedEntries, entry.Id()) > 0)
            highlighted.push_back(entry);
    }
    // Two highlighted entries out of six for sale make a short list. With none highlighted, or all
    // six, there is nothing to switch between, and everything is shown whatever isShowingMore
    // says.
    const bool hasShortList = !highlighted.empty() && highlighted.size() < forSale.size();
    const bool showsAll = isShowingMore || !hasShortList;
    shownEntries = showsAll ? forSale : highlighted;
    for (const ShopEntry& entry : shownEntries)
        services.tracker->ShopEntryShown(entry);
    view->SetHasShortList(hasShortList);
    view->Refresh(*services.products, *services.itemFactories, shownEntries, showsAll);
}

void ShopViewController::ToggleMore()
{
    // A press is ignored while the last entrance is still running.
    if (!fiber.IsTerminated())
        return;
    isShowingMore = !isShowingMore;
    fiber.Start(view->AnimateElementsIn());
    fiber.Step();
    Refresh();
}

void ShopViewController::OnBuyPressed(const Ref<Purchasing::Purchase>& purchase)
{
    if (dismissed)
        return;
    // What was bought out stays in the list until that is built again, but it mustn't get round its limit.
    const bool isSoldOut = std::ranges::any_of(shownEntries, [&](const ShopEntry& entry) {
        // Asks about availability again at the press, as it may have changed since the list was
        // built.
        return entry.GetPurchase() == purchase && !services.availability->IsForSale(entry);
    });
    if (isSoldOut)
        Refresh();
    else
        buyPressed.Raise(purchase);
}

} // namespace KorvaneModules::Shop
