#pragma once

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/internal/Bullet.h"

#include <BulletCollision/CollisionShapes/btCompoundShape.h>
#include <BulletCollision/CollisionShapes/btStridingMeshInterface.h>
#include <BulletDynamics/Dynamics/btRigidBody.h>

#include <cstdint>
#include <memory>
#include <vector>

struct btDbvtNode;

namespace Engine {

class Mesh;

/// A form round its own centre of mass, with the object's scale worked in.
struct Collider::Shape {
    Ref<Mesh> mesh; // that it was made from
    std::unique_ptr<btStridingMeshInterface> triangles; // of a form that is not convex
    std::unique_ptr<btCollisionShape> form;
    btTransform offset = btTransform::getIdentity(); // from the object's place and turn
    float volume = 1.0f;
};

/// Something in the simulation, with all that it needs to live.
struct SimulatedObject {
    std::unique_ptr<btCollisionObject> object;
    std::unique_ptr<btCompoundShape> compound;
    std::vector<std::shared_ptr<const Collider::Shape>> shapes;

    explicit operator bool() const { return object != nullptr; }
};

struct Collider::State {
    explicit State(Collider& collider)
        : collider(collider)
        , id(collider.UniqueId())
    {
    }

    Collider& collider;
    const uint32_t id;
    Body* body = nullptr; // that it belongs to

    bool isStale = true; // has to be looked at, whatever the transform says

    // As last seen
    uint32_t revision = 0;
    int layer = 0;
    Vector3 scale;

    std::shared_ptr<const Shape> shape;
    btTransform pose = btTransform::getIdentity(); // of the shape
    btVector3 lower{0, 0, 0}; // the upright box round it
    btVector3 upper{0, 0, 0};
    btDbvtNode* leaf = nullptr;
    bool leafIsTrigger = false;

    bool isReshaped = true;
    bool mustRejoin = false; // it meets others than before
    bool isChanged = false; // for the next simulation
    bool hasMoved = false; // since its touches were last worked out

    SimulatedObject fixed; // while it is solid and no part of a dynamic body
    std::vector<State*> touching; // a trigger and something else, kept on both sides, by id
};

struct Body::State {
    explicit State(Body& body)
        : body(body)
    {
    }

    Body& body;
    std::vector<Collider::State*> parts; // in order of joining
    uint32_t revision = 0; // of the transform, as last seen or written

    SimulatedObject dynamic; // while it is not kinematic
    std::vector<Collider::State*> solidParts; // of `dynamic`, by index
    btTransform centre = btTransform::getIdentity(); // of mass, from the object's place and turn
    btRigidBody* Rigid() const { return static_cast<btRigidBody*>(dynamic.object.get()); }

    // Until the next simulation
    bool isStale = false;
    bool hasTurnedDynamic = false;
    bool isAsleep = false; // what a body without `dynamic` answers
    btVector3 velocity{0, 0, 0};
    btVector3 angularVelocity{0, 0, 0};
    btVector3 force{0, 0, 0};
    btVector3 acceleration{0, 0, 0};
    btVector3 torque{0, 0, 0};
    btVector3 angularAcceleration{0, 0, 0};
    btVector3 torqueImpulse{0, 0, 0};

    btVector3 velocityBefore{0, 0, 0}; // the last solving
};

/// Whether the table of layers and the masks of both bodies let them notice each other.
bool Meet(const Collider::State& a, const Collider::State& b);

} // namespace Engine
