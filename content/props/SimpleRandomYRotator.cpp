/*
 * Gives an object a chance heading and size once, in `Start`, from the four stored limits.
 */
#include "content/props/SimpleRandomYRotator.h"

#include "engine/math/Random.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"

namespace CLient::Quarlow::VisualObjects {

void SimpleRandomYRotator::Start()
{
    Engine::Transform& transform = GetTransform();
    // Replaces the whole local rotation, so a tilt about x or z is lost.
    transform.SetLocalEulerAngles({0.0f, Engine::Random::Range(minEulerOnY, maxEulerOnY), 0.0f});
    // One factor serves all three axes: a draw of 0.2 turns a scale of 2 into 2.4.
    transform.SetLocalScale(transform.LocalScale() * (1.0f + Engine::Random::Range(minScaleValue, maxScaleValue)));
}

void SimpleRandomYRotator::Describe(Engine::TypeDescription<SimpleRandomYRotator>& type)
{
    type.Is<Component>()
        .Stored<&SimpleRandomYRotator::minEulerOnY>("minEulerOnY")
        .Stored<&SimpleRandomYRotator::maxEulerOnY>("maxEulerOnY")
        .Stored<&SimpleRandomYRotator::minScaleValue>("minScaleValue")
        .Stored<&SimpleRandomYRotator::maxScaleValue>("maxScaleValue");
}

} // namespace CLient::Quarlow::VisualObjects
