#pragma once

#include "engine/core/Box.h"
#include "engine/physics/Body.h"
#include "engine/scene/Component.h"

namespace HoleSample {

/// Something that can fall in. It rests as part of the scenery until the hole or a neighbour wakes it.
class Prop final : public Engine::Component {
public:
    static constexpr float QuietStart = 1.0f; // seconds in which touches wake nobody
    static constexpr size_t MostNeighbours = 5;

    void Start() override;
    void ContactBegan(const Engine::Contact& contact) override;
    /// Lets it fall, and those on and round it.
    void WakeUp();
    bool HasWokenUp() const { return hasWokenUp; }

    /// Nothing of it is above the ground.
    bool IsBelowGround() const;
    /// The length of its longest side.
    float Size() const;
    Engine::Body& GetBody() const { return *body; }

private:
    Engine::Box WorldBox() const;

    Engine::Handle<Engine::Body> body;
    Engine::Vector3 extents;
    double startTime = 0.0;
    bool hasWokenUp = false;
};

} // namespace HoleSample
