/*
 * Gives the price widget its purchase and turns a press of the buy button into the item's own
 * event, which the shop view subscribes to.
 */
#include "economy/shop/VisualShopItem.h"

#include "engine/types/TypeDescription.h"

namespace Client::Shop {

// The product is of no use here; the bundle item takes its title from it.
void VisualShopItem::Initialize(const Ref<Purchase>& purchase, const Ref<InAppProduct>&)
{
    if (priceWidget)
        priceWidget->SetPurchase(purchase);
    buyClicked = buyButton.Clicked().Subscribe([this] { clicked.Raise(); });
}

void VisualShopItem::Describe(TypeDescription<VisualShopItem>& type)
{
    type.Is<Component>()
        .Stored<&VisualShopItem::priceWidget>("priceWidget", Engine::Optional)
        .Stored<&VisualShopItem::animator>("animator", Engine::Optional)
        .Stored<&VisualShopItem::buyButton>("buyButton");
}

} // namespace Client::Shop
