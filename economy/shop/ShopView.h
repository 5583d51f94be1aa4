#pragma once

#include "economy/shop/VisualShopItemDatabase.h"
#include "engine/ui/ScrollArea.h"
#include "presentation/screens/CanvasView.h"

namespace Client::Shop {

/// The list of offers.
class ShopView final : public KorvaneModules::CanvasViewPresentation::CanvasView, public IShopView {
public:
    ViewButton dismissButton;
    ViewButton moreButton;
    Handle<SceneObject> itemContent;
    Ref<VisualShopItemDatabase> shopItemDatabase;
    /// The one child of `itemContent` that stays, behind all items.
    Handle<SceneObject> moreButtonPivot;
    // Seen only in the short list, and only in the long one.
    Handle<SceneObject> showMorePivot;
    Handle<SceneObject> showLessPivot;
    Handle<SceneObject> background;
    Handle<Engine::ScrollArea> scrollRect;
    /// Seconds from the entrance of one item to that of the next.
    float delayPerItem = 0.2f;

    const std::vector<Handle<VisualShopItem>>& Items() const { return items; }

    Event<>& Dismissed() override { return dismissButton.Clicked(); }
    Event<const Ref<Purchase>&>& BuyPressed() override { return buyPressed; }
    Event<>& MoreButtonClicked() override { return moreButton.Clicked(); }
    void Refresh(const KorvaneModules::InAppPurchase::IProducts& products,
        const IShopItemFactoryIterator& itemFactories, const std::vector<KorvaneModules::Shop::ShopEntry>& entries,
        bool isShowingMore) override;
    /// The items come in by themselves.
    Fibers::Routine AnimateElementsIn() override { co_return; }
    void SetHasShortList(bool hasShortList) override { moreButtonPivot->SetActive(hasShortList); }

    static void Describe(TypeDescription<ShopView>& type);

private:
    void Clear();
    void AddEntry(
        const KorvaneModules::Shop::ShopEntry& entry, const KorvaneModules::InAppPurchase::IProducts& products);
    void AddItem(VisualShopItem& item);
    void ScrollToTop();

    std::vector<Handle<VisualShopItem>> items;
    Event<const Ref<Purchase>&> buyPressed;
    std::vector<Subscription> itemClicks;
};

/// Covers the game while the store is asked for its prices.
class ShopSpinnerView final : public KorvaneModules::CanvasViewPresentation::CanvasView, public IShopSpinnerView {
public:
    static void Describe(TypeDescription<ShopSpinnerView>& type);
};

/// Tells that the store hasn't answered.
class ShopErrorView final : public KorvaneModules::CanvasViewPresentation::CanvasView, public IShopErrorView {
public:
    ViewButton dismissButton;

    Event<>& Dismissed() override { return dismissButton.Clicked(); }

    static void Describe(TypeDescription<ShopErrorView>& type);
};

} // namespace Client::Shop
