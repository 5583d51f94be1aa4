/*
 * Declares the offer of one booster in two parts: a view with the widgets for title, icon, amount,
 * text, coins and exit, and a controller that puts one chosen booster on the screen. A caller
 * first names the booster and the source, then runs the routine, and reads the outcome through
 * Result().
 */
#pragma once

#include "meta/levelflow/IInventoryIcons.h"
#include "meta/levelflow/LevelFlowNames.h"
#include "meta/levelflow/RefillBoosterViewController.h"
#include "presentation/screens/CanvasView.h"

#include <vector>

namespace KorvaneModules::Quarlow {
class IBooster;
}

namespace Client::ViewControllers {

class CoinOffer;

class RefillBoostersView final : public KorvaneModules::CanvasViewPresentation::CanvasView {
public:
    /// What the player is told about one booster.
    struct BoosterDescription {
        std::string boosterId;
        std::string title;
        std::string text;

        static void Describe(TypeDescription<BoosterDescription>& type);
    };

    Handle<TextLabel> titleLabel;
    Handle<Image> icon;
    Handle<TextLabel> amountText;
    Handle<TextLabel> descriptionLabel;
    Handle<CoinOffer> offer;
    Handle<Button> exitButton;
    // One entry for a booster, told apart by `boosterId`; the texts lie in the view, so the
    // controller hands over just an id, an amount and the icons.
    std::vector<BoosterDescription> descriptions;

    void ShowBooster(const std::string& boosterId, int amount, const Icons::IInventoryIcons& icons);

    static void Describe(TypeDescription<RefillBoostersView>& type);
};

class BoosterOffer final : public RefillBoosterViewController {
public:
    BoosterOffer(Ref<IViewPresenter> viewPresenter, Ref<IViewsInstanceFactory> viewsInstanceFactory,
        Ref<IInventory> inventory, Ref<Icons::IInventoryIcons> inventoryIcons, Ref<IBoosters> boosters);

    /// Throws for an unknown booster.
    void SetBoosterToPurchase(std::string boosterId, std::string source) override;
    Fibers::Routine ShowUntilResolved() override;
    RefillBoosterResult Result() const override { return result; }

private:
    const Ref<IViewPresenter> viewPresenter;
    const Ref<IViewsInstanceFactory> viewsInstanceFactory;
    const Ref<IInventory> inventory;
    const Ref<Icons::IInventoryIcons> inventoryIcons;
    const Ref<IBoosters> boosters;
    // Not owned, and null until a booster has been set. The reference to `boosters` above has to
    // outlive this pointer.
    const KorvaneModules::Quarlow::IBooster* booster = nullptr; // one of `boosters`
    std::string refillSource;
    // Starts as waiting, so a read before the player has decided can be told from a real outcome.
    RefillBoosterResult result = RefillBoosterResult::WaitingPlayerInput;
};

} // namespace Client::ViewControllers
