#include "samples/hole/HoleScene.h"

#include "engine/core/Clock.h"
#include "engine/core/Numbers.h"
#include "engine/core/Random.h"
#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/render/MeshDrawer.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "samples/hole/GroundBoxes.h"
#include "samples/hole/Hole.h"
#include "samples/hole/HoleTuning.h"
#include "samples/hole/Prop.h"

#include <algorithm>
#include <string>
#include <vector>

using namespace Engine;

namespace HoleSample {

namespace {

constexpr Vector2 MapSize = {22.0f, 26.0f};
constexpr float Surroundings = 6.0f; // ground beyond the map, for what rolls away
constexpr int32_t LayoutSeed = 7;
constexpr float FreeStart = 1.3f; // radius round the hole's first place

struct Kind {
    const char* name; // of the template below "Props"
    int count;
    float radius; // that it keeps for itself
};

/// The largest first, so that everything finds its place.
constexpr Kind Kinds[] = {
    {"House", 3, 1.75f},
    {"Car", 5, 1.3f},
    {"Bench", 6, 0.85f},
    {"Tree", 9, 0.75f},
    {"Table", 5, 0.65f},
    {"Pine", 7, 0.62f},
    {"Crate", 28, 0.62f},
    {"Bush", 9, 0.6f},
    {"Fence", 8, 0.6f},
    {"Lamp", 4, 0.3f},
    {"Barrel", 12, 0.42f},
    {"Vase", 16, 0.42f},
    {"Melon", 12, 0.42f},
    {"Chair", 8, 0.42f},
    {"Cone", 24, 0.42f},
    {"Duck", 12, 0.34f},
    {"Hydrant", 6, 0.3f},
    {"Apple", 36, 0.3f},
    {"Mushroom", 16, 0.3f},
    {"Lemon", 40, 0.24f},
    {"Flower", 34, 0.18f},
};

class Layout {
public:
    void Scatter(const Kind& kind)
    {
        const Ref<SceneObject> source = Resources::Load<SceneObject>(std::string("Props/") + kind.name);
        for (int i = 0; i < kind.count; ++i) {
            SceneObject& object = Scene::Copy(source);
            const Vector2 place = FindPlace(kind.radius);
            object.GetTransform().SetLocalPosition({place.x, 0.0f, place.y});
            // Houses and benches look at the player, the rest anywhere.
            const float turn = kind.radius > 0.8f ? 25.0f : 180.0f;
            object.GetTransform().SetLocalEulerAngles({0.0f, Next(-turn, turn), 0.0f});
            object.AddComponent<Prop>();
        }
    }

private:
    struct Taken {
        Vector2 middle;
        float radius;
    };

    float Next(float min, float max) { return Lerp(min, max, static_cast<float>(random.NextDouble())); }

    Vector2 FindPlace(float radius)
    {
        // Where it is tightest after many tries, things lean on each other; that is fun too.
        Vector2 best;
        float mostRoom = -100.0f;
        for (int attempt = 0; attempt < 200 && mostRoom < 0.0f; ++attempt) {
            const Vector2 border = MapSize * 0.5f - Vector2::One * radius;
            const Vector2 place = {Next(-border.x, border.x), Next(-border.y, border.y)};
            float room = 100.0f;
            for (const Taken& other : taken)
                room = std::min(room, Distance(place, other.middle) - other.radius - radius);
            if (room > mostRoom) {
                mostRoom = room;
                best = place;
            }
        }
        taken.push_back({best, radius});
        return best;
    }

    SeededRandom random{LayoutSeed};
    std::vector<Taken> taken = {{Vector2::Zero, FreeStart}};
};

/// Looks down at the hole and rises as it grows.
class FollowingCamera final : public Component {
public:
    Handle<Hole> hole;

    void LateUpdate() override
    {
        const float wanted = HoleTuning::CameraDistances[static_cast<size_t>(hole->Level())];
        distance = distance == 0.0f ? wanted : Lerp(distance, wanted, 3.0f * Clock::FrameTime());
        GetTransform().SetPosition(hole->GetTransform().Position() - GetTransform().Forward() * distance);
    }

private:
    float distance = 0.0f;
};

void AddDrawer(SceneObject& object, Ref<Mesh> mesh, const char* material)
{
    auto& drawer = object.AddComponent<MeshDrawer>();
    drawer.SetMesh(std::move(mesh));
    drawer.SetSharedMaterial(Resources::Load<Material>(material));
}

void AddSunAndCamera(Hole& hole)
{
    auto& sun = Scene::Create("Sun").AddComponent<Light>();
    sun.GetTransform().SetEulerAngles({52.0f, 38.0f, 0.0f});
    sun.color = {1.0f, 0.95f, 0.84f, 1.0f};
    sun.intensity = 0.72f;
    sun.shadowStrength = 0.85f;
    sun.skyColor = {0.50f, 0.56f, 0.68f, 1.0f};
    sun.groundColor = {0.40f, 0.42f, 0.40f, 1.0f};

    auto& camera = Scene::Create("Camera").AddComponent<Camera>();
    camera.fieldOfView = 40.0f;
    camera.farPlane = 100.0f;
    camera.backgroundColor = {0.150f, 0.110f, 0.235f, 1.0f}; // what one sees at the bottom of the hole
    camera.GetTransform().SetEulerAngles({60.0f, 0.0f, 0.0f});
    camera.GetSceneObject().AddComponent<FollowingCamera>().hole = hole;
}

void DrawGroundAndHole(Hole& hole)
{
    SceneObject& meadow = Scene::Create("Meadow");
    meadow.GetTransform().SetLocalScale({10.0f, 1.0f, 10.0f});
    AddDrawer(meadow, Mesh::Of(Primitive::Plane), "Materials/Meadow");
    AddDrawer(Scene::Create("Wall", &hole.GetSceneObject()), Resources::Load<Mesh>("Hole/Wall"), "Materials/HoleWall");
    AddDrawer(Scene::Create("Rim", &hole.GetSceneObject()), Resources::Load<Mesh>("Hole/Rim"), "Materials/HoleRim");
}

} // namespace

} // namespace HoleSample

void StartHoleScene()
{
    using namespace HoleSample;
    auto& ground = Scene::Create("Ground").AddComponent<GroundBoxes>();
    ground.Build(MapSize + Vector2::One * (2.0f * Surroundings), HoleTuning::Sizes.back());
    auto& hole = Scene::Create("Hole").AddComponent<Hole>();
    hole.Build(ground, MapSize);
    DrawGroundAndHole(hole);
    AddSunAndCamera(hole);
    Layout layout;
    for (const Kind& kind : Kinds)
        layout.Scatter(kind);
}
