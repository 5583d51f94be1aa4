#include "economy/shop/internal/BundleVisualShopItem.h"

#include "assets/localization/L.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/types/TypeDescription.h"
#include "meta/levelflow/InventoryIcons.h"

namespace Client::Shop {

void BundleVisualShopItemEntry::Describe(TypeDescription<BundleVisualShopItemEntry>& type)
{
    type.Is<Component>()
        .Stored<&BundleVisualShopItemEntry::amountLabel>("amountLabel")
        .Stored<&BundleVisualShopItemEntry::image>("image");
}

void BundleVisualShopItem::Initialize(const Ref<Purchase>& purchase, const Ref<InAppProduct>& product)
{
    VisualShopItem::Initialize(purchase, product);
    if (product)
        titleLabel->SetText(product->Title());
    entry->GetSceneObject().SetActive(false);
    for (const GameItemAmount& reward : purchase->Rewards.Items) {
        if (NameContains(reward, "Coin"))
            coinAmountLabel->SetText(L::FormatNumber(reward.Amount));
        else
            AddLine(reward);
    }
}

void BundleVisualShopItem::AddLine(const GameItemAmount& reward)
{
    SceneObject& copy = Engine::Scene::Copy(entry->GetSceneObject(), entry->GetSceneObject().Parent());
    copy.SetActive(true);
    const BundleVisualShopItemEntry& line = *copy.Find<BundleVisualShopItemEntry>();
    line.AmountLabel().SetText(NameContains(reward, "Unlimited")
            ? L::FormatSecondsAsColumnSeparated(reward.Amount, "", TimeFormatOptions::UnifiedTimerFormatting)
            : "x" + L::FormatNumber(reward.Amount));
    const auto icons = Engine::Resources::Load<Icons::InventoryIcons>(Icons::InventoryIcons::PATH);
    line.GetImage().SetSprite(icons->GetIcon(reward.Id.Item.value_or("")));
}

void BundleVisualShopItem::Describe(TypeDescription<BundleVisualShopItem>& type)
{
    type.Is<VisualShopItem>()
        .Stored<&BundleVisualShopItem::titleLabel>("titleLabel")
        .Stored<&BundleVisualShopItem::coinAmountLabel>("coinAmountLabel")
        .Stored<&BundleVisualShopItem::entry>("entry");
}

} // namespace Client::Shop
