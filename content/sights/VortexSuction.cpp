/*
 * Pushes the bodies within reach round, inwards and down in each step. It finds them by their
 * colliders, and works out the directions from the horizontal offset between body and centre.
 */
#include "content/sights/VortexSuction.h"

#include "engine/math/Numbers.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"

#include <cmath>

using Engine::Vector3;

void VortexSuction::Step()
{
    const Vector3 center = GetTransform().Position();
    for (const Engine::Handle<Engine::Collider>& collider : Engine::Physics::OverlapSphere(center, radius)) {
        const Engine::Handle<Engine::Body> body = collider->AttachedBody();
        if (!body)
            continue;
        Vector3 way = body->GetTransform().Position() - center;
        // Without the height, the pull inwards stays level, and only downwardForce acts
        // vertically.
        way.y = 0.0f;
        const float distance = way.Length();
        // A collider can reach into the sphere while its body's position lies outside. Skipping
        // those also keeps the depth below between 0 and 1.
        if (distance > radius)
            continue;
        const Vector3 outwards = way.Normalized();
        const Vector3 round = Cross(Vector3::Up, outwards).Normalized();
        // The fourth power keeps the downward pull to the middle: with a radius of 5 it is 1 at
        // the centre, but at a distance of 2.5 only 0.0625, which makes 0.94 of the default 15.
        const float depth = std::pow(Engine::InverseLerp(radius, 0.0f, distance), 4.0f);
        // As an acceleration it moves light and heavy bodies alike. With the defaults, a body 2.5
        // away on the +x side gets about (-20, -0.94, -10).
        body->Add(round * spinForce - outwards * inwardForce - Vector3::Up * (downwardForce * depth),
            Engine::Force::Acceleration);
        body->AddTorque(Vector3::Up * torqueForce);
    }
}

void VortexSuction::Describe(Engine::TypeDescription<VortexSuction>& type)
{
    type.Is<Engine::Component>()
        .Stored<&VortexSuction::radius>("radius")
        .Stored<&VortexSuction::spinForce>("spinForce")
        .Stored<&VortexSuction::inwardForce>("inwardForce")
        .Stored<&VortexSuction::downwardForce>("downwardForce")
        .Stored<&VortexSuction::torqueForce>("torqueForce");
}
