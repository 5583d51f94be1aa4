/*
 * Lets the rewards of a purchase fly across the main view and then announces the purchase.
 * ShowPurchaseReward hands the main view to AnimateRewards, which works out the start positions,
 * opens an overlay and runs one AnimateReward for each position in parallel. For coins, a
 * FlyingCoins object holds the counter back and gives a share free with each arrival. The
 * inventory is only read here, never changed.
 */
#include "economy/shop/internal/ShopRewardProvider.h"

#include "economy/items/Items.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/UiRect.h"
#include "fibers/FiberHelper.h"
#include "meta/hud/InventoryShopWidget.h"
#include "meta/mainflow/MainScreen.h"
#include "meta/mainflow/MainView.h"
#include "meta/mainflow/RewardAnimationUtility.h"
#include "presentation/screens/OwnedView.h"

#include <algorithm>
#include <optional>

namespace Client::Shop {

using KorvaneModules::CanvasViewPresentation::CanvasView;
using KorvaneModules::InventoryItems::IInventory;
using KorvaneModules::ViewPresentation::IViewPresenter;
using MainFlow::MainView;
using Quarlow::InventoryShopWidget;

namespace {

constexpr int MostIcons = 5;
constexpr float SecondsBetweenRewards = 0.05f;
constexpr Vector2 RewardSize = {100.0f, 100.0f};

// Goes by the name of the reward and asks for "Coin" first, so a name with both words flies to the
// coins. Whatever has neither word flies to the play button.
RewardAnimationPositionId DestinationOf(const GameItemAmount& reward)
{
    if (NameContains(reward, "Coin"))
        return RewardAnimationPositionId::Coins;
    return NameContains(reward, "Life") ? RewardAnimationPositionId::Lives : RewardAnimationPositionId::PlayButton;
}

Handle<InventoryShopWidget> FindCoinCounter(const MainView& view)
{
    for (const Handle<InventoryShopWidget>& widget : view.ViewObject().FindAllBelow<InventoryShopWidget>()) {
        if (widget->InventoryId() == Quarlow::Items::COINS)
            return widget;
    }
    return nullptr;
}

/// Keeps the main view's counter at what the player owns less the coins that are still in the air, also when some are
/// spent or come in meanwhile.
class FlyingCoins {
public:
    // The handler uses the other members, so the subscription is made last. It goes through
    // this->inventory because the parameter of that name has been moved from by then.
    FlyingCoins(Handle<InventoryShopWidget> counter, Ref<IInventory> inventory, int32_t amount)
        : counter(counter)
        , inventory(std::move(inventory))
        , inTheAir(amount)
        , changed(this->inventory->InventoryChanged().Subscribe([this](const auto&) { Show(); }))
    {
        Show();
    }
    // Lands the rest, so the counter ends at what is owned even if the flight is broken off or the
    // shares don't add up. Of 7 coins on 5 icons, five arrivals land 1 each and the last 2 land
    // here.
    ~FlyingCoins() { Land(inTheAir); }
    FlyingCoins(const FlyingCoins&) = delete;

    void Land(int32_t amount)
    {
        inTheAir -= amount;
        Show();
    }

private:
    void Show() const
    {
        // With 120 coins owned, 50 of them in the air, the counter shows 70. If 100 are spent
        // meanwhile, 20 - 50 would be negative, so it shows 0.
        if (counter)
            counter->SetAmount(std::max(inventory->GetAmount(Quarlow::Items::COINS) - inTheAir, 0));
    }

