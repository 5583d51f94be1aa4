/*
 * The view of an offer to refill one booster, with its texts, its coin count and its two buttons.
 * The buttons' operations raise private events, and whoever runs the offer listens to them through
 * `IRefillBoostersView`; the view itself buys nothing.
 */
#pragma once

#include "meta/levelflow/RefillBoosterViewController.h"
#include "presentation/screens/CanvasView.h"

#include <vector>

namespace Client::ViewControllers {

class MissingCoinsNote;

class RefillBoostersView final : public KorvaneModules::CanvasViewPresentation::CanvasView, public IRefillBoostersView {
public:
    /// What the player is told about one booster.
    struct BoosterDescription {
        // Has to equal the id given to `Initialize`, or the entry is not found.
        std::string boosterId;
        std::string title;
        std::string text;

        static void Describe(TypeDescription<BoosterDescription>& type);
    };

    Handle<Image> icon;
    Handle<TextLabel> costText;
    Handle<TextLabel> amountText;
    Handle<TextLabel> currentCoinAmountText;
    Handle<TextLabel> titleLabel;
    Handle<TextLabel> descriptionLabel;
    std::vector<BoosterDescription> descriptions;
    Handle<MissingCoinsNote> missingCoinsNote;

    Event<>& ClickedRefillButton() override { return clickedRefillButton; }
    Event<>& ClickedExitButton() override { return clickedExitButton; }
    void Initialize(Ref<IInventory> inventory, const Icons::IInventoryIcons& icons, const std::string& boosterId,
        int cost, int amountToPurchase) override;
    Fibers::Routine AnimatePurchaseSuccess() override;

    void OnClickedRefillButton() { clickedRefillButton.Raise(); }
    void OnClickedExitButton() { clickedExitButton.Raise(); }

    static void Describe(TypeDescription<RefillBoostersView>& type);

private:
    void ShowDescription(const std::string& boosterId) const;

    Event<> clickedRefillButton;
    Event<> clickedExitButton;
    // Its callback writes to the view's coin label, so it must not outlive the view. Being the
    // last member, it is destroyed before the labels.
    Subscription inventoryChanged;
};

} // namespace Client::ViewControllers
