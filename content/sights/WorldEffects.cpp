/*
 * Turns the two specular angles of the settings into a direction and sets it as a shader global.
 * This happens at the start; after a later change to the settings, Apply() has to be called again.
 * The global is shared, so the last component to apply its settings decides for all.
 */
#include "content/sights/WorldEffects.h"

#include "content/sights/LiquidSettings.h"
#include "engine/math/Numbers.h"
#include "engine/render/Material.h"
#include "engine/types/TypeDescription.h"

#include <cmath>

void WorldEffects::Apply() const
{
    const auto [x, y, z] = GetDirection(settings->specularAngle, settings->specularPitch);
    Engine::ShaderGlobals::SetVector("_QuarlowCustomSpecularDirection", {x, y, z, 0.0f});
}

Engine::Vector3 WorldEffects::GetDirection(float yawDeg, float pitchDeg)
{
    const float yaw = yawDeg * Engine::DegreesToRadians;
    const float pitch = pitchDeg * Engine::DegreesToRadians;
    // Yaw 0 and pitch 0 give (1, 0, 0); yaw 90 and pitch 30 give about (0, 0.5, 0.87). The cosine
    // of the pitch shortens the level part as the direction rises.
    return Engine::Vector3{std::cos(yaw) * std::cos(pitch), std::sin(pitch), std::sin(yaw) * std::cos(pitch)}
        .Normalized();
}

void WorldEffects::Describe(Engine::TypeDescription<WorldEffects>& type)
{
    type.Is<Engine::Component>().Stored<&WorldEffects::settings>("settings");
}
