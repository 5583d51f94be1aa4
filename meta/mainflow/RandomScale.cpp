/*
 * Multiplies the object's scale by random factors each time it is enabled.
 */
#include "meta/mainflow/RandomScale.h"

#include "engine/math/Random.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"

namespace Client {

void RandomScale::Enabled()
{
    Vector3 scale = GetTransform().LocalScale();
    // Each axis draws its own factor, so proportions change too; a scale of 2 with limits 0.5 and
    // 1.5 ends between 1 and 3.
    scale.x *= Engine::Random::Range(minScale.x, maxScale.x);
    scale.y *= Engine::Random::Range(minScale.y, maxScale.y);
    scale.z *= Engine::Random::Range(minScale.z, maxScale.z);
    GetTransform().SetLocalScale(scale);
}

void RandomScale::Describe(TypeDescription<RandomScale>& type)
{
    type.Is<Component>().Stored<&RandomScale::minScale>("minScale").Stored<&RandomScale::maxScale>("maxScale");
}

} // namespace Client
