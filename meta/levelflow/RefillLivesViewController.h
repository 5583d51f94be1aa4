#pragma once

#include "meta/levelflow/LevelFlowNames.h"
#include "presentation/screens/IViewControllerFactory.h"

#include <string>

namespace Client {
namespace FirstTimePlaying {
class IFirstTimePlayingProvider;
}
namespace Shop {
class CoinPurchase;
}
} // namespace Client

namespace Client::ViewControllers {

enum class RefillLivesResult { WaitingPlayerInput = 0, TryToRefill = 1, Exit = 2 };

/// Shows the player's lives, and offers more for coins when there is none. It stays until the player closes it. New
/// players get them for nothing, and go on without a view.
class RefillLivesViewController final : public KorvaneModules::ViewControllers::IViewController {
public:
    static constexpr int COST = 1200;

    using IFirstTimePlayingProvider = FirstTimePlaying::IFirstTimePlayingProvider;

    RefillLivesViewController(Ref<IShopViewFlowFactory> shopViewFlowFactory,
        Ref<IViewsInstanceFactory> viewsInstanceFactory, Ref<IViewPresenter> viewPresenter, Ref<IInventory> inventory,
        Ref<IFirstTimePlayingProvider> firstTimePlaying);

    /// Before it is shown. Says where the offer was made: "TryLevel", "RetryLevel". None: the player wants to see it.
    void SetPurchaseSource(std::string source) { refillSource = std::move(source); }
    Fibers::Routine ShowUntilResolved() override;
    /// Afterwards the player can start a level, and wants to: whoever turned away has thought better of it, also when a
    /// life had come in meanwhile.
    bool ResultedInHasLives() const { return resultedInHasLives; }
    /// What the shop is told that the player wants.
    static Ref<Shop::CoinPurchase> CreateCoinPurchase();

private:
    Fibers::Routine VisitShop();

    const Ref<IShopViewFlowFactory> shopViewFlowFactory;
    const Ref<IViewsInstanceFactory> viewsInstanceFactory;
    const Ref<IViewPresenter> viewPresenter;
    const Ref<IInventory> inventory;
    const Ref<IFirstTimePlayingProvider> firstTimePlaying;
    RefillLivesResult result = RefillLivesResult::WaitingPlayerInput;
    std::string refillSource;
    bool resultedInHasLives = false;
};

} // namespace Client::ViewControllers
