/*
 * Moves an effect's particles and makes new ones, once a frame through Advance. Living particles
 * age and move first, the expired ones go, and only then does EmitDue turn the time and the way
 * travelled into whole new particles, each with a start from ChooseStart. Play only prepares a
 * round; its first particles come with the next Advance. Positions and velocities are in the
 * world's space or the object's own, depending on `inWorldSpace`, so whatever reads or adds
 * particles has to follow that switch.
 */
#include "engine/render/Particles.h"

#include "engine/math/Numbers.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"

#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

constexpr Vector3 Gravity = {0.0f, -9.81f, 0.0f};
/// How many particles one frame may owe: a jump over half the world is no trail.
constexpr float MostOwed = 50.0f;
constexpr float GoldenSection = 0.618034f;

} // namespace

float Particles::Chance()
{
    // A sequence of its own: what is drawn never changes what the game draws lots for.
    chance = chance * 1'664'525u + 1'013'904'223u;
    // The upper 24 bits fit a float exactly, so the result is from 0 to just below 1. The first
    // call, from a seed of 1, gives about 0.236.
    return static_cast<float>(chance >> 8) / 16'777'216.0f;
}

float Particles::Chance(float min, float max)
{
    return min + (max - min) * Chance();
}

// Particles that still live are kept. Debts of an earlier round are dropped, and without a last
// position the first frame counts no way, even if the object was moved far in between.
void Particles::Play()
{
    emitting = true;
    emittedFor = 0.0f;
    owedByTime = 0.0f;
    owedByWay = 0.0f;
    roundIsNew = true;
    lastPosition.reset();
}

void Particles::Stop()
{
    emitting = false;
}

bool Particles::IsPlaying() const
{
    return emitting || !alive.empty();
}

void Particles::Emit(Vector3 position, Vector3 velocity, float size, Color color)
{
    // A full effect drops the new particle silently. A negative limit counts as 0; cast as it is,
    // it would become a huge one.
    if (alive.size() >= static_cast<size_t>(std::max(mostParticles, 0)))
        return;
    // The lifetime stays above 0 because ages are divided by it.
    alive.push_back({position, velocity, size, Chance(0.0f, 360.0f), Chance(-spin, spin), 0.0f,
        std::max(Chance(lifetimeMin, lifetimeMax), 0.001f), color});
}

/// In the object's own space: a place in the shape and the direction away from it.
std::pair<Vector3, Vector3> Particles::ChooseStart()
{
    // Even heights with even angles cover a sphere evenly; two even angles would crowd the poles.
    const auto onSphere = [this] {
        const float height = Chance(-1.0f, 1.0f);
        const float angle = Chance(0.0f, 2.0f * Pi);
        const float radius = std::sqrt(std::max(1.0f - height * height, 0.0f));
        return Vector3{radius * std::cos(angle), height, radius * std::sin(angle)};
    };
    switch (shape) {
    case ParticleShape::Sphere: {
        const Vector3 direction = onSphere();
        // The cube root fills the ball evenly: half the radius holds only an eighth of the volume,
        // and a chance of 0.125 gives just that half.
        return {direction * (shapeRadius * std::cbrt(Chance())), direction};
    }
    case ParticleShape::Cone: {
        const float angle = Chance(0.0f, 2.0f * Pi);
        // The square root does the same for a disc. The same part also sets the tilt: particles
        // from the middle fly straight ahead, those halfway out at 12.5 of 25 degrees.
        const float part = std::sqrt(Chance());
        const Vector3 outwards = {std::cos(angle), std::sin(angle), 0.0f};
        const float tilt = shapeAngle * part * DegreesToRadians;
        return {outwards * (shapeRadius * part), outwards * std::sin(tilt) + Vector3::Forward * std::cos(tilt)};
    }
    case ParticleShape::Box: {
        const Vector3 place = {Chance(-0.5f, 0.5f), Chance(-0.5f, 0.5f), Chance(-0.5f, 0.5f)};
        return {place * shapeSize, Vector3::Forward};
    }
    case ParticleShape::Mesh:
        if (shapeMesh && !shapeMesh->Triangles().empty()) {
            const std::vector<uint32_t>& triangles = shapeMesh->Triangles();
            // Steps of the golden section spread even a handful of particles all round the mesh; chance makes clumps.
            alongMesh = Repeat(alongMesh + GoldenSection, 1.0f);
            const size_t count = triangles.size() / 3;
            // With 12 triangles, 0.618 picks number 7, whose indices begin at 21. The limit
            // catches a product that rounds up to the count. Large and small triangles get equally
            // many particles.
            const size_t first = 3 * std::min(static_cast<size_t>(alongMesh * static_cast<float>(count)), count - 1);
            const auto corner = [&](size_t i) { return shapeMesh->Vertices()[triangles[first + i]]; };
            float u = Chance();
            float v = Chance();
            // Points in the far half of the parallelogram are folded back into the triangle: (0.8,
            // 0.6) becomes (0.2, 0.4).
            if (u + v > 1.0f) {
                u = 1.0f - u;
                v = 1.0f - v;
            }
            const Vector3 a = corner(1) - corner(0);
            const Vector3 b = corner(2) - corner(0);
            return {corner(0) + a * u + b * v, Cross(a, b).Normalized()};
        }
        // Without a mesh, or with an empty one, particles start from the centre in all directions.
        [[fallthrough]];
    case ParticleShape::Point:
        return {Vector3::Zero, onSphere()};
    }
    return {Vector3::Zero, Vector3::Forward};
}

