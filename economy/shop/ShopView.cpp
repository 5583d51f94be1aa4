/*
 * Fills the list of offers and passes on the clicks on them. Refresh empties the list, adds the
 * items of the factories, then one for each entry, and finally moves the more button to the end
 * and scrolls up. Both kinds of item go through AddItem, which places them and starts their
 * entrance, later for each one that came before.
 */
#include "economy/shop/ShopView.h"

#include "economy/iap/IAPPurchase.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "presentation/canvas/LayoutUtility.h"

namespace Client::Shop {

using KorvaneModules::InAppPurchase::IProducts;
using KorvaneModules::Shop::ShopEntry;

void ShopView::Refresh(const IProducts& products, const IShopItemFactoryIterator& itemFactories,
    const std::vector<ShopEntry>& entries, bool isShowingMore)
{
    showMorePivot->SetActive(!isShowingMore);
    if (showLessPivot)
        showLessPivot->SetActive(isShowingMore);
    moreButton.Clicked(); // Binds the one of its buttons that was hidden until now.
    Clear();
    for (const Ref<IShopItemFactory>& factory : itemFactories.IterateFactories()) {
        if (const Handle<VisualShopItem> item = factory->TryCreateShopItem(isShowingMore))
            AddItem(*item);
    }
    for (const ShopEntry& entry : entries)
        AddEntry(entry, products);
    // Clear kept this child, so it stands before the new items. With three items there are four
    // children, and index 3 puts it last.
    moreButtonPivot->SetSiblingIndex(static_cast<int>(itemContent->Children().size()) - 1);
    ScrollToTop();
}

void ShopView::Clear()
{
    // The children are gathered first, since destroying them can change the list that is being
    // walked.
    std::vector<Handle<SceneObject>> children;
    for (const auto& child : itemContent->Children())
        children.emplace_back(*child);
    for (const Handle<SceneObject>& child : children) {
        if (child != moreButtonPivot)
            Engine::Scene::Destroy(child);
    }
    // AddItem takes the delay from the number of items, so the entrances start from zero again.
    items.clear();
    itemClicks.clear();
}

void ShopView::AddEntry(const ShopEntry& entry, const IProducts& products)
{
    // An entry whose style has no template is left out of the list.
    const Ref<VisualShopItem> prefab = shopItemDatabase->TryGetPrefab(entry.StyleId());
    if (!prefab)
        return;
    const Ref<Purchase> purchase = entry.GetPurchase();
    // The cast gives none for a purchase that isn't made through the store, and the item then gets
    // no product.
    const auto forMoney = Engine::Cast<KorvaneModules::IAPPurchasing::IAPPurchase>(purchase);
    VisualShopItem& item = Engine::Scene::Copy(prefab, itemContent.Get());
    item.GetSceneObject().SetName(entry.Id()); // Scripts tap "CoinPack1/Buy".
    item.Initialize(purchase, forMoney ? products.GetProductFromIdentifier(forMoney->FullIAPIdentifier()) : nullptr);
    // The purchase is captured by value, so the click still has it after the caller's entries are
    // gone.
    itemClicks.push_back(item.Clicked().Subscribe([this, purchase] { buyPressed.Raise(purchase); }));
    AddItem(item);
}

void ShopView::AddItem(VisualShopItem& item)
{
    SceneObject& object = item.GetSceneObject();
    // An item from a factory can arrive with another parent, place or scale, so these are set here
    // for both kinds.
    object.SetParent(itemContent.Get(), Engine::Keep::LocalPlacement);
    object.GetTransform().SetLocalPosition({});
    object.GetTransform().SetLocalScale(Vector3::One);
    object.SetLayerOfSubtree(ViewObject().Layer());
    // With the default of 0.2 seconds the first item starts at once and the fourth after 3 * 0.2 =
    // 0.6. This has to come before the item is added, or it would count itself.
    if (item.Animator())
        item.Animator()->StartAnimation(delayPerItem * static_cast<float>(items.size()));
    items.emplace_back(item);
}

void ShopView::ScrollToTop()
{
    // The layout has to know the new items first, as the position is a fraction of the content's
    // height; 1 is the top.
    KorvaneModules::KorvaneUI::LayoutUtility::ForceUpdateLayout(scrollRect->GetSceneObject());
    scrollRect->SetNormalizedPosition({0.0f, 1.0f});
}

void ShopView::Describe(TypeDescription<ShopView>& type)
{
    // Only showLessPivot may be missing, which is why Refresh checks it before use.
    type.Is<CanvasView, IShopView>()
        .Stored<&ShopView::dismissButton>("dismissButton")
        .Stored<&ShopView::moreButton>("moreButton")
        .Stored<&ShopView::itemContent>("itemContent")
        .Stored<&ShopView::shopItemDatabase>("shopItemDatabase")
        .Stored<&ShopView::moreButtonPivot>("moreButtonPivot")
        .Stored<&ShopView::showMorePivot>("showMorePivot")
        .Stored<&ShopView::showLessPivot>("showLessPivot", Engine::Optional)
        .Stored<&ShopView::background>("background")
        .Stored<&ShopView::scrollRect>("scrollRect")
        .Stored<&ShopView::delayPerItem>("delayPerItem");
}

void ShopSpinnerView::Describe(TypeDescription<ShopSpinnerView>& type)
{
    type.Is<CanvasView, IShopSpinnerView>();
}

void ShopErrorView::Describe(TypeDescription<ShopErrorView>& type)
{
    type.Is<CanvasView, IShopErrorView>().Stored<&ShopErrorView::dismissButton>("dismissButton");
}

} // namespace Client::Shop
