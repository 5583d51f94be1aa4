/*
 * Compares a step of the engine's physics with a step of Bullet alone. Both worlds take their
 * scenery, starting places and kicks from the same constants and functions, while the resting
 * props exist only in the engine's world, so the ratio shows what the engine and the props add.
 * Each iteration steps one world and then the other, and the reported time is the engine's part.
 */
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/testing/TestHost.h"

#include <benchmark/benchmark.h>
#include <btBulletDynamicsCommon.h>

#include <chrono>
#include <memory>
#include <vector>

namespace {

using namespace Engine;

constexpr int MovingCount = 60;
constexpr int KickEvery = 40; // steps

struct Placed {
    Vector3 position;
    Vector3 size;
};

/// A pen of 8 x 8 in which the moving ones are thrown about.
const Placed Scenery[] = {
    {{0.0f, -0.5f, 0.0f}, {80.0f, 1.0f, 80.0f}},
    {{4.5f, 2.0f, 0.0f}, {1.0f, 4.0f, 10.0f}},
    {{-4.5f, 2.0f, 0.0f}, {1.0f, 4.0f, 10.0f}},
    {{0.0f, 2.0f, 4.5f}, {8.0f, 4.0f, 1.0f}},
    {{0.0f, 2.0f, -4.5f}, {8.0f, 4.0f, 1.0f}},
};

// Eight to a row, each row 0.7 higher and 1 further back, so that the boxes start apart and inside
// the pen. Index 10 is the third of the second row, at (-1.5, 1.7, -2.5).
Placed MovingBox(int index)
{
    const int row = index / 8;
    return {{static_cast<float>(index % 8) - 3.5f, 1.0f + static_cast<float>(row) * 0.7f,
                static_cast<float>(row % 8) - 3.5f},
        {0.5f, 0.4f, 0.6f}};
}

// Depends on nothing but its arguments, so both worlds get the same throws. Box 3 at step 40 has
// turn (21 + 3) % 16 = 8 and flies with (-1.5, 2.5, 0.5).
Vector3 Kick(int index, int step)
{
    const int turn = (index * 7 + step / KickEvery * 3) % 16;
    const int row = turn / 4;
    return {static_cast<float>(turn % 4) - 1.5f, 2.5f, static_cast<float>(row) - 1.5f};
}

// Gives a collider only, which is enough for the scenery. Callers add a Body to what needs one.
SceneObject& MakeBox(const Placed& placed)
{
    SceneObject& object = Scene::Create("Box");
    object.GetTransform().SetLocalPosition(placed.position);
    object.AddComponent<BoxCollider>().SetSize(placed.size);
    return object;
}

/// The physics library alone with the moving bodies.
class RawWorld {
public:
    RawWorld()
        : dispatcher(&configuration)
        , world(&dispatcher, &broadphase, &solver, &configuration)
    {
        world.setGravity({0.0f, -9.81f, 0.0f});
        // The same number as in the engine, or the two would do different amounts of work for a
        // step.
        world.getSolverInfo().m_numIterations = Physics::SolverIterations();
        // A mass of zero makes a body static in Bullet.
        for (const Placed& placed : Scenery)
            Add(placed, 0.0f);
        for (int i = 0; i < MovingCount; ++i)
            moving.push_back(&Add(MovingBox(i), 1.0f));
    }
    ~RawWorld()
    {
        // The world keeps bare pointers, and `bodies` is destroyed before it because it is
        // declared later. Without this the world's destructor would reach for bodies that are
        // gone.
        for (const auto& body : bodies)
            world.removeRigidBody(body.get());
    }
    void Step(int step)
    {
        // The step is tested in the loop's condition, so on 39 of 40 steps the loop ends at once.
        // Step 0 kicks as well.
        for (int i = 0; step % KickEvery == 0 && i < MovingCount; ++i) {
            const Vector3 kick = Kick(i, step);
            // Bullet lets slow bodies fall asleep, and a new velocity alone doesn't wake them.
            moving[static_cast<size_t>(i)]->activate(true);
            moving[static_cast<size_t>(i)]->setLinearVelocity({kick.x, kick.y, kick.z});
        }
        // With 0 substeps Bullet makes one step of exactly the given length instead of collecting
        // time for fixed ones.
        world.stepSimulation(1.0f / 60.0f, 0);
    }

private:
    btRigidBody& Add(const Placed& placed, float mass)
    {
        // Bullet's boxes are described by half their size.
        const Vector3 half = placed.size * 0.5f;
        shapes.push_back(std::make_unique<btBoxShape>(btVector3(half.x, half.y, half.z)));
        btVector3 inertia(0, 0, 0);
        if (mass > 0.0f)
            shapes.back()->calculateLocalInertia(mass, inertia);
        bodies.push_back(std::make_unique<btRigidBody>(
            btRigidBody::btRigidBodyConstructionInfo(mass, nullptr, shapes.back().get(), inertia)));
        btTransform place = btTransform::getIdentity();
        place.setOrigin({placed.position.x, placed.position.y, placed.position.z});
        // Set before the body is added, so that the world files it at its real place from the
        // start.
        bodies.back()->setWorldTransform(place);
        bodies.back()->setFriction(0.6f);
        world.addRigidBody(bodies.back().get());
        return *bodies.back();
    }

