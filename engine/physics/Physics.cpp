/*
 * Keeps the one current physics and its settings, decides when a step is due and passes steps and
 * questions on to the world. The application asks IsStepDue, with the number of steps made in this
 * frame, before each Step. The static questions go through Current, which throws when there is no
 * physics, while CurrentWorld gives null.
 */
#include "engine/physics/Physics.h"

#include "engine/core/Clock.h"
#include "engine/core/NoneError.h"
#include "engine/physics/internal/World.h"

#include <BulletCollision/CollisionDispatch/btCollisionWorld.h>

#include <algorithm>
#include <stdexcept>

namespace Engine {

namespace {

struct Settings {
    float stepLength = 1.0f / 60.0f;
    int solverIterations = 4;
    Physics::Mode mode = Physics::Mode::FixedSteps;
};
Settings settings;

Physics* currentPhysics = nullptr;

} // namespace

Physics::Physics()
    : world(std::make_unique<World>())
{
    // A constructor that throws runs no destructor of its own class, so the first physics stays
    // the current one.
    if (currentPhysics)
        throw std::logic_error("There is physics already");
    currentPhysics = this;
    // The settings live outside the object and outlast it; each new physics begins with the
    // defaults.
    settings = {};
    world->time = Clock::GameTime();
}

Physics::~Physics()
{
    // Cleared before the world member is destroyed, so whoever asks for the world meanwhile gets
    // null.
    currentPhysics = nullptr;
}

Physics& Physics::Current()
{
    if (!currentPhysics)
        ThrowNone(typeid(Physics));
    return *currentPhysics;
}

Physics::World* Physics::CurrentWorld()
{
    return currentPhysics ? currentPhysics->world.get() : nullptr;
}

float Physics::StepLength()
{
    return settings.stepLength;
}

void Physics::SetStepLength(float seconds)
{
    // Put this way round, the test refuses NaN as well, which fails every comparison.
    if (!(seconds > 0.0f))
        throw std::invalid_argument("A physics step has to take time");
    settings.stepLength = seconds;
}

int Physics::SolverIterations()
{
    return settings.solverIterations;
}

void Physics::SetSolverIterations(int count)
{
    settings.solverIterations = std::max(count, 1);
}

Vector3 Physics::Gravity()
{
    return {0.0f, -9.81f, 0.0f};
}

void Physics::SetAutomatic(bool automatic)
{
    settings.mode = automatic ? Mode::FixedSteps : Mode::Script;
}

void Physics::SetMode3D(Mode mode)
{
    settings.mode = mode;
}

void Physics::SetMode2D(Mode)
{
}

bool Physics::IsStepDue(int stepsMade) const
{
    if (settings.mode != Mode::FixedSteps) {
        world->time = Clock::GameTime(); // Time that stood still is not made up for.
        return false;
    }
    // With one limit for all, frames near it that begin a little early or late would take turns: no step, then two.
    const double dueFrom = stepsMade == 0 ? 0.25 : 0.75;
    // With steps of 1/60 s, the first in a frame is due when the game is more than about 4.2 ms
    // ahead, a further one only beyond 12.5 ms.
    return Clock::GameTime() - world->time > dueFrom * static_cast<double>(settings.stepLength);
}

void Physics::Step()
{
    world->Step(settings.stepLength, settings.solverIterations, Gravity());
}

std::vector<Handle<Collider>> Physics::OverlapSphere(Vector3 center, float radius, uint32_t layers)
{
    std::vector<Handle<Collider>> found;
    for (const Collider::State* collider : Current().world->Overlap(center, radius, layers))
        found.emplace_back(collider->collider);
    return found;
}

size_t Physics::OverlapSphere(Vector3 center, float radius, std::span<Handle<Collider>> found, uint32_t layers)
{
    const std::span<Collider::State* const> all = Current().world->Overlap(center, radius, layers);
    // The count is of those written, not of those touched: five touched with room for three gives
    // 3.
    const size_t count = std::min(all.size(), found.size());
    for (size_t i = 0; i < count; ++i)
        found[i] = all[i]->collider;
    return count;
}

std::optional<RayHit> Physics::RayCast(Vector3 origin, Vector3 direction, float length, uint32_t layers)
{
    // Normalised, so that the ray's reach depends on length alone and not on how long the
    // direction is.
    return Current().world->Cast(origin, direction.Normalized(), length, layers);
}

} // namespace Engine
