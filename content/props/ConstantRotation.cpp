/*
 * Sets the angles anew from the real time at each update, so errors don't add up and any rotation
 * set elsewhere is overwritten. At 90 degrees per second, 5 seconds give 450, which becomes 90.
 */
#include "content/props/ConstantRotation.h"

#include "engine/core/Clock.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"

#include <cmath>

void ConstantRotation::Update()
{
    const double time = Engine::Clock::RealTime();
    // Only what is left of whole turns, else long runs would jerk.
    const auto angle = [time](float speed) { return static_cast<float>(std::fmod(speed * time, 360.0)); };
    GetTransform().SetEulerAngles({angle(rotation.x), angle(rotation.y), angle(rotation.z)});
}

void ConstantRotation::Describe(Engine::TypeDescription<ConstantRotation>& type)
{
    type.Is<Engine::Component>().Stored<&ConstantRotation::rotation>("rotation");
}