void Particles::EmitOne(Vector3 origin)
{
    const auto [inShape, direction] = ChooseStart();
    // The stretch moves only the starting place; direction and speed stay as chosen.
    const Vector3 place = inShape * shapeScale;
    const Vector3 velocity = direction * Chance(speedMin, speedMax);
    const float size = Chance(sizeMin, sizeMax);
    const Color color = startColors.Evaluate(Chance());
    // In the object's own space the origin is not needed, since the particles move along with the
    // object.
    if (!inWorldSpace) {
        Emit(place, velocity, size, color);
        return;
    }
    const Transform& transform = GetTransform();
    // Turned as a direction, without the object's position, which is already in the origin.
    const Vector3 offset = transform.LocalToWorld().TransformDirection(place);
    Emit(origin + offset, transform.DirectionToWorld(velocity), size, color);
}

void Particles::EmitDue(float seconds)
{
    const Vector3 position = GetTransform().Position();
    // Stores the present position and takes the one before; in the first frame there is none and
    // the way is zero. This happens even when nothing is emitted.
    const Vector3 way = position - std::exchange(lastPosition, position).value_or(position);
    if (!emitting)
        return;
    if (std::exchange(roundIsNew, false)) {
        for (int i = 0; i < burst; ++i)
            EmitOne(position);
    }
    // Fractions are carried over: 30 a second at 0.02 seconds owe 0.6, which gives none, then 1.2,
    // which gives one and leaves 0.2.
    owedByTime = std::min(owedByTime + ratePerSecond * seconds, MostOwed);
    owedByWay = std::min(owedByWay + ratePerUnit * way.Length(), MostOwed);
    for (; owedByTime >= 1.0f; owedByTime -= 1.0f)
        EmitOne(position);
    for (; owedByWay >= 1.0f; owedByWay -= 1.0f)
        EmitOne(position - way * Chance()); // Anywhere along the way, so that a fast object leaves no clumps.
    emittedFor += seconds;
    if (emittedFor < duration)
        return;
    // The surplus goes into the next round, so 1.05 of 1 second starts it at 0.05. With a duration
    // of 0 each call is a whole round, and the division by 0 is avoided.
    emittedFor = duration > 0.0f ? std::fmod(emittedFor, duration) : 0.0f;
    // A looping effect has its next burst in the following call; any other stops emitting here.
    roundIsNew = loops;
    emitting = loops;
}

void Particles::ExtendTrail(Particle& particle) const
{
    // Each place carries the age at which it was reached, so the difference is how long ago that
    // was. New places go to the end, which keeps the oldest first.
    std::erase_if(particle.trail, [&](const auto& place) { return particle.age - place.second > trailSeconds; });
    particle.trail.emplace_back(particle.position, particle.age);
}

float Particles::SizeOf(const Particle& particle) const
{
    return particle.size * (sizeOverLife ? sizeOverLife.Evaluate(particle.age / particle.lifetime) : 1.0f);
}

Color Particles::ColorOf(const Particle& particle) const
{
    return particle.color * colorOverLife.Evaluate(particle.age / particle.lifetime);
}

Quaternion Particles::RotationOf(const Particle& particle, Quaternion cameraRotation) const
{
    // A mesh turns about one fixed slanting axis. A spot first rolls about its own forward axis
    // and is then turned to the camera.
    return mesh ? Quaternion::AngleAxis(particle.angle, Vector3{0.4f, 1.0f, 0.3f}.Normalized())
                : cameraRotation * Quaternion::AngleAxis(particle.angle, Vector3::Forward);
}

