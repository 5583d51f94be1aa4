/*
 * Makes a duck flee from the hole. The routine starts the animation, looks for a target, gives the
 * motor a path straight to it and then waits frame by frame for arrival, while it follows changes
 * between land and water. The search draws random cells and ranks them by ducklings near the way
 * and by places that other ducks are bound for. Without a target the routine ends with the
 * animation started and no new path.
 */
#include "content/creatures/internal/DuckScaredLogic.h"

#include "content/creatures/CharacterMotor.h"
#include "content/creatures/DuckSettings.h"
#include "content/creatures/DucklingLogic.h"
#include "content/creatures/internal/OnTheGround.h"
#include "content/props/WaterArea.h"
#include "engine/animation/Animator.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Layers.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "level/hole/IHole.h"
#include "level/hole/IHoleSizeProgression.h"
#include "level/world/Element.h"
#include "level/world/IElements.h"
#include "level/world/MainWorld.h"

#include <algorithm>
#include <utility>

namespace Client {

using KorvaneModules::Quarlow::Element;

namespace {

constexpr int FleeSamples = 20;
constexpr int FramesBetweenSplashes = 20;
constexpr float SplashSize = 1.5f;
constexpr float HalfWidth = 0.4f; // of the duck
constexpr float DucklingRoom = 0.7f; // between its middle and a duckling's

// Measures to the closest spot on the way itself, not on the endless line through it. For a way
// from 0 to 4 on one axis, a point at 2 and 0.5 to the side is 0.5 away, which is near under 0.7;
// a point at 6 is clamped to the end and is 2 away. The lower bound keeps a way of length zero
// from dividing by zero.
bool IsNearWay(Vector3 point, Vector3 from, Vector3 to, float distance)
{
    const Vector3 way = Creatures::OnTheGround(to - from);
    const Vector3 offset = Creatures::OnTheGround(point - from);
    const float along = Engine::Clamp01(Dot(offset, way) / std::max(Dot(way, way), 1e-6f));
    return Distance(offset, way * along) < distance;
}

} // namespace

DuckScaredLogic::DuckScaredLogic(Transform& duckTransform, Handle<CharacterMotor> characterMotor,
    Handle<Engine::Animator> animator, float animationTransitionTime, Ref<DuckSettings> settings,
    Ref<KorvaneModules::Quarlow::ILevelPlayServices> levelPlayServices,
    std::function<bool()> isSizeConditionForCollectionSatisfied)
    : duckTransform(duckTransform)
    , characterMotor(characterMotor)
    , animator(animator)
    , animationTransitionTime(animationTransitionTime)
    , settings(std::move(settings))
    , levelPlayServices(std::move(levelPlayServices))
    , isSizeConditionForCollectionSatisfied(std::move(isSizeConditionForCollectionSatisfied))
{
}

Fibers::Routine DuckScaredLogic::ScaredLogic()
{
    ShowFlight();
    const std::optional<Vector3> target =
        FindRandomFleePositionInRadius(FleeSamples, levelPlayServices->HoleSizeProgression().CurrentSize());
    if (!target)
        co_return;
    characterMotor->UpdatePath({duckTransform.Position(), *target});
    bool isSwimming = static_cast<bool>(waterArea);
    for (int frame = 0; !characterMotor->HasArrived(); ++frame) {
        // Fades again just when the duck has crossed the water's edge, not each frame.
        if (isSwimming != static_cast<bool>(waterArea)) {
            isSwimming = !isSwimming;
            ShowFlight();
        }
        // The count runs on land as well: a duck that enters the water at frame 25 splashes first
        // at 40.
        if (waterArea && frame % FramesBetweenSplashes == 0)
            waterArea->EmitSplash(duckTransform.Position(), duckTransform.Forward(), SplashSize);
        co_yield Fibers::NextFrame;
    }
}

void DuckScaredLogic::ShowFlight() const
{
    animator->CrossFade(
        waterArea ? "ReactionSwimming_loop" : "FastWalk_loop", animationTransitionTime, Engine::Random::Value());
}

std::optional<Vector3> DuckScaredLogic::FindRandomFleePositionInRadius(int maxSamples, float holeSize) const
{
    const auto& world = dynamic_cast<const KorvaneModules::Quarlow::MainWorld&>(levelPlayServices->World());
    const Vector3 start = duckTransform.Position();
    // One length is drawn for all samples. Size 3 and a range of 2 to 4 give 3.5 to 5.5.
    const float radius = holeSize * 0.5f
        + (isSizeConditionForCollectionSatisfied()
                ? Engine::Random::Range(settings->scaredMinSearchRadius, settings->scaredMaxSearchRadius)
                : Engine::Random::Range(settings->annoyedMinSearchRadius, settings->annoyedMaxSearchRadius));
    // A duckling just past the end of the way can still be too close to it, hence the extra room.
    const std::vector<Vector3> ducklings = DucklingsWithin(radius + DucklingRoom);
    const std::vector<Vector3> ducks = PlacesOfOtherDucks();
    std::optional<Vector3> overDuck;
    // The first round looks away from the hole, the second in all directions. A clear way is taken
    // at once; one over ducklings is kept until its round ends, and so wins over a clear way in
    // the second round. A place that another duck is bound for is the last resort after both.
    for (const bool isCornered : {false, true}) {
        std::optional<Vector3> overDucklings;
        for (int i = 0; i < maxSamples; ++i) {
            const Vector3 way = isCornered ? Creatures::TurnedWithinCone(Vector3::Right * radius, 360.0f)
                                           : GetRandomPositionInCone(radius, settings->scaredMaxFleeAngle);
            const KorvaneModules::Quarlow::Coord cell = Creatures::CellAimedAt(start + way);
            const Vector3 target = cell.GetCenterAsVector3();
            if (!world.IsCoordinateInWorld(cell) || !world.IsWayOnMap(start, target, HalfWidth))
                continue;
            // Two half widths make 0.8, the room that two ducks need side by side.
            if (std::ranges::any_of(ducks, [&](Vector3 duck) { return Distance(duck, target) < 2.0f * HalfWidth; })) {
                overDuck = overDuck.value_or(target);
                continue;
            }
            if (std::ranges::none_of(
                    ducklings, [&](Vector3 duckling) { return IsNearWay(duckling, start, target, DucklingRoom); }))
                return target;
            overDucklings = target;
        }
        if (overDucklings)
            return overDucklings;
    }
    return overDuck;
}

std::vector<Vector3> DuckScaredLogic::DucklingsWithin(float distance) const
{
    std::vector<Vector3> places;
    for (const Handle<Engine::Collider>& near : Engine::Physics::OverlapSphere(
             duckTransform.Position(), distance, Engine::Layers::Mask("CollectableObjects"))) {
        if (near->GetSceneObject().Find<DucklingLogic>())
            places.push_back(near->GetTransform().Position());
    }
    return places;
}

// Takes destinations, not present places, so that ducks fleeing together do not pick the same
// spot. The others are found by this duck's own element id, which needs an entry among the active
// elements. Its own motor is left out, or its last destination would count as taken.
std::vector<Vector3> DuckScaredLogic::PlacesOfOtherDucks() const
{
    std::vector<Vector3> places;
    const std::string& id = duckTransform.GetSceneObject().Find<Element>()->Id();
    for (const Handle<Element>& duck : *levelPlayServices->World().Elements().ActiveElementsById().Find(id)) {
        const Handle<CharacterMotor> motor = duck->GetSceneObject().Find<CharacterMotor>();
        if (motor != characterMotor)
            places.push_back(Creatures::OnTheGround(motor->Destination()));
    }
    return places;
}

Vector3 DuckScaredLogic::GetRandomPositionInCone(float radius, float maxAngleInDegrees) const
{
    const Vector3 away = (duckTransform.Position() - levelPlayServices->Hole().WorldPosition()).Normalized();
    return Creatures::TurnedWithinCone(away, maxAngleInDegrees) * radius;
}

} // namespace Client
