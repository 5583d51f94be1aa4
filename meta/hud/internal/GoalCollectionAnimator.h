#pragma once

#include "engine/math/Curve.h"
#include "engine/scene/Component.h"
#include "fibers/FiberRunner.h"
#include "meta/hud/IMainLevelsGameView.h"
#include "meta/hud/internal/HudNames.h"

#include <string>
#include <vector>

namespace Client::Quarlow {

class GoalObjectUI;
class ILevelGoals;

/// Lets a picture of each collected goal item fly from its own place, where the hole is seen, to the goal's icon, and
/// counts the icon on when it lands.
class GoalCollectionAnimator final : public Component, public IGoalCollectionAnimator {
public:
    using GoalIcons = OrderedMap<std::string, Handle<GoalObjectUI>>;

    /// The template of an icon's image. A pool keeps its copies by template, which no object of a level may be.
    Ref<SceneObject> flyingGoalPrefab;
    /// Over the time of a flight, from 0 to 1.
    Engine::Curve movementCurve;
    Engine::Curve scaleCurve;
    /// Seconds.
    float animationDuration = 1.0f;
    float initialDelay = 0.5f;
    Ref<SoundEffectAsset> collectEndedSound;
    Ref<SoundEffectAsset> goalCompletedSound;

    /// The icons are the view's, which may fill them in later; one that has counted down is taken out.
    void Initialize(
        ILevelPlayServices& levelPlayServices, GoalIcons& goalIconsById, IPersistentObjectPoolsCache& pools);
    bool IsAnimating() const override { return !flights.empty(); }

    void Update() override;

    static void Describe(TypeDescription<GoalCollectionAnimator>& type);

private:
    struct Flight {
        Handle<GoalObjectUI> goalIcon;
        int items = 0; // more than one only in an avalanche
        float progress = 0.0f; // how much of the goal is done with them, 0..1
    };

    void OnGoalCollected(const std::string& id);
    /// A new one, unless too many are under way and one of them goes to that icon.
    Flight& FlightTo(const Handle<GoalObjectUI>& goalIcon);
    Fibers::Routine Fly(Ref<Flight> flight, float delay);
    Handle<SceneObject> TakeCopy(const GoalObjectUI& goalIcon);
    void Land(const Flight& flight);

    Ref<IPersistentObjectPool> pool;
    GoalIcons* visualGoalsById = nullptr;
    const ILevelGoals* goals = nullptr;
    bool isBonusLevel = false;
    float delayThisFrame = 0.0f; // seconds
    std::vector<Ref<Flight>> flights; // waiting or under way
    FiberRunner animationRunner{Fibers::FiberBucket::Manual};
    Subscription goalCollected;
};

} // namespace Client::Quarlow
