#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/core/OrderedSet.h"
#include "engine/core/Vector2.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Component.h"

#include <cstddef>
#include <vector>

namespace HoleSample {

class GroundBoxes;
class Prop;

/// The hole: a ring of boxes round an opening that moves, and a pull on whatever lies over it.
/// Steered by arrow keys, A, D, S, W, or by dragging.
class Hole final : public Engine::Component {
public:
    void Build(GroundBoxes& ground, Engine::Vector2 mapSize);

    float Diameter() const { return diameter; }
    int Level() const { return level; }
    /// At once as large as on that level.
    void SetLevel(int value);
    size_t SwallowedCount() const { return swallowedCount; }

    void Step() override;
    void Update() override;
    void TriggerEntered(Engine::Collider& other) override;
    void TriggerLeft(Engine::Collider& other) override;

private:
    Engine::Vector2 Steering();
    void Move(Engine::Vector2 steering);
    void Grow();
    void Pull();
    void PullStuck(Engine::Body& body, float seconds);
    void Swallow();
    void Resize(float value);

    Engine::Handle<GroundBoxes> ground;
    Engine::Vector2 reach; // of the middle, from the origin
    Engine::Vector2 dragStart;
    float speed = 0.0f;

    float diameter = 0.0f;
    float sizeBefore = 0.0f;
    float growing = 0.0f; // seconds since the last level
    int level = 0;
    int points = 0;

    struct Pulled {
        Engine::OrderedSet<Engine::Handle<Engine::Collider>> inside; // each may be reported more than once
        float seconds = 0.0f; // over the hole
    };
    Engine::OrderedMap<Engine::Handle<Engine::Body>, Pulled> pulled;
    std::vector<Engine::Handle<Prop>> sinking;
    std::vector<Engine::Handle<Prop>> falling; // swallowed, and perhaps still seen
    size_t swallowedCount = 0;
};

/// On the wider trigger round the hole: what comes near is let go.
class WakeArea final : public Engine::Component {
public:
    void TriggerEntered(Engine::Collider& other) override;
};

} // namespace HoleSample
