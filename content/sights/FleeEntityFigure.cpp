/*
 * Moves the visible figure apart from the entity it belongs to, which jumps to new spots in an
 * instant. LateUpdate() compares the entity's Spot() with the one last seen; a difference starts a
 * leap from wherever the figure is now. Until leapDone reaches 1, Leap() sets place, afterwards
 * Stand() does, and place is then written to the transform in every frame, because a child would
 * otherwise be carried along by its parent.
 */
#include "content/sights/FleeEntityFigure.h"

#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/math/Numbers.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"

#include <cmath>
#include <string>
#include <utility>

using Engine::Vector3;

namespace {

constexpr float TurnSpeed = 900.0f; // degrees a second
constexpr float FadeSeconds = 0.1f;

} // namespace

void FleeEntityFigure::Start()
{
    // Read from the transform and not from Spot(), whose height is right only once the entity's
    // own Start() has run.
    spot = place = entity->GetTransform().Position();
}

void FleeEntityFigure::LateUpdate()
{
    if (entity->Spot() != spot) {
        spot = entity->Spot();
        // In the middle of a leap this is a point in the air, so a second flight goes on from
        // there without a jerk.
        takeOff = place;
        leapDone = 0.0f;
    }
    if (leapDone < 1.0f)
        Leap();
    else
        Stand();
    GetTransform().SetPosition(place);
}

void FleeEntityFigure::Leap()
{
    // A leap of 0.5 seconds advances by 0.2 in a frame of 0.1 seconds. A length of 0 or less lands
    // at once instead of dividing by it.
    leapDone = leapSeconds > 0.0f ? Engine::Clamp01(leapDone + Engine::Clock::FrameTime() / leapSeconds) : 1.0f;
    // The sine is 0 at both ends and 1 halfway, where the figure is leapHeight above the straight
    // line.
    place = Lerp(takeOff, spot, leapDone) + Vector3::Up * (leapHeight * std::sin(leapDone * Engine::Pi));
    TurnTowards(spot);
    Show("Leap");
}

void FleeEntityFigure::Stand()
{
    // The entity swings as far below its spot as above: that is two hops.
    place = spot + Vector3::Up * std::abs(entity->GetTransform().Position().y - spot.y);
    const bool isAfraid = entity->player && entity->CurrentState() != FleeEntity::State::Idle;
    if (isAfraid)
        TurnTowards(entity->player->Position());
    Show(isAfraid ? "Afraid" : "Idle");
}

void FleeEntityFigure::TurnTowards(Vector3 point)
{
    const Vector3 direction = Vector3{point.x - place.x, 0.0f, point.z - place.z}.Normalized();
    // Straight above or below the point there is no direction to face, as at the end of a leap; it
    // keeps its rotation.
    if (direction == Vector3::Zero)
        return;
    GetTransform().SetRotation(RotateTowards(GetTransform().Rotation(), Engine::Quaternion::LookRotation(direction),
        TurnSpeed * Engine::Clock::FrameTime()));
}

void FleeEntityFigure::Show(std::string_view state)
{
    // Called in every frame, but a fade begins only when the state changes. Pass string literals:
    // shownState keeps just a view of the text.
    if (std::exchange(shownState, state) != state)
        animator->CrossFadeInSeconds(std::string(state), FadeSeconds);
}

void FleeEntityFigure::Describe(Engine::TypeDescription<FleeEntityFigure>& type)
{
    type.Is<Engine::Component>()
        .Stored<&FleeEntityFigure::entity>("entity")
        .Stored<&FleeEntityFigure::animator>("animator")
        .Stored<&FleeEntityFigure::leapSeconds>("leapSeconds")
        .Stored<&FleeEntityFigure::leapHeight>("leapHeight");
}
