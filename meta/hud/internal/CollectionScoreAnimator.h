#pragma once

#include "engine/math/Curve.h"
#include "engine/math/Random.h"
#include "engine/scene/Component.h"
#include "meta/hud/internal/HudNames.h"

#include <vector>

namespace Client {
class CollectionHoleSizeIncreaser;
}

namespace Client::Quarlow {

class CollectionScore;

/// Lets the points of each swallowed thing pop up somewhere in an area. Only in an avalanche, when the area is full,
/// are they added to the youngest pop-up.
class CollectionScoreAnimator final : public Component {
public:
    /// With a `CollectionScore` on its root.
    Ref<SceneObject> collectionScorePrefab;
    Handle<UiRect> startArea;
    /// The side of a pop-up by its score, in canvas units.
    Engine::Curve sizeBasedOnScore;

    void Initialize(IPersistentObjectPoolsCache& pools, CollectionHoleSizeIncreaser& increaser);

    static void Describe(TypeDescription<CollectionScoreAnimator>& type);

private:
    struct PopUp {
        Handle<CollectionScore> view;
        int sum = 0;
        int largestScore = 0; // which gives the size: many crumbs aren't a big bite
        Subscription doneAnimating;
    };

    void OnScoreAdded(int score);
    void StartPopUp();
    Vector2 DrawPlace();

    Ref<IPersistentObjectPool> pool;
    Engine::SeededRandom random{1}; // its own: what is only shown must not change what the level draws
    std::vector<PopUp> popUps; // oldest first
    Subscription scoreAdded;
};

} // namespace Client::Quarlow
