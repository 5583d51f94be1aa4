/*
 * Places pairs of colliders so that they overlap by a known amount and compares the push that
 * would part them with one worked out by hand. The first of a pair gets its position and turn from
 * the call; the second lies unturned at the origin.
 */
#include "engine/physics/Penetration.h"

#include "engine/physics/BoxCollider.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/SphereCollider.h"
#include "engine/render/Mesh.h"
#include "engine/scene/Scene.h"
#include "engine/testing/TestHost.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(Penetration, TellsWhereAndHowFarTheFirstHasToGo)
{
    const TestHost host;
    const Collider& box = Scene::Create("Box").AddComponent<BoxCollider>();
    const Collider& ball = Scene::Create("Ball").AddComponent<SphereCollider>();
    auto& plane = Scene::Create("Plane").AddComponent<MeshCollider>();
    plane.SetMesh(Mesh::Of(Primitive::Plane));
    // For the corner, half the diagonal of the turned box is 0.707. It reaches to 1.1 - 0.707 =
    // 0.393, which is 0.107 inside the side at 0.5.
    const struct {
        const char* what;
        const Collider& first;
        Vector3 position;
        float turn;
        const Collider& second; // at the origin
        // Points the way the first has to move, so the two cases of ball and surface both point
        // up.
        Vector3 push; // zero: they are free
    } cases[] = {
        {"balls", ball, {0.8f, 0, 0}, 0, ball, {0.2f, 0, 0}},
        {"boxes side by side", box, {0, 0, -0.75f}, 0, box, {0, 0, -0.25f}},
        {"a corner in a side", box, {1.1f, 0, 0}, 45, box, {0.107f, 0, 0}},
        {"a ball deep in a box", ball, {0.1f, 0.3f, 0}, 0, box, {0, 0.7f, 0}},
        {"a ball beside a corner", ball, {0.9f, 0, 0.9f}, 0, box, {}},
        {"a ball on a surface", ball, {0.3f, 0.4f, 0.2f}, 0, plane, {0, 0.1f, 0}},
        {"a surface in a ball", plane, {0.3f, 0.4f, 0.2f}, 0, ball, {0, 0.1f, 0}},
    };
    for (const auto& [what, first, position, turn, second, push] : cases) {
        const auto found = Penetration::Between(first, position, Quaternion::Euler(0, turn, 0), second, {}, {});
        // No result counts as a push of zero, so one comparison also covers the free pair, where
        // the ball is 0.566 from the corner with a radius of 0.5.
        EXPECT_LT(Distance(found ? found->direction * found->depth : Vector3(), push), 0.003f) << what;
    }
}
