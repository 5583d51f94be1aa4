/*
 * Moves whatever enters the trigger to a random place near the world's origin.
 */
#include "content/props/Catcher.h"

#include "engine/math/Random.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "level/hole/HolePlaneRenderer.h"

namespace _Quarlow::Code::Controllers { // NOLINT(bugprone-reserved-identifier)

void Catcher::TriggerEntered(Engine::Collider& other)
{
    const auto x = static_cast<float>(Engine::Random::Range(-10, 10));
    const auto z = static_cast<float>(Engine::Random::Range(-10, 10));
    // Height is fixed at 2, while x and z are drawn separately between -10 and 10. Only the
    // position is set here, not the velocity.
    other.GetTransform().SetPosition({x, 2.0f, z});
}

void Catcher::Describe(Engine::TypeDescription<Catcher>& type)
{
    type.Is<Engine::Component>().Stored<&Catcher::planeRenderer>("planeRenderer", Engine::Optional);
}

} // namespace _Quarlow::Code::Controllers
