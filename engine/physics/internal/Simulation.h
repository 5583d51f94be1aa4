#pragma once

#include "engine/physics/internal/States.h"

#include <memory>
#include <span>
#include <vector>

class btPersistentManifold;

namespace Engine {

class ColliderIndex;

/// What moves and what stops it. Only dynamic bodies are alive in here; everything else, resting props above all, is
/// scenery until it wakes, and scenery never moves: it is somewhere else in the next step.
class Simulation {
public:
    /// The beginning of a touch, from before it was solved. The normal points towards the first.
    struct Touch {
        Handle<Collider> first;
        Handle<Collider> second;
        btVector3 point;
        btVector3 normal;
        btVector3 relativeVelocity;
    };

    explicit Simulation(ColliderIndex& index);
    ~Simulation();

    /// Takes over colliders that have moved or changed in any other way, and bodies that are stale.
    void TakeOver(std::span<Collider::State* const> changed, std::span<Body::State* const> bodies);
    /// Called before a collider or body goes; what rested on it wakes up in the next step.
    void Remove(SimulatedObject object);

    void Step(float seconds, int solverIterations, Vector3 gravity);
    std::vector<Touch> TakeTouches() { return std::exchange(touches, {}); }

    /// Dynamic bodies, in order of waking.
    std::span<Body::State* const> Dynamic() const { return dynamic; }
    void Forget(Body::State& body);

private:
    struct Library;
    enum Mark { Unchanged = 0, Moved = 1, Leaving = 2 };

    void PlaceFixed(Collider::State& collider);
    void AddFixed(Collider::State& collider);
    void Build(Body::State& body);
    void WakeWhatTouched();
    static void AnchorTouches(btPersistentManifold& manifold);
    /// Whether something that stands still bears the part at this point.
    bool IsCarried(const btVector3& point, const Collider::State& part);
    void WakeWhatIsStruck(std::span<Collider::State* const> moved);
    void RemoveLeaving();
    void ApplyForces(Body::State& body, float seconds, const btVector3& gravity);
    static void OnTouch(btPersistentManifold* const& manifold);

    ColliderIndex& index;
    std::unique_ptr<Library> library;
    std::vector<Body::State*> dynamic;
    std::vector<SimulatedObject> leaving;
    std::vector<Touch> touches;
    bool hasMoved = false;
};

} // namespace Engine
