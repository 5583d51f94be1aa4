#pragma once

#include "engine/physics/internal/States.h"

#include <BulletCollision/BroadphaseCollision/btDbvt.h>

#include <cstdint>
#include <span>
#include <vector>

namespace Engine {

/// Knows where every collider is, follows the transforms, and answers who touches what, exactly.
/// Apart from the simulation, so that questions see changes at once and resting things cost nothing there.
class ColliderIndex {
public:
    void Add(Collider::State& collider);
    void Remove(Collider::State& collider);
    std::span<Collider::State* const> All() const { return all; }

    /// Looks at all transforms and forms that may have changed since the last time.
    void Refresh();
    /// The same whether anything is known to have changed or not, since layers and lives end without a sign. Gives
    /// those
    /// that have died.
    std::vector<Collider::State*> RefreshAll();
    /// The same for one collider.
    void Refresh(Collider::State& collider);
    /// The simulation has moved it.
    void Follow(Collider::State& collider);
    void SetBody(Collider::State& collider, Body* body);
    /// Something other than a transform has changed.
    void MarkStale() { isStale = true; }
    void MarkChanged(Collider::State& collider);
    /// The body has to be put together anew.
    void MarkStale(Body::State& body);
    void Forget(Body::State& body);
    /// What the simulation has to hear of, in the order in which it was found; forgets it.
    std::vector<Collider::State*> TakeChanged();
    std::vector<Body::State*> TakeStaleBodies();
    /// Those whose touches have to be worked out again; forgets them.
    std::vector<Collider::State*> TakeMoved();

    /// All whose box meets the given one, triggers only or solid ones too. Good until the next search.
    std::span<Collider::State* const> FindInBox(const btVector3& lower, const btVector3& upper, bool withSolid);
    /// All solid ones whose box the line may meet. Good until the next search.
    std::span<Collider::State* const> FindSolidOnLine(const btVector3& from, const btVector3& to);

    static bool Touch(
        const btCollisionShape& a, const btTransform& poseA, const btCollisionShape& b, const btTransform& poseB);

private:
    void PlaceLeaf(Collider::State& collider);

    std::vector<Collider::State*> all; // in order of joining
    std::vector<Collider::State*> changed;
    std::vector<Collider::State*> moved;
    std::vector<Body::State*> staleBodies;
    std::vector<Collider::State*> found;
    btDbvt solids;
    btDbvt triggers;
    btNodeStack stack;
    bool isStale = true;
    uint64_t movesSeen = 0;
};

} // namespace Engine