    // The world is built from the addresses of the four members before it, so they have to be
    // declared first and outlive it.
    btDefaultCollisionConfiguration configuration;
    btCollisionDispatcher dispatcher;
    btDbvtBroadphase broadphase;
    btSequentialImpulseConstraintSolver solver;
    btDiscreteDynamicsWorld world;
    // Bodies only point to their shapes, so the shapes are declared before them and destroyed
    // after them.
    std::vector<std::unique_ptr<btCollisionShape>> shapes;
    std::vector<std::unique_ptr<btRigidBody>> bodies;
    // Not owned. The pointers stay valid while `bodies` grows, as its elements are on the heap.
    std::vector<btRigidBody*> moving;
};

/// A step with resting props and 60 moving bodies, against the physics library with these 60 alone.
/// "ratio" has to stay below 1.5 with 1,000 props.
void PhysicsStep(benchmark::State& state)
{
    TestHost host;
    Layers::Restart(); // Here everything meets everything.
    for (const Placed& placed : Scenery)
        MakeBox(placed);
    std::vector<Handle<Body>> moving;
    for (int i = 0; i < MovingCount; ++i)
        moving.emplace_back(MakeBox(MovingBox(i)).AddComponent<Body>());
    // Rows of 50 on the ground, outside the pen: prop 120 is in row 2, at x = 20 * 0.8 - 20 = -4
    // and z = 8.
    for (int64_t i = 0; i < state.range(0); ++i) {
        const int64_t row = i / 50;
        auto& body = MakeBox(
            {{static_cast<float>(i % 50) * 0.8f - 20.0f, 0.25f, 6.0f + static_cast<float>(row)}, {0.5f, 0.5f, 0.5f}})
                         .AddComponent<Body>();
        body.SetKinematic(true);
        body.Sleep();
    }
    RawWorld raw;

    using Time = std::chrono::steady_clock;
    Time::duration ours{};
    Time::duration theirs{};
    int step = 0;
    for (auto _ : state) {
        const auto start = Time::now();
        // The kicks are inside the measured time on both sides, since RawWorld::Step gives its
        // own.
        for (int i = 0; step % KickEvery == 0 && i < MovingCount; ++i)
            moving[static_cast<size_t>(i)]->SetVelocity(Kick(i, step));
        Physics::Current().Step();
        const auto middle = Time::now();
        raw.Step(step);
        const auto end = Time::now();
        ours += middle - start;
        theirs += end - middle;
        state.SetIterationTime(std::chrono::duration<double>(middle - start).count());
        ++step;
    }
    // The ratio of the totals, not a mean of ratios, so that one disturbed step weighs little
    // among the 4,000.
    state.counters["ratio"] = std::chrono::duration<double>(ours) / std::chrono::duration<double>(theirs);
}
BENCHMARK(PhysicsStep)->Arg(0)->Arg(1000)->Arg(3000)->Iterations(4000)->UseManualTime()->Unit(benchmark::kMicrosecond);

} // namespace
