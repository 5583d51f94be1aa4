#pragma once

#include "engine/math/Vector3.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <memory>

namespace Engine {

enum class Force {
    Push, // force over this step; mass counts
    Acceleration, // over this step; mass does not count
    Impulse, // at once; mass counts
    VelocityChange, // at once; mass does not count
};

/// Something that moves by the laws of physics, or, kinematic, only by its transform.
/// Hundreds of kinematic or sleeping bodies cost next to nothing. Changes count from the next simulation.
class Body final : public Component {
public:
    Body();
    ~Body() override;

    bool IsKinematic() const { return isKinematic; }
    /// A body that becomes dynamic starts without velocity unless one is set, and is announced once more to every
    /// trigger that it is in.
    void SetKinematic(bool value);
    bool UsesGravity() const { return useGravity; }
    void SetUsesGravity(bool value);
    float Mass() const { return mass; }
    void SetMass(float value);
    float Damping() const { return damping; }
    void SetDamping(float value);
    float AngularDamping() const { return angularDamping; }
    void SetAngularDamping(float value);

    bool IsSleeping() const;
    void WakeUp();
    void Sleep();

    Vector3 Velocity() const;
    void SetVelocity(Vector3 value);
    /// Radians per second about each axis.
    Vector3 AngularVelocity() const;
    void SetAngularVelocity(Vector3 value);

    /// Any force wakes the body; several in one step add up.
    void Add(Vector3 force, Force kind = Force::Push);
    void AddTorque(Vector3 torque, Force kind = Force::Push);

    /// Layers that it meets beyond the table of pairs, and those that it never meets; the second mask wins.
    uint32_t IncludedLayers() const { return includeLayers; }
    uint32_t ExcludedLayers() const { return excludeLayers; }
    void SetIncludedLayers(uint32_t mask);
    void SetExcludedLayers(uint32_t mask);

    /// Counts up each time it is switched on. Triggers don't tell of what is switched off, so this is how a listener
    /// knows that a body has been away, however briefly.
    uint32_t Arrivals() const { return arrivals; }

    void Enabled() override;
    void Disabled() override;

    static void Describe(TypeDescription<Body>& type);

    /// What physics keeps of it while it takes part; nobody else looks inside.
    struct State;
    std::unique_ptr<State> state;

protected:
    bool isKinematic = false;
    bool useGravity = true;
    float mass = 1.0f;
    float damping = 0.0f;
    float angularDamping = 0.05f;
    uint32_t includeLayers = 0;
    uint32_t excludeLayers = 0;

private:
    bool IsDynamic() const { return state && !isKinematic; }

    uint32_t arrivals = 0;
};

} // namespace Engine
