/*
 * Surrounds the opening of the hole with a ring of kinematic boxes that share one size and one
 * surface. `Generate` derives the size from the diameter and then places box after box around the
 * circle. It removes nothing, so a second call would add a second ring.
 */
#include "level/hole/HoleCircularBoxColliders.h"

#include "engine/math/Numbers.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"

#include <cmath>
#include <string>

namespace KorvaneModules::Quarlow {

void HoleCircularBoxColliders::Generate(float diameter)
{
    const auto surface = MakeRef<Engine::SurfaceMaterial>();
    surface->friction = friction;
    const float radius = diameter * 0.5f;
    const float outerRadius = radius * outerRadiusMultiplier;
    const float middle = (radius + outerRadius) * 0.5f;
    const float turn = 2.0f * Engine::Pi / static_cast<float>(segments);
    // With a diameter of 1 and the default values, the boxes reach from 0.5 to 2.5, so they are 2
    // long with their middle at 1.5. Their width is the arc there, 1.5 * 2 * Pi / 64, about 0.147.
    // Nearer to the opening the arc is shorter, so neighbours overlap and leave no gap.
    const Vector3 size = {(outerRadius - radius) * boxWidthMultiplier, tubeDepth, middle * turn};
    for (int i = 0; i < segments; ++i) {
        const float angle = static_cast<float>(i) * turn;
        SceneObject& segment =
            Engine::Scene::Create("ColliderSegment_" + std::to_string(i), &parentTransform->GetSceneObject());
        segment.GetTransform().SetLocalPosition({middle * std::cos(angle), 0.0f, middle * std::sin(angle)});
        // Turns the box's x axis outwards. At 90 degrees the segment sits at (0, 0, middle) and is
        // turned by -90.
        segment.GetTransform().SetLocalEulerAngles({0.0f, -angle * Engine::RadiansToDegrees, 0.0f});
        auto& body = segment.AddComponent<Engine::Body>();
        // `BodiesInside::Enter` turns kinematic bodies away, so the hole never pulls at its own
        // ring.
        body.SetKinematic(true);
        body.SetUsesGravity(false);
        auto& box = segment.AddComponent<Engine::BoxCollider>();
        // Puts the top at the parent's height, with the whole depth below it.
        box.SetCenter({0.0f, tubeDepth * -0.5f, 0.0f});
        box.SetSize(size);
        box.SetSurface(surface);
    }
}

void HoleCircularBoxColliders::Describe(TypeDescription<HoleCircularBoxColliders>& type)
{
    type.Is<Component>()
        .Stored<&HoleCircularBoxColliders::segments>("segments")
        .Stored<&HoleCircularBoxColliders::tubeDepth>("tubeDepth")
        .Stored<&HoleCircularBoxColliders::outerRadiusMultiplier>("outerRadiusMultiplier")
        .Stored<&HoleCircularBoxColliders::boxWidthMultiplier>("boxWidthMultiplier")
        .Stored<&HoleCircularBoxColliders::friction>("friction")
        .Stored<&HoleCircularBoxColliders::parentTransform>("parentTransform");
}

} // namespace KorvaneModules::Quarlow
