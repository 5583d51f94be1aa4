#pragma once

#include "engine/physics/internal/States.h"

#include <vector>

namespace Engine {

class ColliderIndex;

/// Keeps, for every trigger, who is inside. Works only for what has moved.
class TriggerWatch {
public:
    struct Pair {
        Handle<Collider> first;
        Handle<Collider> second;
    };

    explicit TriggerWatch(ColliderIndex& index)
        : index(index)
    {
    }

    /// Works out the touches of everything that has moved.
    void Update();
    /// Tells of a body once more to every trigger that it is in.
    void Announce(const Body::State& body);
    /// Without a notice: whoever holds it tests its handle.
    static void Forget(Collider::State& collider);

    std::vector<Pair> TakeLeft() { return std::exchange(left, {}); }
    std::vector<Pair> TakeEntered() { return std::exchange(entered, {}); }

private:
    void Update(Collider::State& collider);

    ColliderIndex& index;
    std::vector<Collider::State*> now;
    std::vector<Pair> left;
    std::vector<Pair> entered;
};

} // namespace Engine
