/*
 * Checks how a drawer's own material relates to a shared one, and that a shader follows a value
 * set on it. Two drawers share a material, one asks for its own copy and changes it, and the
 * picture shows that the other stays as it was. Assigning the shared material again gives up the
 * copy.
 */
#include "tests/support/RenderFixture.h"

using namespace RenderFixture;

TEST(Material, OneDrawerChangesItsOwnCopyAndLeavesTheSharedOneAlone)
{
    TestHost host({.withPictures = true, .width = 200, .height = 200});
    const Camera& camera = AddCamera({0, 0, -5}, {0, 0, 0});
    const Ref<Material> shared = MakeRef<Material>("Unlit");
    shared->SetColor("_Color", Red);
    // A value the shader has no use for must still be carried over into the copy.
    shared->SetFloat("_NobodyKnowsIt", 3.0f);
    MeshDrawer& left = AddMesh(Mesh::Of(Primitive::Quad), {-1, 0, 0});
    MeshDrawer& right = AddMesh(Mesh::Of(Primitive::Quad), {1, 0, 0});
    left.SetSharedMaterial(shared);
    right.SetSharedMaterial(shared);

    Material& own = right.OwnMaterial();
    own.SetColor("_Color", Blue);
    // Asking again returns the same copy, so earlier changes to it are kept.
    EXPECT_EQ(&right.OwnMaterial(), &own);
    EXPECT_EQ(own.GetFloat("_NobodyKnowsIt"), 3.0f);
    host.Step();
    EXPECT_TRUE(Looks(SeenAt(camera, {-1, 0, 0}), Red));
    EXPECT_TRUE(Looks(SeenAt(camera, {1, 0, 0}), Blue));

    right.SetSharedMaterial(shared);
    host.Step();
    EXPECT_TRUE(Looks(SeenAt(camera, {1, 0, 0}), Red));
}

TEST(Material, TheRingFillsUpWithProgress)
{
    TestHost host({.withPictures = true, .width = 200, .height = 200});
    const Camera& camera = AddCamera({0, 0, -5}, {0, 0, 0});
    // Its picture coordinate runs from the bottom to the top.
    MeshDrawer& ring = AddMesh(Mesh::Of(Primitive::Quad), {}, Color::White, "HoleRing");
    ring.OwnMaterial().SetColor("_Color", Green);
    ring.OwnMaterial().SetFloat("_Progress", 0.5f);
    host.Step();
    // The square is one unit high, so y = -0.2 lies at 0.3 of its height, below the progress of
    // 0.5, and y = 0.2 lies at 0.7, above it.
    EXPECT_TRUE(Looks(SeenAt(camera, {0, -0.2f, 0}), Green));
    EXPECT_TRUE(Looks(SeenAt(camera, {0, 0.2f, 0}), Color::Black));
}
