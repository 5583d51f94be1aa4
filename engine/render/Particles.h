#pragma once

#include "engine/math/Curve.h"
#include "engine/math/Gradient.h"
#include "engine/math/Quaternion.h"
#include "engine/render/Drawer.h"
#include "engine/render/Mesh.h"

#include <cstdint>
#include <optional>
#include <utility>
#include <vector>

namespace Engine {

class Camera;

enum class ParticleShape { Point, Sphere, Cone, Box, Mesh };
void Describe(TypeDescription<ParticleShape>& type);

/// Small pictures or meshes that fly for a moment. An effect that is the root of a copied template and does not loop
/// removes its object when its last particle is gone, unless `staysWhenDone`.
class Particles final : public Drawer {
public:
    bool playOnStart = true;
    bool loops = false;
    bool staysWhenDone = false;
    /// Seconds of one round of emission.
    float duration = 1.0f;
    float ratePerSecond = 0.0f;
    float ratePerUnit = 0.0f; // for each unit that the object moves
    int burst = 0; // at once, at the beginning of each round
    int mostParticles = 200;

    float lifetimeMin = 0.5f;
    float lifetimeMax = 0.5f;
    float speedMin = 1.0f;
    float speedMax = 1.0f;
    float sizeMin = 0.1f;
    float sizeMax = 0.1f;
    /// Degrees per second, either way.
    float spin = 0.0f;
    Gradient startColors; // one is drawn for each particle
    Curve speedOverLife; // factor; none: 1
    Curve sizeOverLife; // factor; none: 1
    Gradient colorOverLife; // factor
    /// Multiplies the world's gravity.
    float gravity = 0.0f;

    ParticleShape shape = ParticleShape::Point;
    float shapeRadius = 0.5f;
    float shapeAngle = 25.0f; // half angle of the cone, degrees, round +z
    Vector3 shapeSize = Vector3::One;
    Ref<Mesh> shapeMesh;
    /// Stretches whichever shape it is.
    Vector3 shapeScale = Vector3::One;
    bool inWorldSpace = true;
    /// What each particle looks like; none: a round, soft spot that faces the camera.
    Ref<Mesh> mesh;

    /// Off: it runs on, but cameras pass it over; for one who draws its baked meshes.
    bool isDrawn = true;
    /// Ribbons behind the particles, as wide as they are. Only `BakeTrails` shows them.
    bool hasTrails = false;
    float trailSeconds = 0.25f;

    void Play();
    /// No new particles; the present ones live on.
    void Stop();
    /// Emitting, or with living particles.
    bool IsPlaying() const;
    void Emit(Vector3 position, Vector3 velocity, float size, Color color);
    int ParticleCount() const { return static_cast<int>(alive.size()); }

    /// The particles as that camera sees them, in the space that they fly in: the world's or the object's own.
    void BakeMesh(Mesh& baked, const Camera& camera) const;
    /// Their trails in the same way; they take their colour from the middle of the picture.
    void BakeTrails(Mesh& baked, const Camera& camera) const;

    Box WorldBox() const override;
    void Enabled() override;
    void Disabled() override;

    /// Called by the application once a frame.
    void Advance(float seconds);

    static void Describe(TypeDescription<Particles>& type);

    struct Particle {
        Vector3 position;
        Vector3 velocity;
        float size;
        float angle; // degrees
        float spin;
        float age;
        float lifetime;
        Color color;
        /// Where it has been, the oldest place first; each with the age that it had there.
        std::vector<std::pair<Vector3, float>> trail;
    };
    float SizeOf(const Particle& particle) const;
    Color ColorOf(const Particle& particle) const;
    /// Spots face the camera and turn in its plane, meshes tumble.
    Quaternion RotationOf(const Particle& particle, Quaternion cameraRotation) const;
    const std::vector<Particle>& Alive() const { return alive; }

private:
    float Chance();
    float Chance(float min, float max);
    std::pair<Vector3, Vector3> ChooseStart();
    void EmitOne(Vector3 origin);
    void ExtendTrail(Particle& particle) const;
    void EmitDue(float seconds);

    std::vector<Particle> alive;
    bool emitting = false;
    bool roundIsNew = false;
    float emittedFor = 0.0f;
    float owedByTime = 0.0f;
    float owedByWay = 0.0f;
    std::optional<Vector3> lastPosition; // none until its first frame: whoever starts it may still put it in place
    float alongMesh = 0.0f; // 0..1 through the triangles of the shape
    uint32_t chance = 1;
};

} // namespace Engine
