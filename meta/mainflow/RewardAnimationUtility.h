#pragma once

#include "fibers/Routine.h"
#include "meta/mainflow/RewardAnimationParts.h"

#include <functional>
#include <vector>

namespace Engine {
class Texture;
}

namespace Client {

namespace MainFlow {
class MainView;
}

/// Lets icons fly to where a reward belongs. All positions are in the world. Icons whose routine is ended stay where
/// they are until their view goes; a view that goes takes its icons along, and they never arrive.
class RewardAnimationUtility {
public:
    /// Told the index of each icon as it lands; may be none.
    using OnArrived = std::function<void(int)>;

    /// Seconds between the starts of two icons of one reward.
    static constexpr float DELAY_BETWEEN_ITEMS = 0.1f;

    static Ref<RewardAnimationSettings> Settings();

    /// The first on the view, or none.
    static Handle<RewardAnimationPosition> FindPosition(const SceneObject& view, RewardAnimationPositionId id);
    /// An icon on that view, as the original of a flight.
    static SceneObject& CreateImage(SceneObject& view, Ref<Engine::Texture> texture);

    /// Nothing flies and nothing arrives for an item without an icon, or a destination that the view lacks. With an
    /// `overlay`, a view further in front, the icons are drawn on that.
    static Fibers::Routine AnimateGenericReward(std::string itemId, Vector3 startPosition,
        Handle<MainFlow::MainView> mainView, RewardAnimationPositionId destinationId, int amountToAnimate,
        OnArrived onArrived = nullptr, Handle<SceneObject> overlay = nullptr);
    static Fibers::Routine AnimateGenericReward(Vector3 startPosition, Handle<MainFlow::MainView> mainView,
        RewardAnimationPositionId destinationId, Ref<Engine::Texture> texture, int amountToAnimate,
        OnArrived onArrived = nullptr, Handle<SceneObject> overlay = nullptr);
    /// Copies of `original` fly; it is switched off itself.
    static Fibers::Routine AnimateReward(
        Vector3 start, Vector3 end, Handle<SceneObject> original, int amountToAnimate, OnArrived onArrived = nullptr);
    /// Up or down first, then over to the end, where the object is destroyed.
    static Fibers::Routine AnimateSingle(
        Handle<Transform> moved, Vector3 start, Vector3 end, float initialDelay, int index, OnArrived onArrived);

    /// The middles of a grid of three columns, row by row from the top left. `uniformScale` is what the items have to
    /// shrink by to fit.
    static std::vector<Vector2> GetStartPositionsForRewards(
        int itemCount, const Handle<Engine::UiRect>& container, Vector2 itemSize, float& uniformScale);
};

} // namespace Client
