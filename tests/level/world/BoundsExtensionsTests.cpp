/*
 * Checks the geometry helpers for boxes and the choice of a single layer from a mask, with numbers
 * that can be worked out by hand.
 */
#include "level/world/BoundsExtensions.h"

#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/testing/TestHost.h"
#include "level/world/LayerMaskExtensions.h"

#include <gtest/gtest.h>

using namespace Engine;
using KorvaneModules::Quarlow::BoundsExtensions;
using KorvaneModules::Quarlow::LayerMaskExtensions;

TEST(BoundsExtensions, CornersFollowTheTransformAndTurnedBoundsTheOrigin)
{
    const TestHost host;
    Transform& transform = Scene::Create("Thing").GetTransform();
    transform.SetPosition({10.0f, 0.0f, 0.0f});
    transform.SetLocalScale({1.0f, 2.0f, 1.0f});
    // The box reaches from 0 to 1 in y, which the scale doubles to 2, and from -1 to 1 in x, which
    // the position moves to 9 and 11. In the order of the corners x changes first, then y, so the
    // first is the lowest corner and the last the highest.
    const auto corners = BoundsExtensions::GetWorldCorners({{0.0f, 0.5f, 0.0f}, {1.0f, 0.5f, 1.0f}}, transform);
    EXPECT_EQ(corners[0], (Vector3{9.0f, 0.0f, -1.0f}));
    EXPECT_EQ(corners[1], (Vector3{11.0f, 0.0f, -1.0f}));
    EXPECT_EQ(corners[2], (Vector3{9.0f, 2.0f, -1.0f}));
    EXPECT_EQ(corners[7], (Vector3{11.0f, 2.0f, 1.0f}));

    transform.SetEulerAngles({0.0f, 90.0f, 0.0f});
    // A quarter turn about y takes the centre from x 2 to z -2 and swaps the extents of x and z.
    // The radius is the larger of these two, 3, and not their diagonal; the height of 10 doesn't
    // count.
    const Box turned = BoundsExtensions::RotateBounds({{2.0f, 0.0f, 0.0f}, {3.0f, 10.0f, 1.0f}}, transform.Rotation());
    EXPECT_LT(Distance(turned.center, {0.0f, 0.0f, -2.0f}), 1e-5f);
    EXPECT_LT(Distance(turned.extents, {1.0f, 10.0f, 3.0f}), 1e-5f);
    EXPECT_NEAR(BoundsExtensions::XZRadius(turned), 3.0f, 1e-5f);
}

TEST(LayerMaskExtensions, TheSingleLayerIsTheLowestAboveTheFirst)
{
    // Bits 3 and 5 are set, and the lower one wins. Bit 0 alone gives -1, while an empty mask
    // gives 0, so the two can be told apart.
    EXPECT_EQ(LayerMaskExtensions::ToSingleLayer(0b101000), 3);
    EXPECT_EQ(LayerMaskExtensions::ToSingleLayer(0b1), -1);
    EXPECT_EQ(LayerMaskExtensions::ToSingleLayer(0), 0);
}