    const Handle<InventoryShopWidget> counter;
    const Ref<IInventory> inventory;
    int32_t inTheAir;
    const Subscription changed; // later than the counter's own, which shows all that is owned
};

Fibers::Routine AnimateReward(Handle<MainView> view, Handle<SceneObject> overlay, Ref<IInventory> inventory,
    GameItemAmount reward, Vector3 start, float delay)
{
    co_yield FiberHelper::Wait(delay);
    // The view can go during the wait, so it is looked at only afterwards.
    if (!view)
        co_return;
    const RewardAnimationPositionId destination = DestinationOf(reward);
    // Three coins fly as 3 icons, 1000 coins as 5, and an amount of zero or less as none.
    const int icons = std::clamp(reward.Amount, 0, MostIcons);
    const Handle<InventoryShopWidget> counter = FindCoinCounter(*view);

    // Stays in this routine's frame for the whole flight, because onArrived refers to it. It
    // remains empty for other rewards and for a view without a coin counter.
    std::optional<FlyingCoins> coins;
    RewardAnimationUtility::OnArrived onArrived;
    if (counter && destination == RewardAnimationPositionId::Coins) {
        coins.emplace(counter, inventory, reward.Amount);
        // Each of 5 icons for 1000 coins brings 200. The lower bound of 1 keeps an amount of zero
        // from dividing by zero.
        onArrived = [&coins, share = reward.Amount / std::max(icons, 1)](int) { coins->Land(share); };
    }
    co_yield RewardAnimationUtility::AnimateGenericReward(
        reward.Id.Item.value_or(""), start, view, destination, icons, onArrived, overlay);
}

Fibers::Routine AnimateRewards(Ref<IViewPresenter> viewPresenter, Handle<MainView> view, Ref<IInventory> inventory,
    std::vector<GameItemAmount> rewards)
{
    const Handle<RewardRectangle> rectangle = view ? view->ViewObject().FindBelow<RewardRectangle>() : nullptr;
    if (!rectangle)
        co_return;
    float scale = 1.0f;
    const std::vector<Vector2> starts = RewardAnimationUtility::GetStartPositionsForRewards(
        static_cast<int>(rewards.size()), rectangle->RewardRect(), RewardSize, scale);
    // On the main view itself they would fly behind the shop, which may stay open.
    Client::ViewControllers::OwnedView<CanvasView> overlay(
        viewPresenter, Engine::Scene::Copy(Engine::Resources::Load<CanvasView>("RewardAnimation/RewardOverlay")));
    overlay.ShowInstantly();

    std::vector<Fibers::Routine> flights;
    // Goes by the start positions and picks the reward of the same index, so there mustn't be more
    // positions than rewards.
    for (size_t i = 0; i < starts.size(); ++i) {
        // The positions are flat, so the depth is taken from the rectangle.
        const Vector3 start = {starts[i].x, starts[i].y, rectangle->RewardRect()->Position().z};
        // The delay grows with the index: the first reward leaves at once, the third after 0.1
        // seconds.
        flights.push_back(AnimateReward(
            view, overlay->ViewObject(), inventory, rewards[i], start, static_cast<float>(i) * SecondsBetweenRewards));
    }
    // Waits for all flights, since the overlay they fly on is a local and goes when this routine
    // ends.
    co_yield FiberHelper::RunParallel(std::move(flights));
}

} // namespace

ShopRewardProvider::ShopRewardProvider(Ref<IShopPurchaseEvents> events, Ref<::ScreenManagement::Screens> screens,
    Ref<IViewPresenter> viewPresenter, Ref<IInventory> inventory)
    : events(std::move(events))
    , screens(std::move(screens))
    , viewPresenter(std::move(viewPresenter))
    , inventory(std::move(inventory))
{
}

Fibers::Routine ShopRewardProvider::ShowPurchaseReward(Ref<Purchase> purchase)
{
    if (const auto* const mainScreen = dynamic_cast<const MainFlow::MainScreen*>(screens->Current().Get()))
        co_yield AnimateRewards(viewPresenter, mainScreen->GetMainView(), inventory, purchase->Rewards.Items);
    // Comes after the flight, and also when there was none to show, so listeners hear of the
    // purchase on any screen.
    events->PurchaseSuccess().Raise(purchase);
}

} // namespace Client::Shop
