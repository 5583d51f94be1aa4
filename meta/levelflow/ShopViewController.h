#pragma once

#include "meta/levelflow/LevelFlowNames.h"
#include "presentation/screens/IViewControllerFactory.h"

#include <optional>
#include <string>

namespace Client::Shop {
class CoinPurchase;
}

namespace Client::ViewControllers {

/// Sends a player who is short of coins to the shop. It has no result: look at the coins afterwards.
class ShopViewController final : public KorvaneModules::ViewControllers::IViewController {
public:
    explicit ShopViewController(Ref<IShopViewFlowFactory> shopViewFlowFactory);

    /// Before it is shown: what the player wants, by its id in the inventory, which may be empty, and for how many
    /// coins. The shop closes by itself when a purchase has brought that many.
    void SetThingToPurchase(std::string id, int amount, int cost);
    /// All of it in one routine.
    static Fibers::Routine Visit(Ref<IViewControllerFactory> factory, std::string id, int amount, int cost);
    Fibers::Routine ShowUntilResolved() override;
    Ref<Shop::CoinPurchase> CreateCoinPurchase() const;

private:
    struct Thing {
        std::string id;
        int amount = 0;
        int cost = 0;
    };

    const Ref<IShopViewFlowFactory> shopViewFlowFactory;
    std::optional<Thing> wanted;
};

} // namespace Client::ViewControllers