void Particles::Advance(float seconds)
{
    // Remembered so that an effect that was never started is not taken for a finished one.
    const bool wasPlaying = IsPlaying();
    const Vector3 fall = Gravity * (gravity * seconds);
    for (Particle& particle : alive) {
        // Before the move, so the trail gets the place that the particle is leaving.
        if (hasTrails)
            ExtendTrail(particle);
        particle.age += seconds;
        particle.velocity += inWorldSpace ? fall : GetTransform().DirectionToLocal(fall);
        // The factor scales this step only and not the stored velocity, so a particle slowed to 0
        // can pick up speed again.
        const float factor = speedOverLife ? speedOverLife.Evaluate(particle.age / particle.lifetime) : 1.0f;
        particle.position += particle.velocity * (factor * seconds);
        particle.angle += particle.spin * seconds;
    }
    // Before emission, so that expired particles make room under the limit. New ones make their
    // first move in the next frame.
    std::erase_if(alive, [](const Particle& particle) { return particle.age >= particle.lifetime; });
    EmitDue(seconds);

    // Only the root of a copy has this ending in its name.
    SceneObject& object = GetSceneObject();
    if (wasPlaying && !IsPlaying() && !loops && !staysWhenDone && object.Name() != object.CleanName())
        Scene::Destroy(object);
}

Box Particles::WorldBox() const
{
    const Matrix4& placement = GetTransform().LocalToWorld();
    // Starts as a point at the object, so there is a box even without particles.
    Box box = {GetTransform().Position(), Vector3::Zero};
    for (const Particle& particle : alive) {
        const Vector3 position = inWorldSpace ? particle.position : placement.TransformPoint(particle.position);
        box.Encapsulate(Box{position, Vector3::One * particle.size});
    }
    return box;
}

void Particles::Enabled()
{
    Drawer::Enabled();
    if (playOnStart)
        Play();
}

void Particles::Disabled()
{
    Drawer::Disabled();
    // Unlike Stop, this removes the living particles at once; enabling again starts afresh only
    // with `playOnStart`.
    alive.clear();
    emitting = false;
}

// Only settings are stored; living particles and the state of the round are not.
void Particles::Describe(TypeDescription<Particles>& type)
{
    type.Is<Drawer>()
        .Stored<&Particles::playOnStart>("playOnStart")
        .Stored<&Particles::loops>("loops")
        .Stored<&Particles::staysWhenDone>("staysWhenDone")
        .Stored<&Particles::duration>("duration")
        .Stored<&Particles::ratePerSecond>("ratePerSecond")
        .Stored<&Particles::ratePerUnit>("ratePerUnit")
        .Stored<&Particles::burst>("burst")
        .Stored<&Particles::mostParticles>("mostParticles")
        .Stored<&Particles::lifetimeMin>("lifetimeMin")
        .Stored<&Particles::lifetimeMax>("lifetimeMax")
        .Stored<&Particles::speedMin>("speedMin")
        .Stored<&Particles::speedMax>("speedMax")
        .Stored<&Particles::sizeMin>("sizeMin")
        .Stored<&Particles::sizeMax>("sizeMax")
        .Stored<&Particles::spin>("spin")
        .Stored<&Particles::startColors>("startColors")
        .Stored<&Particles::speedOverLife>("speedOverLife")
        .Stored<&Particles::sizeOverLife>("sizeOverLife")
        .Stored<&Particles::colorOverLife>("colorOverLife")
        .Stored<&Particles::gravity>("gravity")
        .Stored<&Particles::shape>("shape")
        .Stored<&Particles::shapeRadius>("shapeRadius")
        .Stored<&Particles::shapeAngle>("shapeAngle")
        .Stored<&Particles::shapeSize>("shapeSize")
        .Stored<&Particles::shapeMesh>("shapeMesh", Optional)
        .Stored<&Particles::shapeScale>("shapeScale")
        .Stored<&Particles::isDrawn>("isDrawn")
        .Stored<&Particles::hasTrails>("hasTrails")
        .Stored<&Particles::trailSeconds>("trailSeconds")
        .Stored<&Particles::inWorldSpace>("inWorldSpace")
        .Stored<&Particles::mesh>("mesh", Optional);
}

void Describe(TypeDescription<ParticleShape>& type)
{
    type.Value(ParticleShape::Point, "Point")
        .Value(ParticleShape::Sphere, "Sphere")
        .Value(ParticleShape::Cone, "Cone")
        .Value(ParticleShape::Box, "Box")
        .Value(ParticleShape::Mesh, "Mesh");
}

} // namespace Engine
