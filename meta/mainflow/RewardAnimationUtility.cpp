/*
 * Flies icons from a start point to a marked destination on the main view, and lays out start
 * points for several rewards. An item's id leads to its icon, the icon's texture to an image on
 * the view, and that image to copies which fly in parallel. Each stage waits for the routine of
 * the next, so the outermost ends when the last copy is done. The layout function stands apart and
 * only computes positions.
 */
#include "meta/mainflow/RewardAnimationUtility.h"

#include "engine/core/Clock.h"
#include "engine/math/Numbers.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/ui/TextureImage.h"
#include "engine/ui/UiRect.h"
#include "fibers/FiberHelper.h"
#include "meta/levelflow/InventoryIcons.h"
#include "meta/mainflow/MainView.h"
#include "runtime/tools/Bezier.h"

#include <algorithm>

namespace Client {

using Engine::Resources;
using Engine::Scene;
using Fibers::Routine;
using KorvaneModules::RuntimeTools::Bezier;

namespace {

constexpr int MostColumns = 3;

} // namespace

Ref<RewardAnimationSettings> RewardAnimationUtility::Settings()
{
    return Resources::Load<RewardAnimationSettings>("RewardAnimation/RewardAnimationSettings");
}

Handle<RewardAnimationPosition> RewardAnimationUtility::FindPosition(
    const SceneObject& view, RewardAnimationPositionId id)
{
    for (const Handle<RewardAnimationPosition>& marker : view.FindAllBelow<RewardAnimationPosition>()) {
        if (marker->Id() == id)
            return marker;
    }
    return nullptr;
}

SceneObject& RewardAnimationUtility::CreateImage(SceneObject& view, Ref<Engine::Texture> texture)
{
    Engine::TextureImage& image =
        Scene::Copy(Resources::Load<Engine::TextureImage>("RewardAnimation/RewardAnimationImage"), &view);
    image.GetSceneObject().SetLayerOfSubtree(view.Layer());
    image.SetTexture(std::move(texture));
    return image.GetSceneObject();
}

Routine RewardAnimationUtility::AnimateGenericReward(std::string itemId, Vector3 startPosition,
    Handle<MainFlow::MainView> mainView, RewardAnimationPositionId destinationId, int amountToAnimate,
    OnArrived onArrived, Handle<SceneObject> overlay)
{
    const Ref<Engine::Sprite> icon = Icons::InventoryIcons::LoadIcon(itemId);
    if (icon)
        co_yield AnimateGenericReward(
            startPosition, mainView, destinationId, icon->GetTexture(), amountToAnimate, onArrived, overlay);
}

Routine RewardAnimationUtility::AnimateGenericReward(Vector3 startPosition, Handle<MainFlow::MainView> mainView,
    RewardAnimationPositionId destinationId, Ref<Engine::Texture> texture, int amountToAnimate, OnArrived onArrived,
    Handle<SceneObject> overlay)
{
    const auto destination = mainView ? FindPosition(mainView->ViewObject(), destinationId) : nullptr;
    if (!destination)
        co_return;
    // A destination was found, so mainView is set here and can serve where there is no overlay.
    const Handle<SceneObject> image = CreateImage(overlay ? *overlay : mainView->ViewObject(), texture);
    co_yield AnimateReward(startPosition, destination->GetTransform().Position(), image, amountToAnimate, onArrived);
    // The original was only switched off by AnimateReward, so it has to be removed here once all
    // copies are done.
    Scene::Destroy(image);
}

Routine RewardAnimationUtility::AnimateReward(
    Vector3 start, Vector3 end, Handle<SceneObject> original, int amountToAnimate, OnArrived onArrived)
{
    if (!original)
        co_return;
    std::vector<Routine> flights;
    for (int index = 0; index < amountToAnimate; ++index) {
        SceneObject& copy = Scene::Copy(*original, original->Parent());
        copy.GetTransform().SetPosition(start);
        copy.SetActive(true);
        // Copies start one after another: three of them wait 0, 0.1 and 0.2 seconds, and rest at
        // the start until then.
        flights.push_back(AnimateSingle(
            copy.GetTransform(), start, end, static_cast<float>(index) * DELAY_BETWEEN_ITEMS, index, onArrived));
    }
    original->SetActive(false);
    co_yield FiberHelper::RunParallel(std::move(flights));
}

Routine RewardAnimationUtility::AnimateSingle(
    Handle<Transform> moved, Vector3 start, Vector3 end, float initialDelay, int index, OnArrived onArrived)
{
    co_yield Fibers::Fiber::Wait(initialDelay);
    const Ref<RewardAnimationSettings> settings = Settings();
    // Straight above or below the start, at the height of the end: from (0, 0) to (4, 2) this is
    // (0, 2), which takes a quadratic curve through (1, 1.5) halfway.
    const Vector3 control = {start.x, end.y, end.z};
    for (float timer = 0.0f; moved && timer < settings->Duration();) {
        timer += Engine::Clock::FrameTime();
        // The last frame usually overshoots the duration; clamping ends the flight exactly at 1 on
        // both curves.
        const float time = Engine::Clamp01(timer / settings->Duration());
        const float way = settings->PositionCurve().Evaluate(time);
        moved->SetPosition(Bezier::BezierInterpolation(start, control, end, way));
        moved->SetLocalScale(Vector3::One * settings->ScaleCurve().Evaluate(time));
        co_yield Fibers::NextFrame;
    }
    if (!moved)
        co_return;
    if (onArrived)
        onArrived(index);
    Scene::Destroy(moved->GetSceneObject());
}

std::vector<Vector2> RewardAnimationUtility::GetStartPositionsForRewards(
    int itemCount, const Handle<Engine::UiRect>& container, Vector2 itemSize, float& uniformScale)
{
    // Set before the checks, so the caller has a usable factor even when the list comes back
    // empty.
    uniformScale = 1.0f;
    if (itemCount <= 0 || !container || itemSize.x <= 0.0f || itemSize.y <= 0.0f)
        return {};

    const int columns = std::min(itemCount, MostColumns);
    // Rounds up: 3 items give 1 + 2 / 3 = 1 row, 4 items give 1 + 3 / 3 = 2.
    const int rows = 1 + (itemCount - 1) / columns;
    const Vector2 grid = {static_cast<float>(columns), static_cast<float>(rows)};
    const Engine::Rect area = container->GetRect();
    // The tighter direction decides and 1 is the cap: three items 100 wide in a width of 240 give
    // 0.8 if the height allows it.
    uniformScale = std::min({1.0f, area.width / (itemSize.x * grid.x), area.height / (itemSize.y * grid.y)});

    const Vector2 size = itemSize * uniformScale;
    // The space left is shared evenly between the items and the edges, so three columns have four
    // gaps. At scale 1, a width of 500 with items 100 wide leaves 200, thus 50 for each gap, and
    // the first middle lies 100 from the left edge.
    const Vector2 gap = {
        (area.width - size.x * grid.x) / (grid.x + 1.0f), (area.height - size.y * grid.y) / (grid.y + 1.0f)};
    const Vector2 first = {area.XMin() + gap.x + size.x * 0.5f, area.YMax() - gap.y - size.y * 0.5f};
    const Vector2 step = size + gap;

    std::vector<Vector2> positions;
    for (int item = 0; item < itemCount; ++item) {
        const int column = item % columns;
        const int row = item / columns;
        const Vector3 point = container->ToWorld(
            {first.x + step.x * static_cast<float>(column), first.y - step.y * static_cast<float>(row), 0.0f});
        positions.push_back({point.x, point.y});
    }
    return positions;
}

} // namespace Client
