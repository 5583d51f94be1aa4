#include "samples/hole/HoleScene.h"

#include "engine/core/Numbers.h"
#include "engine/core/Random.h"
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
constexpr int32_t LayoutSeed = 7;
constexpr float FreeStart = 1.3f; // radius round the hole's first place

struct Kind {
    const char* name; // of the template below "Samples/Hole"
    int count;
    float radius; // that it keeps for itself
};

/// The largest first, so that everything finds its place.
constexpr Kind Kinds[] = {
    {"Bench", 10, 0.95f},
    {"Crate", 50, 0.62f},
    {"Apple", 80, 0.32f},
    {"Lemon", 110, 0.23f},
    {"Flower", 50, 0.2f},
};

class Layout {
public:
    void Scatter(const Kind& kind)
    {
        const Ref<SceneObject> source = Resources::Load<SceneObject>(std::string("Samples/Hole/") + kind.name);
        for (int i = 0; i < kind.count; ++i) {
            SceneObject& object = Scene::Copy(source);
            const Vector2 place = FindPlace(kind.radius);
            object.GetTransform().SetLocalPosition({place.x, 0.0f, place.y});
            object.GetTransform().SetLocalEulerAngles({0.0f, Next(0.0f, 360.0f), 0.0f});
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

} // namespace

} // namespace HoleSample

void StartHoleScene()
{
    using namespace HoleSample;
    auto& ground = Scene::Create("Ground").AddComponent<GroundBoxes>();
    ground.Build(MapSize, HoleTuning::Sizes.back());
    Scene::Create("Hole").AddComponent<Hole>().Build(ground, MapSize);
    Layout layout;
    for (const Kind& kind : Kinds)
        layout.Scatter(kind);
}
