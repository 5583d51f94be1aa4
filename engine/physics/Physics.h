#pragma once

#include "engine/core/Handle.h"
#include "engine/math/Vector3.h"

#include <cstddef>
#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <vector>

namespace Engine {

class Collider;
class Scene;

struct RayHit {
    Handle<Collider> collider;
    Vector3 point;
    Vector3 normal;
    float distance = 0.0f;
};

/// The physics of the scene. It steps by itself, in fixed steps; the same steps give the same bits.
/// Main thread only. The application makes it and runs it.
class Physics {
public:
    static constexpr uint32_t AllLayers = ~0u;

    Physics();
    ~Physics();
    Physics(const Physics&) = delete;

    static Physics& Current();

    // From the next step on.
    static float StepLength();
    static void SetStepLength(float seconds);
    static int SolverIterations();
    static void SetSolverIterations(int count);
    static Vector3 Gravity();

    /// How simulation is driven. Only `FixedSteps` moves anything; nothing steps by hand.
    enum class Mode { FixedSteps = 0, Update = 1, Script = 2 };
    static void SetAutomatic(bool automatic);
    static void SetMode3D(Mode mode);
    /// Without effect: there is nothing flat here.
    static void SetMode2D(Mode mode);

    /// Colliders that touch the sphere, triggers included, nearest centre first. Sees what was created or moved earlier
    /// in the frame.
    static std::vector<Handle<Collider>> OverlapSphere(Vector3 center, float radius, uint32_t layers = AllLayers);
    /// Into the caller's buffer; what doesn't fit is dropped. Gives the count.
    static size_t OverlapSphere(
        Vector3 center, float radius, std::span<Handle<Collider>> found, uint32_t layers = AllLayers);
    /// The nearest hit; triggers are not hit.
    static std::optional<RayHit> RayCast(
        Vector3 origin, Vector3 direction, float length = 1e6f, uint32_t layers = AllLayers);

    // Called by the application.
    /// Whether the frame takes another step after those that it has made. The physics time is never more than three
    /// quarters of a step from the game time, and a screen of nearly one picture a step gets one for as long as it can.
    bool IsStepDue(int stepsMade) const;
    /// Takes over moved transforms, simulates one step, writes poses back and tells who touched whom.
    void Step();
    /// Draws colliders as lines; a development switch.
    void DrawColliders() const;

    /// Everything behind this face; nobody but physics looks inside.
    class World;
    /// Null when there is no physics, as in tests of the bare scene.
    static World* CurrentWorld();

private:
    std::unique_ptr<World> world;
};

} // namespace Engine
