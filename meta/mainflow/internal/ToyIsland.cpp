/*
 * Moves the camera and the toys of a decorative scene. `Start` records the camera's angle and how
 * each toy stands, and `Update` works out every pose from the age alone, so errors don't add up
 * from frame to frame.
 */
#include "meta/mainflow/internal/ToyIsland.h"

#include "engine/core/Clock.h"
#include "engine/math/Numbers.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"

#include <algorithm>
#include <cmath>

namespace Client::MainFlow {

using Engine::Pi;
using Engine::Quaternion;

namespace {

constexpr float SwingDegrees = 14.0f;
constexpr double SwingSeconds = 22.0;
/// Width to height of the screen that the camera is set up for.
constexpr float AuthoredAspect = 540.0f / 1168.0f;

// A toy's turn, in seconds.
constexpr double BetweenTurns = 1.7;
// Shorter than the time between turns, so only one toy is in the air at once.
constexpr float Flight = 1.25f;
constexpr float GrowsAgainAt = 3.0f;
constexpr float Growing = 0.4f;

constexpr float HopHeight = 1.9f;
/// The part of the flight after which the toy is level with the lawn again, over the hole.
constexpr float OverHoleAt = 0.7f;
constexpr float TumbleDegrees = 320.0f;
constexpr float SmallestScale = 0.001f;

} // namespace

void ToyIsland::Start()
{
    // Must be read before the first `FitCamera`, which overwrites it. Fitting starts from this
    // value each time, so the angle doesn't grow with every frame.
    authoredFieldOfView = camera->fieldOfView;
    for (const auto& child : hoppers->Children()) {
        Transform& transform = child->GetTransform();
        // Of the rotation only the heading is kept; a toy's tilt is lost with its first pose.
        toys.push_back(
            {transform, transform.LocalPosition(), transform.LocalRotation().EulerAngles().y, transform.LocalScale()});
    }
    FitCamera();
}

void ToyIsland::Update()
{
    age += Engine::Clock::FrameTime();
    FitCamera();
    const auto swing = static_cast<float>(std::sin(2.0 * Pi * age / SwingSeconds));
    crane->SetLocalRotation(Quaternion::Euler(0.0f, SwingDegrees * swing, 0.0f));

    // A toy is whole again 3.4 seconds after its turn began, which is just the round of two toys.
    // With a single one the round would end before it grows back.
    const double round = BetweenTurns * static_cast<double>(toys.size());
    for (size_t i = 0; i < toys.size(); ++i) {
        // The first turns begin at 0.85, 2.55 and 4.25 seconds; until then a toy stands as
        // authored.
        const double sinceFirstTurn = age - BetweenTurns * (static_cast<double>(i) + 0.5);
        if (sinceFirstTurn >= 0.0)
            toys[i].Pose(static_cast<float>(std::fmod(sinceFirstTurn, round)));
    }
}

void ToyIsland::FitCamera() const
{
    const float widening = std::max(AuthoredAspect / camera->Aspect(), 1.0f);
    // Scales the tangent, not the angle, to keep the visible width: at half the authored aspect,
    // 40 degrees become about 72. Wider screens keep the authored angle.
    const float halfHeight = std::tan(authoredFieldOfView * 0.5f * Engine::DegreesToRadians) * widening;
    camera->fieldOfView = 2.0f * std::atan(halfHeight) * Engine::RadiansToDegrees;
}

void ToyIsland::Hopper::Pose(float seconds) const
{
    Vector3 position = home;
    Quaternion rotation = Quaternion::Euler(0.0f, heading, 0.0f);
    float size = 1.0f;
    if (seconds < Flight) {
        const float way = seconds / (Flight * OverHoleAt);
        // The way goes on past 1 while the toy falls; without the limit, the power of a negative
        // number would give NaN.
        position = home * std::pow(1.0f - std::min(way, 1.0f), 1.4f);
        // Peaks at 1.9 after 0.44 seconds, is 0 at 0.875 and about -4.65 at the end. The toy's own
        // height is ignored, so the lawn lies at 0.
        position.y = 4.0f * HopHeight * way * (1.0f - way);
        // Level, and across the way to the hole. A toy at the origin would have no such axis.
        const Vector3 axis = Cross(home, Vector3::Up).Normalized();
        rotation = Quaternion::AngleAxis(TumbleDegrees * seconds / Flight, axis) * rotation;
        // The bounds are reversed: the size falls from 1 at 0.875 seconds to 0 at 1.25.
        size = Engine::InverseLerp(Flight, Flight * OverHoleAt, seconds);
    } else {
        const float grown = Engine::InverseLerp(GrowsAgainAt, GrowsAgainAt + Growing, seconds);
        // Swells to about 1.1 before it settles at 1.
        size = grown + 0.5f * std::sin(grown * Pi);
    }
    transform->SetLocalPosition(position);
    transform->SetLocalRotation(rotation);
    transform->SetLocalScale(scale * std::max(size, SmallestScale));
}

void ToyIsland::Describe(TypeDescription<ToyIsland>& type)
{
    type.Is<Component>()
        .Stored<&ToyIsland::camera>("camera")
        .Stored<&ToyIsland::crane>("crane")
        .Stored<&ToyIsland::hoppers>("hoppers");
}

} // namespace Client::MainFlow
