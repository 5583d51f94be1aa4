/*
 * Lets an object drift around its starting place and swing about its y axis, both worked out from
 * the game time.
 */
#include "content/props/PickleMovement.h"

#include "engine/core/Clock.h"
#include "engine/math/Random.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"

#include <cmath>

void PickleMovement::Start()
{
    // Update always starts from this place, so the drift doesn't build up, and moves made
    // elsewhere are overwritten.
    basePosition = GetTransform().LocalPosition();
    // Random phases keep several objects from drifting in step.
    offset.x = Engine::Random::Range(0.0f, 100.0f);
    offset.y = Engine::Random::Range(0.0f, 100.0f);
    offset.z = Engine::Random::Range(0.0f, 100.0f);
}

void PickleMovement::Update()
{
    const double time = Engine::Clock::GameTime();
    const double phase = time * speed;
    const Engine::Vector3 way = {static_cast<float>(std::sin(phase + offset.x)),
        static_cast<float>(std::cos(phase + offset.y)), static_cast<float>(std::sin(phase * 0.7 + offset.z))};
    GetTransform().SetLocalPosition(basePosition + way * driftStrength);
    // Swings between -mag and mag degrees without a random phase, so objects with equal values
    // turn together.
    GetTransform().SetLocalEulerAngles({0.0f, mag * static_cast<float>(std::sin(time * freq)), 0.0f});
}

void PickleMovement::Describe(Engine::TypeDescription<PickleMovement>& type)
{
    type.Is<Engine::Component>()
        .Stored<&PickleMovement::speed>("speed")
        .Stored<&PickleMovement::driftStrength>("driftStrength")
        .Stored<&PickleMovement::freq>("freq")
        .Stored<&PickleMovement::mag>("mag");
}
