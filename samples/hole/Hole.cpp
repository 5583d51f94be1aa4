/*
 * Moves a hole over the ground, drags loose bodies into it and grows it by what it swallows. Step
 * steers, grows, reopens the ground and pulls; trigger notices decide which bodies are pulled, and
 * Update turns sunken props into points, which Grow spends in a later Step. The object's
 * horizontal scale is the diameter, so the rim and the trigger areas are built once for diameter 1
 * and follow. Build must come first, since Step uses the ground it stores.
 */
#include "samples/hole/Hole.h"

#include "engine/core/Clock.h"
#include "engine/core/Numbers.h"
#include "engine/device/Screen.h"
#include "engine/input/Input.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/render/Material.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "samples/hole/GroundBoxes.h"
#include "samples/hole/HoleTuning.h"
#include "samples/hole/Prop.h"

#include <algorithm>
#include <cmath>
#include <fmt/format.h>

using namespace Engine;

namespace HoleSample {

namespace {

constexpr float DragRange = 0.05f; // of the screen's height, for full speed

void AddRestingBody(SceneObject& object)
{
    auto& body = object.AddComponent<Body>();
    body.SetKinematic(true);
    body.SetUsesGravity(false);
}

/// An upright capsule trigger on an object of its own, so that its notices are not mixed up with others.
CapsuleCollider& AddArea(SceneObject& object, float radius)
{
    AddRestingBody(object);
    auto& capsule = object.AddComponent<CapsuleCollider>();
    capsule.SetTrigger(true);
    // The capsule spans heights from -2.5 to 0.5 whatever the hole's diameter, as Resize leaves
    // the vertical scale at 1.
    capsule.SetCenter({0.0f, HoleTuning::PullMiddle, 0.0f});
    capsule.SetRadius(radius);
    capsule.SetHeight(HoleTuning::PullHeight);
    return capsule;
}

/// Boxes from the opening's edge outwards; they also are the wall of the shaft.
void AddRim(SceneObject& parent)
{
    const auto surface = MakeRef<SurfaceMaterial>();
    surface->friction = HoleTuning::RimFriction;
    const float radius = 0.5f;
    const float outer = radius * HoleTuning::RimReach;
    const float middle = (radius + outer) * 0.5f;
    // The length of one segment on the circle halfway between both edges: 1.5 * 2 * Pi / 64, about
    // 0.147. A box 2 wide round that circle has its inner face at 0.5, the edge of the opening.
    const float arc = middle * 2.0f * Pi / HoleTuning::RimSegments;
    for (int i = 0; i < HoleTuning::RimSegments; ++i) {
        const float angle = static_cast<float>(i) * 2.0f * Pi / HoleTuning::RimSegments;
        SceneObject& segment = Scene::Create(fmt::format("ColliderSegment_{}", i), &parent);
        segment.GetTransform().SetLocalPosition({middle * std::cos(angle), 0.0f, middle * std::sin(angle)});
        segment.GetTransform().SetLocalEulerAngles({0.0f, -angle * 180.0f / Pi, 0.0f});
        AddRestingBody(segment);
        auto& box = segment.AddComponent<BoxCollider>();
        box.SetCenter({0.0f, HoleTuning::RimDepth * -0.5f, 0.0f});
        box.SetSize({outer - radius, HoleTuning::RimDepth, arc});
        box.SetSurface(surface);
    }
}

int PointsFor(float size)
{
    struct Rule {
        float largest;
        int points;
    };
    // The limits are inclusive and the first that fits counts: a size of 1.0 gives 2 points, 1.2
    // gives 4.
    for (const Rule& rule : {Rule{0.5f, 1}, Rule{1.0f, 2}, Rule{1.5f, 4}, Rule{2.0f, 8}, Rule{3.0f, 15}}) {
        if (size <= rule.largest)
            return rule.points;
    }
    return 25;
}

} // namespace

void Hole::Build(GroundBoxes& groundBoxes, Vector2 mapSize)
{
    ground = groundBoxes;
    reach = mapSize * 0.5f;
    AddRim(GetSceneObject());
    AddArea(GetSceneObject(), HoleTuning::PullRadius);
    SceneObject& wakeArea = Scene::Create("WakeArea", &GetSceneObject());
    AddArea(wakeArea, HoleTuning::WakeRadius);
    wakeArea.AddComponent<WakeArea>();
    sizeBefore = HoleTuning::Sizes.front();
    // Marks the growth as finished, so Grow leaves the size alone until a level is gained.
    growing = HoleTuning::GrowthTime;
    Resize(sizeBefore);
}

void Hole::Resize(float value)
{
    diameter = value;
    GetTransform().SetLocalScale({value, 1.0f, value});
}

// Values beyond the table end up at its nearest end. A growth under way is ended, or Grow would go
// on blending from the old size; points are kept.
void Hole::SetLevel(int value)
{
    level = std::clamp(value, 0, static_cast<int>(HoleTuning::Sizes.size()) - 1);
    Resize(HoleTuning::Sizes[static_cast<size_t>(level)]);
    growing = HoleTuning::GrowthTime;
}

Vector2 Hole::Steering()
{
    Vector2 direction = {Input::HorizontalAxis(), Input::VerticalAxis()};
    if (Input::PointerWentDown())
        dragStart = Input::PointerPosition();
    if (Input::IsPointerHeld())
        direction = (Input::PointerPosition() - dragStart) / (DragRange * static_cast<float>(Screen::Height()));
    const float length = direction.Length();
    return length > 1.0f ? direction / length : direction;
}

void Hole::Step()
{
    // Moving and growing come first, so that the ground and the shader get the place and size of
    // this same step.
    Move(Steering());
    Grow();
    const Vector3 position = GetTransform().Position();
    ground->Open({position.x, position.z}, diameter);
    ShaderGlobals::SetVector("GLOBAL_HoleCenterAndRadius", {position.x, position.y, position.z, diameter * 0.5f});
    Pull();
}

void Hole::Move(Vector2 steering)
{
    const float step = Clock::FrameTime();
    const float top = HoleTuning::Speeds[static_cast<size_t>(level)] * steering.Length();
    // In a step of 0.02 seconds the speed changes by at most 0.6, so reaching 4.0 from rest takes
    // seven steps.
    speed = MoveTowards(speed, top, HoleTuning::Acceleration * step);
    const Vector2 way = steering.Normalized() * speed * step;
    Vector3 position = GetTransform().Position();
    const float radius = diameter * 0.5f;
    // Keeps the whole hole on the map: a reach of 15 and a radius of 0.7 let the middle go to
    // 14.3. The map must be at least as wide as the hole, or the bounds of std::clamp would cross.
    position.x = std::clamp(position.x + way.x, radius - reach.x, reach.x - radius);
    position.z = std::clamp(position.z + way.y, radius - reach.y, reach.y - radius);
    GetTransform().SetPosition(position);
}

// Gains at most one level a step and carries surplus points over: 13 points on level 0 give level
// 1 with 3 left. The last level has no entry in PointsToGrow, so it is never passed. Growth starts
// from the current diameter, which avoids a jump if the previous one was still running.
void Hole::Grow()
{
    const auto next = static_cast<size_t>(level);
    if (next < HoleTuning::PointsToGrow.size() && points >= HoleTuning::PointsToGrow[next]) {
        points -= HoleTuning::PointsToGrow[next];
        ++level;
        sizeBefore = diameter;
        growing = 0.0f;
    }
    if (growing >= HoleTuning::GrowthTime)
        return;
    growing = std::min(growing + Clock::FrameTime(), HoleTuning::GrowthTime);
    const float part = growing / HoleTuning::GrowthTime;
    // Smoothstep, slow at both ends: from 1.4 to 1.9, a quarter of the time gives about 1.48 and
    // half of it 1.65.
    Resize(Lerp(sizeBefore, HoleTuning::Sizes[static_cast<size_t>(level)], part * part * (3.0f - 2.0f * part)));
}

void Hole::Pull()
{
    const Vector3 pivot = GetTransform().Position() + Vector3::Up * HoleTuning::PullPivot;
    std::vector<Handle<Body>> gone;
    for (auto& [body, state] : pulled) {
        if (!body || !body->IsActiveAndEnabled()) {
            // Removed only after the loop, which is still walking the map.
            gone.push_back(body);
            continue;
        }
        const Vector3 position = body->GetTransform().Position();
        const Vector3 towards = (pivot - position).Normalized();
        // With a step of 0.02 seconds this is 15 at height 0 and 45 at height -1.
        const float pull = HoleTuning::PullAcceleration * (std::abs(position.y) + 0.5f) * Clock::FrameTime();
        // At least half of the pull goes downwards, even for a body that is already below the
        // pivot.
        const float down = std::clamp(std::abs(towards.y), 0.5f, 5.0f);
        body->Add({pull * towards.x, -pull * down, pull * towards.z}, Force::Acceleration);
        PullStuck(*body, state.seconds);
        state.seconds += Clock::FrameTime();
    }
    for (const Handle<Body>& body : gone)
        pulled.Remove(body);
}

// Adds to the pull for bodies that stay too long, and aims at the hole's own position instead of
// the deeper pivot. After 1.25 seconds the share is 0.5, so a body sinking at 0.4 gets 12.5 + 2 =
// 14.5. The local sinking is that speed and hides the list of the same name.
void Hole::PullStuck(Body& body, float seconds)
{
    if (seconds < HoleTuning::StuckAfter)
        return;
    const float share = InverseLerp(HoleTuning::StuckAfter, HoleTuning::StrongestAfter, seconds);
    const float sinking = std::clamp(-body.Velocity().y, 0.0f, 1.0f);
    const float pull = HoleTuning::StrongestPull * share + HoleTuning::SinkingPull * sinking;
    const Vector3 towards = (GetTransform().Position() - body.GetTransform().Position()).Normalized();
    const float down = std::clamp(std::abs(towards.y), 0.5f, 5.0f);
    body.Add({pull * towards.x, -pull * down, pull * towards.z}, Force::Acceleration);
}

void Hole::TriggerEntered(Collider& other)
{
    const Handle<Body> body = other.AttachedBody();
    // Props stay kinematic until they wake, and forces do not move kinematic bodies.
    if (!body || body->IsKinematic())
        return;
    pulled[body].inside.Add(other);
    const Vector3 pivot = GetTransform().Position() + Vector3::Up * HoleTuning::PullPivot;
    // Tops up slow bodies with a push towards the pivot, regardless of mass: one moving at 0.4
    // gets 1.1 more.
    const float missing = HoleTuning::SlowestPull - body->Velocity().Length();
    if (missing > 0.0f) {
        const Vector3 towards = (pivot - body->GetTransform().Position()).Normalized();
        body->Add(towards * missing, Force::VelocityChange);
    }
    const Handle<Prop> prop = body->GetSceneObject().Find<Prop>();
    if (prop && std::find(sinking.begin(), sinking.end(), prop) == sinking.end())
        sinking.push_back(prop);
}

void Hole::TriggerLeft(Collider& other)
{
    const Handle<Body> body = other.AttachedBody();
    Pulled* const found = body ? pulled.Find(body) : nullptr;
    if (!found)
        return;
    // A body with several colliders stays until the last one is out. Its entry then goes with the
    // time it holds, so a return starts again from 0.
    found->inside.Remove(other);
    if (found->inside.IsEmpty())
        pulled.Remove(body);
}

void Hole::Update()
{
    Swallow();
}

// Props pass through two lists. One in sinking earns its points once it is wholly below the ground
// and moves to falling, where it stays in the scene until it is deeper than the visible shaft and
// is destroyed. Leaving the pull does not take a prop off sinking, and handles whose prop no
// longer exists are dropped from both.
void Hole::Swallow()
{
    std::erase_if(sinking, [this](const Handle<Prop>& prop) {
        if (!prop)
            return true;
        if (!prop->IsBelowGround())
            return false;
        ++swallowedCount;
        points += PointsFor(prop->Size());
        falling.push_back(prop);
        return true;
    });
    std::erase_if(falling, [](const Handle<Prop>& prop) {
        const bool isOut = prop && prop->GetTransform().Position().y < -HoleTuning::ShaftDepth;
        if (isOut)
            Scene::Destroy(prop->GetSceneObject());
        return isOut || !prop;
    });
}

void WakeArea::TriggerEntered(Collider& other)
{
    // The collider may sit on a child object, so the prop is looked for upwards from it.
    if (const Handle<Prop> prop = other.GetSceneObject().FindAbove<Prop>())
        prop->WakeUp();
}

} // namespace HoleSample
