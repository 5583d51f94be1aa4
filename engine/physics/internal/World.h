#pragma once

#include "engine/physics/Physics.h"
#include "engine/physics/internal/ColliderIndex.h"
#include "engine/physics/internal/Shapes.h"
#include "engine/physics/internal/Simulation.h"
#include "engine/physics/internal/TriggerWatch.h"

#include <cstdint>
#include <span>
#include <vector>

namespace Engine {

struct Contact;
class SceneObject;

/// One step, from moved transforms to notices.
class Physics::World {
public:
    ColliderIndex index;
    Simulation simulation{index};
    TriggerWatch triggers{index};
    MeshShapes meshShapes;
    double time = 0.0; // that the steps have reached

    void Add(Collider& collider);
    void Remove(Collider& collider);
    void Add(Body& body);
    void Remove(Body& body);
    void SetKinematic(Body& body, bool kinematic);
    /// Whom it meets has changed.
    void MarkRefiltered(Body& body);

    void Step(float seconds, int solverIterations, Vector3 gravity);
    /// Nearest centre first. Good until the next question.
    std::span<Collider::State* const> Overlap(Vector3 center, float radius, uint32_t layers);
    std::optional<RayHit> Cast(Vector3 origin, Vector3 direction, float length, uint32_t layers);

private:
    void TakeOver();
    /// Brings a dynamic body to where code has put it.
    void FollowTransform(Body::State& body);
    void WritePoses();
    void Notify();

    std::vector<Collider::State*> overlapping;
};

} // namespace Engine
