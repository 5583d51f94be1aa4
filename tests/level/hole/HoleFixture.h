/*
 * Sets up a hole that can be steered without a whole level. The constructor copies the hole out of
 * the main world, gives it its size progression, lays a flat ground and connects both through a
 * component that acts in each step. Tests then set a direction and let the host run, or place
 * boxes and walls on fitting layers.
 */
#pragma once

#include "engine/physics/BoxCollider.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/testing/TestHost.h"
#include "level/hole/HoleController.h"
#include "level/hole/HoleGroundCollidersSystem.h"
#include "level/hole/HoleSizeProgression.h"
#include "level/world/Element.h"
#include "level/world/PhysicalElement.h"

#include <gtest/gtest.h>

#include <string>

namespace Client::Quarlow {

/// Steers the hole in each step and opens the ground for it, as a level does.
class Steering final : public Component {
public:
    Handle<HoleController> hole;
    Handle<KorvaneModules::Quarlow::HoleGroundCollidersSystem> ground;
    Vector2 direction;

    void Step() override
    {
        hole->UpdateMovement(direction);
        // The hole moves first, so the ground opens at its new place; the other way round the
        // opening would lag one step behind.
        ground->UpdateColliders(hole->PositionInXZSpace(), hole->Size());
    }
};

/// The game's hole, as authored, on a free ground of 40 x 40.
struct HoleFixture : testing::Test {
    HoleFixture()
    {
        const auto world = Engine::Resources::Load<SceneObject>("Levels/Main/MainQuarlowWorld");
        hole = Engine::Scene::Copy(*world->FindDescendant("Hole")).Find<HoleController>();
        hole->Inject(*hole, growth);
        hole->GenerateHole({}, growth.CurrentSize());
        auto& ground =
            Engine::Scene::Create("Ground").AddComponent<KorvaneModules::Quarlow::HoleGroundCollidersSystem>();
        // Given before Initialize(), which lays out the cells of the ground.
        ground.colliderThickness = 1.0f;
        ground.Initialize(Engine::Box::FromSize({}, {40.0f, 0.0f, 40.0f}), growth);
        steering = Engine::Scene::Create("Steering").AddComponent<Steering>();
        steering->hole = hole;
        steering->ground = ground;
    }
    void Steer(Vector2 direction, float seconds)
    {
        // The direction stays set afterwards. A later host.Run() keeps steering until Steer() is
        // called with an empty direction.
        steering->direction = direction;
        host.Run(seconds);
    }
    /// A box that rests on the ground until it is woken.
    KorvaneModules::Quarlow::PhysicalElement& AddElement(Vector3 position, Vector3 size)
    {
        SceneObject& object = Engine::Scene::Create("Box");
        object.SetLayer(Engine::Layers::ByName("CollectableObjects"));
        object.GetTransform().SetPosition(position);
        // Raised by half the height, so the box stands on its position instead of being centred on
        // it.
        const Vector3 center = {0.0f, size.y * 0.5f, 0.0f};
        object.AddComponent<KorvaneModules::Quarlow::Element>().bounds = Engine::Box::FromSize(center, size);
        auto& collider = object.AddComponent<Engine::BoxCollider>();
        collider.SetCenter(center);
        collider.SetSize(size);
        auto& element = object.AddComponent<KorvaneModules::Quarlow::PhysicalElement>();
        // No Body is added by hand; it is looked up once the other components are there, and it
        // must be set before Initialize().
        element.physicsBody = object.Find<Engine::Body>();
        element.Initialize();
        return element;
    }
    // Unlike an element, a wall is centred on its position: with a height of 1 at y = 0 it reaches
    // from -0.5 to 0.5.
    void AddWall(Vector3 center, Vector3 size)
    {
        SceneObject& object = Engine::Scene::Create("Wall");
        object.SetLayer(Engine::Layers::ByName("MovementPhysics"));
        object.GetTransform().SetPosition(center);
        object.AddComponent<Engine::BoxCollider>().SetSize(size);
    }

    // Declared first, so it exists before the constructor creates any object and is destroyed
    // after all the other members.
    Engine::TestHost host;
    HoleSizeProgression growth{1, Engine::MakeRef<HoleSizesSetup>()};
    Handle<HoleController> hole;
    Handle<Steering> steering;
};

} // namespace Client::Quarlow
