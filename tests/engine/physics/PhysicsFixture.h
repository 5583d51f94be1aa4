/*
 * Gives physics tests a host, makers for common objects and a component that records events. The
 * makers build on each other: Make places an object, MakeBox adds a collider, MakeBody adds a body
 * and MakeResting puts that body to rest. A test then lets the host run and reads the body or a
 * Listener.
 */
#pragma once

#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/Contact.h"
#include "engine/physics/Physics.h"
#include "engine/physics/SphereCollider.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/testing/TestHost.h"

#include <gtest/gtest.h>

#include <optional>
#include <string>
#include <vector>

namespace Engine {

/// Writes down what its object is told, by the name of the other's object.
class Listener final : public Component {
public:
    // A ball that comes and goes reads "+Ball -Ball ", so order and number can be checked in one
    // comparison.
    void TriggerEntered(Collider& other) override { heard += "+" + other.GetSceneObject().Name() + " "; }
    void TriggerLeft(Collider& other) override { heard += "-" + other.GetSceneObject().Name() + " "; }
    void ContactBegan(const Contact& contact) override
    {
        // Keeps the first contact only, as later ones would overwrite the values of the impact.
        if (!firstContact)
            firstContact = Touch{contact.other.Name(), contact.point, contact.normal, contact.relativeVelocity};
    }

    /// What was told since the last time.
    std::string Heard() { return std::exchange(heard, {}); }

    // Holds the name rather than a reference, so it can be read after the other object is gone.
    struct Touch {
        std::string other;
        Vector3 point;
        Vector3 normal;
        Vector3 relativeVelocity;
    };
    std::optional<Touch> firstContact;

private:
    std::string heard;
};

struct PhysicsTest : testing::Test {
    TestHost host;

    /// Here everything meets everything, whatever the project's table says.
    PhysicsTest() { Layers::Restart(); }
    // The table outlasts a test, so changes made in one must not reach the next.
    ~PhysicsTest() override { Layers::Restart(); }

    // The position counts from the parent, if there is one.
    static SceneObject& Make(std::string name, Vector3 position, SceneObject* parent = nullptr)
    {
        SceneObject& object = Scene::Create(std::move(name), parent);
        object.GetTransform().SetLocalPosition(position);
        return object;
    }
    static BoxCollider& MakeBox(std::string name, Vector3 position, Vector3 size = Vector3::One)
    {
        auto& box = Make(std::move(name), position).AddComponent<BoxCollider>();
        box.SetSize(size);
        return box;
    }
    /// A dynamic box of edge length 1, unless made otherwise.
    static Body& MakeBody(std::string name, Vector3 position, Vector3 size = Vector3::One)
    {
        return MakeBox(std::move(name), position, size).GetSceneObject().AddComponent<Body>();
    }
    static Body& MakeResting(std::string name, Vector3 position, Vector3 size = Vector3::One)
    {
        Body& body = MakeBody(std::move(name), position, size);
        // Kinematic first, so that gravity has no hold on the body when it is put to sleep.
        body.SetKinematic(true);
        body.Sleep();
        return body;
    }
    /// Its top is the plane y = 0.
    static BoxCollider& MakeGround(float width = 20.0f)
    {
        // The box is 1 high, so its middle has to be half of that below the plane.
        return MakeBox("Ground", {0.0f, -0.5f, 0.0f}, {width, 1.0f, width});
    }
    // In world space, also for a component on a child.
    static float HeightOf(const Component& component) { return component.GetTransform().Position().y; }
};

} // namespace Engine
