/*
 * Builds a meadow with a hole at the origin, a few props caught falling into it and many more
 * scattered around it. The constructor sets up light and camera, then the ground, the hole and
 * finally the random props. Everything with a mesh goes through Add, which returns the drawer so
 * that the caller can still turn the object. HoleRadius ties together the shader value, the size
 * of the wall and rim, and the area that the props leave free.
 */
#include "samples/props/PropScene.h"

#include "engine/math/Random.h"
#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/render/MeshDrawer.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"

#include <algorithm>
#include <cmath>
#include <string>
#include <vector>

using namespace Engine;

namespace {

constexpr float HoleRadius = 1.35f;

MeshDrawer& Add(const std::string& name, Ref<Mesh> mesh, const char* material, Vector3 position, float scale = 1.0f)
{
    SceneObject& object = Scene::Create(name);
    object.GetTransform().SetPosition(position);
    object.GetTransform().SetLocalScale(Vector3::One * scale);
    auto& drawer = object.AddComponent<MeshDrawer>();
    drawer.SetMesh(std::move(mesh));
    drawer.SetSharedMaterial(Resources::Load<Material>(material));
    return drawer;
}

Ref<Mesh> Prop(const std::string& name)
{
    return Resources::Load<Mesh>("Props/Meshes/" + name);
}

void AddHole()
{
    // The first three numbers are the centre and the fourth is the radius. Wall and rim below must
    // stay at the same centre to match it.
    ShaderGlobals::SetVector("GLOBAL_HoleCenterAndRadius", {0.0f, 0.0f, 0.0f, HoleRadius});
    // The rim is scaled to the diameter, 2.7, and the wall slightly wider, 2.835.
    Add("Wall", Resources::Load<Mesh>("Hole/Wall"), "Materials/HoleWall", {}, HoleRadius * 2.1f);
    Add("Rim", Resources::Load<Mesh>("Hole/Rim"), "Materials/HoleRim", {}, HoleRadius * 2.0f);
    // Caught in the fall.
    Add("Apple", Prop("Apple"), "Materials/Toy", {0.3f, -0.9f, 0.1f}).GetTransform().SetEulerAngles({40, 0, 60});
    Add("Vase", Prop("Vase"), "Materials/Toy", {-0.3f, -1.7f, 0.2f}).GetTransform().SetEulerAngles({-30, 0, 15});
    Add("Lemon", Prop("Lemon"), "Materials/Toy", {0.0f, -1.5f, -0.6f});
    Add("Crate", Prop("Crate"), "Materials/Toy", {-1.35f, -0.3f, 0.1f}).GetTransform().SetEulerAngles({0, 10, -42});
    Add("Cone", Prop("Cone"), "Materials/Toy", {1.15f, 0.1f, -0.1f}).GetTransform().SetEulerAngles({10, 15, -75});
}

/// Small things often, large ones seldom.
void AddProps(int count)
{
    struct Kind {
        const char* name;
        float room; // radius
        int often;
    };
    constexpr Kind Kinds[] = {{"Apple", 0.3f, 8}, {"Lemon", 0.25f, 8}, {"Flower", 0.2f, 9}, {"Mushroom", 0.3f, 4},
        {"Duck", 0.35f, 3}, {"Cone", 0.4f, 5}, {"Melon", 0.45f, 3}, {"Hydrant", 0.35f, 2}, {"Vase", 0.45f, 4},
        {"Barrel", 0.45f, 3}, {"Chair", 0.45f, 2}, {"Crate", 0.65f, 5}, {"Fence", 0.7f, 2}, {"Bush", 0.65f, 3},
        {"Bench", 0.9f, 1}, {"Table", 0.75f, 1}, {"Lamp", 0.35f, 1}, {"Pine", 0.65f, 1}, {"Tree", 0.75f, 2},
        {"Car", 1.35f, 1}, {"House", 1.8f, 1}};
    int total = 0;
    for (const Kind& kind : Kinds)
        total += kind.often;

    struct Spot {
        Vector2 position;
        float room;
    };
    // The hole is the first occupied circle, with a margin of 0.15, so no prop's circle reaches
    // over its edge.
    std::vector<Spot> taken = {{{0.0f, 0.0f}, HoleRadius + 0.15f}};
    // The side grows with the root of the count, so the density stays roughly alike: 300 props
    // give about 10.5 units in each direction from the middle.
    const float side = 0.55f * std::sqrt(static_cast<float>(count)) + 1.0f;
    // The limit on tries ends the loop when the meadow is too full. For 300 props that is 18000
    // tries, after which fewer may stand there.
    for (int placed = 0, tries = 0; placed < count && tries < count * 60; ++tries) {
        int draw = Random::Range(0, total);
        const Kind* kind = Kinds;
        // Walks along the weights, which needs a draw below total to stop inside the table. A draw
        // of 17 passes Apple (9 left) and Lemon (1 left) and stops at Flower.
        while (draw >= kind->often)
            draw -= kind++->often;
        const Vector2 position = {Random::Range(-side, side), Random::Range(-side, side)};
        const bool isFree = std::all_of(taken.begin(), taken.end(),
            [&](const Spot& spot) { return Distance(spot.position, position) > spot.room + kind->room; });
        if (!isFree)
            continue;
        taken.push_back({position, kind->room});
        MeshDrawer& prop = Add(kind->name, Prop(kind->name), "Materials/Toy", {position.x, 0.0f, position.y});
        // Houses and benches look at the player, the rest anywhere.
        const float turn = kind->room > 0.85f ? 25.0f : 180.0f;
        // The limit of 0.85 also takes in the car, with its room of 1.35.
        prop.GetTransform().SetEulerAngles({0.0f, Random::Range(-turn, turn), 0.0f});
        ++placed;
    }
}

} // namespace

PropScene::PropScene(int propCount)
{
    auto& sun = Scene::Create("Sun").AddComponent<Light>();
    sun.GetTransform().SetEulerAngles({52.0f, 38.0f, 0.0f});
    sun.color = {1.0f, 0.95f, 0.84f, 1.0f};
    sun.intensity = 0.72f;
    sun.shadowStrength = 0.7f;
    sun.skyColor = {0.50f, 0.56f, 0.68f, 1.0f};
    sun.groundColor = {0.40f, 0.42f, 0.40f, 1.0f};

    camera = Scene::Create("Camera").AddComponent<Camera>();
    camera->fieldOfView = 40.0f;
    camera->farPlane = 100.0f;
    camera->backgroundColor = {0.030f, 0.018f, 0.075f, 1.0f}; // what one sees at the bottom of the hole
    camera->GetTransform().SetEulerAngles({60.0f, 0.0f, 0.0f});
    // Backs away 15 units along its own view, so the origin and the hole are in the centre. The
    // angles must be set first, because Forward depends on them.
    camera->GetTransform().SetPosition(camera->GetTransform().Forward() * -15.0f);

    Add("Ground", Mesh::Of(Primitive::Plane), "Materials/Meadow", {}, 10.0f);
    AddHole();
    AddProps(propCount);
}
