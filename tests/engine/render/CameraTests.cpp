/*
 * Checks that a camera's conversions between world, viewport and screen agree with each other in
 * both directions, in perspective and flat projection. A table of matching world and viewport
 * points is run through the four conversions, and the screen point is derived from the viewport by
 * the 200 by 400 size.
 */
#include "tests/support/RenderFixture.h"

using namespace RenderFixture;

TEST(Camera, ConvertsBetweenWorldViewportAndScreen)
{
    const TestHost host({.width = 200, .height = 400});
    Camera& camera = Scene::Create("Camera").AddComponent<Camera>();
    camera.GetTransform().SetPosition({1, 2, 3});
    camera.GetTransform().SetEulerAngles({0, 90, 0}); // Looks along +x; the screen's right is -z.
    camera.fieldOfView = 90.0f;

    struct Case {
        bool orthographic;
        Vector3 world;
        Vector3 viewport;
    };
    // The camera stands at (1, 2, 3), so x = 11 is 10 ahead, which is the viewport's z. At 90
    // degrees half the height there is 10, so y = 12 is the upper edge, and half the width is 5,
    // so z = -2 is the right edge. Flat with size 5 the halves are 5 and 2.5, so y = -3 and z =
    // 5.5 give the lower left corner, here 10 behind the camera.
    for (const Case& c : {
             Case{false, {11, 2, 3}, {0.5f, 0.5f, 10}},
             Case{false, {11, 12, 3}, {0.5f, 1.0f, 10}},
             Case{false, {11, 2, -2}, {1.0f, 0.5f, 10}}, // half as wide as high
             Case{true, {11, 7, 3}, {0.5f, 1.0f, 10}},
             Case{true, {-9, -3, 5.5f}, {0.0f, 0.0f, -10}},
         }) {
        SCOPED_TRACE(testing::Message() << c.viewport.x << " " << c.viewport.y << (c.orthographic ? " flat" : ""));
        camera.orthographic = c.orthographic;
        camera.orthographicSize = 5.0f;
        EXPECT_LT(Distance(camera.WorldToViewport(c.world), c.viewport), 1e-4f);
        EXPECT_LT(Distance(camera.ViewportToWorld(c.viewport), c.world), 1e-4f);
        const Vector3 onScreen = {c.viewport.x * 200, c.viewport.y * 400, c.viewport.z};
        EXPECT_LT(Distance(camera.WorldToScreen(c.world), onScreen), 1e-2f);
        EXPECT_LT(Distance(camera.ScreenToWorld(onScreen), c.world), 1e-4f);
    }
    EXPECT_LT(camera.WorldToViewport({-4, 2, 3}).z, 0.0f);
    // Camera space looks along its own negative z, so a point 10 ahead has z = -10, unlike the
    // viewport, where depth ahead is positive.
    EXPECT_EQ(camera.WorldToCamera().TransformPoint({11, 2, 3}), (Vector3{0, 0, -10}));
}
