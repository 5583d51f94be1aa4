/*
 * Turns the movement of a container into waves on its material. Each frame adds to disturbance
 * what the container has turned and moved since the last one, takes off a part for damping, and
 * sends the resulting wave height to the shader. Start() must come first, as it finds the drawer
 * and notes the pose from which the first difference is measured.
 */
#include "content/sights/LiquidContainer.h"

#include "content/sights/LiquidSettings.h"
#include "engine/core/Clock.h"
#include "engine/math/Numbers.h"
#include "engine/render/MeshDrawer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"

#include <algorithm>
#include <utility>

void LiquidContainer::Start()
{
    lastRotation = GetTransform().Rotation();
    lastPosition = GetTransform().Position();
    drawer = GetSceneObject().Find<Engine::MeshDrawer>();
    // The level and the tilt are sent only here; later changes to them don't reach the material.
    drawer->OwnMaterial().SetFloat("_LiquidLevel", fill);
    drawer->OwnMaterial().SetFloat("_WaveTilt", settings->surfaceTilt);
}

void LiquidContainer::Update()
{
    const float seconds = Engine::Clock::FrameTime();
    // While time stands still the last pose is kept too, so a move made meanwhile counts in the
    // next running frame.
    if (seconds <= 0.0f)
        return;
    const Engine::Quaternion rotation = GetTransform().Rotation();
    const Engine::Vector3 position = GetTransform().Position();
    disturbance += AngleBetween(std::exchange(lastRotation, rotation), rotation) * settings->disturbanceIncrease;
    disturbance += Distance(std::exchange(lastPosition, position), position) * settings->disturbanceIncreaseLinear;
    // The loss is in proportion to the disturbance, so it fades ever more slowly. With the
    // defaults, a turn of 0.1 degrees from calm gives 0.5, and a frame of 0.02 seconds leaves
    // 0.49.
    disturbance = Engine::Clamp01(disturbance - settings->dampingSpeed * disturbance * seconds);

    static const int waveAmplitude = Engine::Material::PropertyId("_WaveAmplitude");
    static const int waveSpeed = Engine::Material::PropertyId("_WaveSpeed");
    Engine::Material& material = drawer->OwnMaterial();
    // With the defaults, a disturbance of 0.49 gives waves of 0.49, and one below 0.1 still gives
    // 0.1.
    material.SetFloat(waveAmplitude, std::max(settings->maxWaveMagnitude * disturbance, settings->minWaveMagnitude));
    if (settings->maxWaveSpeed > 0.0f)
        material.SetFloat(waveSpeed, settings->maxWaveSpeed);
}

void LiquidContainer::Describe(Engine::TypeDescription<LiquidContainer>& type)
{
    type.Is<Engine::Component>()
        .Requires<Engine::MeshDrawer>()
        .Stored<&LiquidContainer::settings>("settings")
        .Stored<&LiquidContainer::fill>("fill");
}
