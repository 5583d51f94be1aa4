/*
 * Fills the card of a bundle with a title, one field for coins and a line for each other reward.
 * Initialize hides the coins and the template line, goes through the rewards, and then makes the
 * card taller if the lines don't fit. Lines are added and never removed, so it expects a fresh
 * card.
 */
#include "economy/shop/internal/BundleVisualShopItem.h"

#include "assets/localization/L.h"
#include "engine/scene/Scene.h"
#include "engine/types/TypeDescription.h"
#include "meta/levelflow/InventoryIcons.h"

#include <algorithm>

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
    // Without a product from the store there is no title to show, so a general one is used.
    titleLabel->SetText(product ? product->Title() : L::Get("Bundle"));
    entry->GetSceneObject().SetActive(false);
    coins->SetActive(false);
    for (const GameItemAmount& reward : purchase->Rewards.Items) {
        // There is one coin label, so it shows the last reward whose name has the word.
        if (NameContains(reward, "Coin")) {
            coins->SetActive(true);
            coinAmountLabel->SetText(L::FormatNumber(reward.Amount));
        } else {
            AddLine(reward);
        }
    }
    MakeRoom();
}

void BundleVisualShopItem::AddLine(const GameItemAmount& reward)
{
    SceneObject& copy = Engine::Scene::Copy(entry->GetSceneObject(), entry->GetSceneObject().Parent());
    // Initialize has hidden the template, so the copy has to be switched on.
    copy.SetActive(true);
    const BundleVisualShopItemEntry& line = *copy.Find<BundleVisualShopItemEntry>();
    // The amount of an unlimited reward is a time in seconds; for others it's a count, so 3 is
    // shown as "x3".
    line.AmountLabel().SetText(NameContains(reward, "Unlimited")
            ? L::FormatSecondsAsColumnSeparated(reward.Amount, "", TimeFormatOptions::UnifiedTimerFormatting)
            : "x" + L::FormatNumber(reward.Amount));
    line.GetImage().SetSprite(Icons::InventoryIcons::LoadIcon(reward.Id.Item.value_or("")));
}

/// All else on the card is held to its edges.
void BundleVisualShopItem::MakeRoom()
{
    // Runs after the last line was added, since the preferred height depends on them. If 260 is
    // preferred and there is room for 200, the card grows by 60; if 150 is preferred, the
    // difference is held at 0 and the card keeps its height.
    const float room = dynamic_cast<Engine::UiRect&>(rewards->GetTransform()).Size().y;
    const float lacking = std::max(rewards->Wish(Engine::UiAxis::Vertical).preferred - room, 0.0f);
    auto& card = dynamic_cast<Engine::UiRect&>(GetTransform());
    card.SetSizeDelta(card.SizeDelta() + Engine::Vector2(0.0f, lacking));
}

void BundleVisualShopItem::Describe(TypeDescription<BundleVisualShopItem>& type)
{
    type.Is<VisualShopItem>()
        .Stored<&BundleVisualShopItem::titleLabel>("titleLabel")
        .Stored<&BundleVisualShopItem::coins>("coins")
        .Stored<&BundleVisualShopItem::coinAmountLabel>("coinAmountLabel")
        .Stored<&BundleVisualShopItem::rewards>("rewards")
        .Stored<&BundleVisualShopItem::entry>("entry");
}

} // namespace Client::Shop
