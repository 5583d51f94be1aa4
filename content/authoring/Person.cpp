/*
 * Limits a pilot to what a player would have seen, and blurs its steering. Look refreshes what is
 * in view, adds it to what is remembered and draws a new steering error; Act then turns each
 * wanted direction by that error, delays it in a queue and drops it during a rest. Both draw from
 * one seeded generator, so a run repeats only if the calls come in the same order.
 */
#include "content/authoring/Person.h"

#include "engine/math/Numbers.h"
#include "engine/render/Camera.h"
#include "engine/scene/Transform.h"
#include "level/steering/ILevelCameras.h"
#include "level/world/Element.h"
#include "level/world/IElements.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/IWorld.h"

#include <cmath>
#include <numbers>
#include <utility>

namespace Client::Quarlow {

using namespace KorvaneModules::Quarlow;

namespace {

// Parts of the screen's height between which the HUD leaves the level free.
constexpr float BottomOfView = 0.12f;
constexpr float TopOfView = 0.88f;

bool IsOnScreen(const Engine::Camera& camera, Vector3 point)
{
    const Vector3 place = camera.WorldToViewport(point);
    // A point behind the camera can land within the screen's range too, hence the test of z.
    return place.z > 0.0f && place.x >= 0.0f && place.x <= 1.0f && place.y >= BottomOfView && place.y <= TopOfView;
}

} // namespace

Person::Person(const Habits& habits, int32_t seed)
    : habits(habits)
    , random(seed)
{
}

void Person::Look(ILevelPlayServices& level)
{
    // The list is filled on the first look only; from then on it just shrinks.
    if (!std::exchange(hasLooked, true)) {
        for (const Coord cell : level.World().WorldCoords())
            unexplored.push_back(cell.ToVector2() + Vector2{0.5f, 0.5f});
    }
    const Engine::Camera& camera = *level.Cameras().WorldCamera();
    std::erase_if(unexplored, [&](Vector2 cell) { return IsOnScreen(camera, {cell.x, 0.0f, cell.y}); });
    seen.Clear();
    for (const Handle<Element>& element : level.World().Elements().IterateElements()) {
        if (IsOnScreen(camera, element->GetTransform().Position())) {
            seen.Add(element);
            remembered.Add(element);
        }
    }
    // From -1 to 1: a draw of 0.75 gives 0.5, which at a largest error of 17 degrees is 8.5
    // degrees.
    const auto aside = static_cast<float>(random.NextDouble() * 2.0 - 1.0);
    error = aside * habits.largestError * std::numbers::pi_v<float> / 180.0f;
}

bool Person::Sees(const Handle<Element>& element) const
{
    return seen.Contains(element);
}

bool Person::Remembers(const Handle<Element>& element) const
{
    return remembered.Contains(element);
}

Vector2 Person::Act(Vector2 wanted)
{
    if (frame == 0) {
        const int rest = random.Next(0, habits.longestRest + 1);
        // The start is drawn after the length so that the rest ends within the period: a rest of
        // 40 frames starts at 140 at the latest.
        restFrom = random.Next(0, RestPeriod - rest + 1);
        restUntil = restFrom + rest;
    }
    const bool isResting = frame >= restFrom && frame < restUntil;
    frame = (frame + 1) % RestPeriod;

    const float cosine = std::cos(error) * habits.push;
    const float sine = std::sin(error) * habits.push;
    decided.push_back({wanted.x * cosine - wanted.y * sine, wanted.x * sine + wanted.y * cosine});
    // With lateBy at 15, the first 15 calls only fill the queue, and the 16th returns the first
    // direction.
    if (static_cast<int>(decided.size()) <= habits.lateBy)
        return {};
    const Vector2 now = decided.front();
    decided.pop_front();
    return isResting ? Vector2::Zero : now;
}

} // namespace Client::Quarlow
