/*
 * Fills the card of a coin pack with its amount and a picture that suits it. A purchase without
 * coins hides the amount and shows the icon of its first reward instead.
 */
#include "economy/shop/internal/CoinVisualShopItem.h"

#include "assets/localization/L.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "meta/levelflow/InventoryIcons.h"

#include <algorithm>

namespace Client::Shop {

void CoinVisualShopItem::Initialize(const Ref<Purchase>& purchase, const Ref<InAppProduct>& product)
{
    VisualShopItem::Initialize(purchase, product);
    const std::vector<GameItemAmount>& rewards = purchase->Rewards.Items;
    const auto coins = std::ranges::find_if(rewards, [](const auto& reward) { return NameContains(reward, "Coin"); });
    if (coins == rewards.end()) {
        amountLabel->GetSceneObject().SetActive(false);
        // With no rewards at all the image stays as the template has it.
        if (!rewards.empty())
            image->SetSprite(Icons::InventoryIcons::LoadIcon(rewards.front().Id.Item.value_or("")));
        return;
    }
    amountLabel->SetText(L::FormatNumber(coins->Amount));
    // There is no early exit, so the last picture that fits stays. With pictures from 0, 500 and
    // 2000, a pack of 700 coins sets the first, then the second, and not the third. A pack below
    // the lowest amount keeps the template's picture.
    for (const PackPicture& picture : pictures) {
        if (coins->Amount >= picture.fromAmount)
            image->SetSprite(picture.sprite);
    }
}

void CoinVisualShopItem::PackPicture::Describe(TypeDescription<PackPicture>& type)
{
    type.Stored<&PackPicture::fromAmount>("fromAmount").Stored<&PackPicture::sprite>("sprite");
}

void CoinVisualShopItem::Describe(TypeDescription<CoinVisualShopItem>& type)
{
    type.Is<VisualShopItem>()
        .Stored<&CoinVisualShopItem::amountLabel>("amountLabel")
        .Stored<&CoinVisualShopItem::image>("image")
        .Stored<&CoinVisualShopItem::pictures>("pictures");
}

} // namespace Client::Shop
