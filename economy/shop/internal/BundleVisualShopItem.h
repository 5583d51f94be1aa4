/*
 * Declares the card of a bundle and the small line on it that shows one reward by picture and
 * amount. Coins have a field of their own instead of a line.
 */
#pragma once

#include "economy/shop/VisualShopItem.h"
#include "engine/ui/GridLayoutGroup.h"
#include "engine/ui/Image.h"

namespace Client::Shop {

/// One reward of a bundle.
class BundleVisualShopItemEntry final : public Component {
public:
    // Shows a count, or a time for an unlimited reward.
    Handle<Engine::TextLabel> amountLabel;
    Handle<Engine::Image> image;

    Engine::TextLabel& AmountLabel() const { return *amountLabel; }
    Engine::Image& GetImage() const { return *image; }

    static void Describe(TypeDescription<BundleVisualShopItemEntry>& type);
};

class BundleVisualShopItem final : public VisualShopItem {
public:
    Handle<Engine::TextLabel> titleLabel;
    /// Hidden in a bundle without coins.
    Handle<SceneObject> coins;
    Handle<Engine::TextLabel> coinAmountLabel;
    // Its preferred height decides whether the card has to grow.
    Handle<Engine::GridLayoutGroup> rewards;
    /// Copied for each reward but the coins.
    Handle<BundleVisualShopItemEntry> entry;

    void Initialize(const Ref<Purchase>& purchase, const Ref<InAppProduct>& product) override;

    static void Describe(TypeDescription<BundleVisualShopItem>& type);

private:
    // Copies the template beside itself, under the same parent.
    void AddLine(const GameItemAmount& reward);
    // Only ever makes the card taller, and has to follow the last AddLine.
    void MakeRoom();
};

} // namespace Client::Shop
