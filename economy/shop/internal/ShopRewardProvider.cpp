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

namespace Client::Shop {

using KorvaneModules::CanvasViewPresentation::CanvasView;
using KorvaneModules::ViewPresentation::IViewPresenter;
using MainFlow::MainView;
using Quarlow::InventoryShopWidget;

namespace {

constexpr int MostIcons = 5;
constexpr float SecondsBetweenRewards = 0.05f;
constexpr Vector2 RewardSize = {100.0f, 100.0f};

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

Fibers::Routine AnimateReward(
    Handle<MainView> view, Handle<SceneObject> overlay, GameItemAmount reward, Vector3 start, float delay)
{
    co_yield FiberHelper::Wait(delay);
    if (!view)
        co_return;
    const RewardAnimationPositionId destination = DestinationOf(reward);
    const int icons = std::clamp(reward.Amount, 0, MostIcons);
    const Handle<InventoryShopWidget> counter = FindCoinCounter(*view);

    RewardAnimationUtility::OnArrived onArrived;
    if (counter && destination == RewardAnimationPositionId::Coins) {
        // The coins are owned already: the counter steps back, and catches up as they land.
        const int32_t after = counter->AmountDisplayed();
        const int32_t before = after - reward.Amount;
        const int32_t step = icons > 0 ? reward.Amount / icons : 0;
        const auto show = [counter](int32_t amount) {
            if (counter)
                counter->SetAmount(amount);
        };
        show(before);
        onArrived = [=](int index) { show(before + step * (index + 1)); };
        co_yield Fibers::Fiber::OnExit([=] { show(after); });
    }
    co_yield RewardAnimationUtility::AnimateGenericReward(
        reward.Id.Item.value_or(""), start, view, destination, icons, onArrived, overlay);
}

Fibers::Routine AnimateRewards(
    Ref<IViewPresenter> viewPresenter, Handle<MainView> view, std::vector<GameItemAmount> rewards)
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
    for (size_t i = 0; i < starts.size(); ++i) {
        const Vector3 start = {starts[i].x, starts[i].y, rectangle->RewardRect()->Position().z};
        flights.push_back(AnimateReward(
            view, overlay->ViewObject(), rewards[i], start, static_cast<float>(i) * SecondsBetweenRewards));
    }
    co_yield FiberHelper::RunParallel(std::move(flights));
}

} // namespace

ShopRewardProvider::ShopRewardProvider(
    Ref<IShopPurchaseEvents> events, Ref<::ScreenManagement::Screens> screens, Ref<IViewPresenter> viewPresenter)
    : events(std::move(events))
    , screens(std::move(screens))
    , viewPresenter(std::move(viewPresenter))
{
}

Fibers::Routine ShopRewardProvider::ShowPurchaseReward(Ref<Purchase> purchase)
{
    if (const auto* const mainScreen = dynamic_cast<const MainFlow::MainScreen*>(screens->Current().Get()))
        co_yield AnimateRewards(viewPresenter, mainScreen->GetMainView(), purchase->Rewards.Items);
    events->PurchaseSuccess().Raise(purchase);
}

} // namespace Client::Shop
