#pragma once

#include "fibers/Routine.h"
#include "meta/levelflow/LevelFlowNames.h"

#include <functional>
#include <string_view>

namespace Client::ViewControllers {

/// What all views that offer something for coins have in common: one press pays once, a player who is short of coins
/// gets the chance to buy some first, and on the way back from there may think better of it or need it no longer. Lies
/// in the frame of the routine that shows the view.
class CoinOffer {
public:
    struct Terms {
        int price = 0;
        /// Where a player who is short of coins is sent.
        std::function<Fibers::Routine()> visitShop;
        /// False as soon as the player has what is offered, wherever it comes from.
        std::function<bool()> isNeeded = [] { return true; };
    };

    CoinOffer(Ref<IInventory> inventory, Terms terms);

    /// The player has pressed the button that pays.
    void Accept() { isAccepted = true; }
    /// The player turns away, which also ends a visit to the shop.
    void Withdraw() { isAccepted = false; }

    bool IsNeeded() const { return terms.isNeeded(); }
    /// A frame, and after a press also the visit to the shop that it takes.
    Fibers::Routine WaitOrVisitShop();
    /// Takes the coins, once for each press, and never for what isn't needed: the goods are due in the same frame.
    [[nodiscard]] bool TryPay(std::string_view reason);

private:
    bool CanPay() const;

    const Ref<IInventory> inventory;
    const Terms terms;
    bool isAccepted = false;
};

} // namespace Client::ViewControllers
