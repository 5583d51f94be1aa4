/*
 * Tests pairs of colliders for penetration, to tell whether two objects touch, how far apart they
 * must stand and how deep they overlap. The search for a distance moves the objects and asks
 * Overlaps at each step; the depth measurement moves nothing.
 */
#include "content/authoring/utilities/PhysicsUtilities.h"

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Penetration.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

#include <algorithm>
#include <cmath>

namespace LevelEditing {

using Engine::Collider;
using Engine::Penetration;

bool PhysicsUtilities::Overlaps(const Colliders& collidersA, const Colliders& collidersB)
{
    for (const Handle<Collider>& a : collidersA) {
        for (const Handle<Collider>& b : collidersB) {
            if (Penetration::Between(*a, *b))
                return true;
        }
    }
    return false;
}

float PhysicsUtilities::FindMinimumSeparation(
    SceneObject& objectA, SceneObject& objectB, float minRange, float maxRange, float tolerance, int maxIterations)
{
    const Colliders collidersA = objectA.FindAllBelow<Collider>();
    const Colliders collidersB = objectB.FindAllBelow<Collider>();
    // Has to be read before A is moved to the origin, or the direction would be wrong.
    const Vector3 direction = (objectB.GetTransform().Position() - objectA.GetTransform().Position()).Normalized();
    objectA.GetTransform().SetPosition({});
    for (int step = 0; step < maxIterations && maxRange - minRange > tolerance; ++step) {
        const float middle = (maxRange + minRange) * 0.5f;
        objectB.GetTransform().SetPosition(direction * middle);
        // Halves the range, taking minRange as overlapping and maxRange as free. If they touch
        // below 3.5, a range of 0 to 8 tries 4, 2 and 3 and stands at 3 to 4. Callers must pass a
        // maxRange that is free, since it is returned untested when every middle overlaps.
        if (Overlaps(collidersA, collidersB))
            minRange = middle;
        else
            maxRange = middle;
    }
    return maxRange;
}

float PhysicsUtilities::GetXZSeparationDistance(const Engine::Body& a, const Engine::Body& b)
{
    float deepest = 0.0f;
    for (const Handle<Collider>& first : a.GetSceneObject().FindAllBelow<Collider>()) {
        for (const Handle<Collider>& second : b.GetSceneObject().FindAllBelow<Collider>()) {
            // Disabled colliders are left out here, whereas Overlaps tests whatever it is given.
            if (!first->IsEnabled() || !second->IsEnabled())
                continue;
            const std::optional<Penetration> found = Penetration::Between(*first, *second);
            // A purely vertical push is skipped. One with a sideways part counts with its whole
            // depth, not just that part.
            if (found && std::hypot(found->direction.x, found->direction.z) > 0.00001f)
                deepest = std::max(deepest, found->depth);
        }
    }
    return deepest;
}

} // namespace LevelEditing
