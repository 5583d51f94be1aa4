/*
 * Copies a park from the resources and gives its carousel a component that sets the turn and the
 * horses' heights from the game clock on each update.
 */
#include "samples/carousel/CarouselScene.h"

#include "engine/core/Clock.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"

#include <cmath>
#include <numbers>

using namespace Engine;

namespace {

/// Turns its object, and lets the horses on it rise and sink one after another.
class Turning final : public Component {
public:
    static constexpr float DegreesPerSecond = 24.0f;
    static constexpr float RiseHeight = 0.28f;
    static constexpr float SecondsPerRise = 2.4f;

    void Update() override
    {
        const auto time = static_cast<float>(Clock::GameTime());
        GetTransform().SetLocalEulerAngles({0.0f, DegreesPerSecond * time, 0.0f});
        float delay = 0.0f;
        for (const auto& horse : GetSceneObject().Children()) {
            // A delay of half a cycle puts neighbours in opposite phase. At 0.6 seconds the first
            // horse is a quarter through its cycle and stands at 0.56, the second is three
            // quarters through and stands at 0.
            const float phase = (time / SecondsPerRise + delay) * 2.0f * std::numbers::pi_v<float>;
            Vector3 position = horse->GetTransform().LocalPosition();
            position.y = RiseHeight * (1.0f + std::sin(phase));
            horse->GetTransform().SetLocalPosition(position);
            delay += 0.5f;
        }
    }
};

} // namespace

void StartCarouselScene()
{
    const SceneObject& park = Scene::Copy(Resources::Load<SceneObject>("Samples/Carousel/Park"));
    park.FindDescendant("Carousel")->AddComponent<Turning>();
}
