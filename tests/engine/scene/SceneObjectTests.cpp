/*
 * Exercises scene objects as a tree: what searches find and in which order, how placement passes
 * from parent to child, and which requests are refused. The tests share `SceneFixture`, build
 * their trees by hand and read results back through handles, transforms or the joined labels of
 * witnesses.
 */
#include "tests/engine/scene/Witness.h"

#include "engine/core/Log.h"
#include "engine/physics/Collider.h"
#include "engine/render/MeshDrawer.h"

using namespace Engine;

namespace {

using SceneObjects = SceneFixture;

// Joins labels in the order found, so one string shows both who was found and when: "014" is three
// hits.
std::string LabelsOf(const std::vector<Handle<IWitness>>& found)
{
    std::string labels;
    for (const auto& witness : found)
        labels += witness->Label();
    return labels;
}

} // namespace

TEST_F(SceneObjects, SearchThemselvesThenChildByChild)
{
    SceneObject& top = Scene::Create("Top");
    SceneObject& left = Scene::Create("Left", &top);
    SceneObject& leaf = Scene::Create("Leaf", &left);
    SceneObject& right = Scene::Create("Right", &top);
    // Added against the order of the tree, so that ascending labels prove a search by place and
    // not by age. 0 and 1 share one object and follow the order in which they were added.
    right.AddComponent<Witness>().label = "4";
    leaf.AddComponent<EarlyWitness>().label = "3";
    left.AddComponent<Witness>().label = "2";
    top.AddComponent<Witness>().label = "0";
    top.AddComponent<EarlyWitness>().label = "1";
    // Hides 2 and, below it, 3 from `FindAllBelow` unless `Search::All` is given; `Scene::FindAll`
    // counts them without being asked.
    left.SetActive(false);

    EXPECT_EQ(LabelsOf(top.FindAll<IWitness>()), "01");
    EXPECT_EQ(LabelsOf(top.FindAllBelow<IWitness>()), "014");
    EXPECT_EQ(LabelsOf(top.FindAllBelow<IWitness>(Search::All)), "01234");
    EXPECT_EQ(LabelsOf(Scene::FindAll<IWitness>()), "01234");
    EXPECT_EQ(leaf.FindAbove<Witness>()->label, "2");
    EXPECT_EQ(top.FindBelow<EarlyWitness>()->label, "1");
    EXPECT_EQ(top.FindDescendant("Left/Leaf").Get(), &leaf);
    // A path goes step by step from the children, so a grandchild's name alone leads nowhere.
    EXPECT_FALSE(top.FindDescendant("Leaf"));
    EXPECT_EQ(leaf.Path(), "Top/Left/Leaf");
    EXPECT_EQ(leaf.Depth(), 2);
}

TEST_F(SceneObjects, AddMissingCompanionsFirst)
{
    SceneObject& object = Scene::Create("Object");
    object.AddComponent<EarlyWitness>();
    object.AddComponent<Needy>();
    // One the object came with, the `EarlyWitness` already there, the missing `Witness`, then
    // `Needy`. The companion that was present isn't added twice.
    ASSERT_EQ(object.Components().size(), 4u);
    EXPECT_EQ(object.Components()[2]->Class().name, "Witness");
    EXPECT_EQ(object.Components()[3]->Class().name, "Needy");
}

TEST_F(SceneObjects, KeepTheirPlaceInTheWorldOrBelowTheParent)
{
    SceneObject& parent = Scene::Create("Parent");
    Transform& above = parent.GetTransform();
    above.SetPositionAndRotation({5, 0, 0}, Quaternion::Euler(0, 90, 0));
    above.SetLocalScale({1, 2, 4});
    SceneObject& child = Scene::Create("Child");
    Transform& transform = child.GetTransform();
    transform.SetPositionAndRotation({1, 2, 3}, Quaternion::Euler(0, 180, 0));
    transform.SetLocalScale({3, 3, 3});

    // The place in the world is kept by default, so the local values have to change: with a
    // quarter turn between them the child's x lies along the parent's z, and its local x scale
    // becomes 3 / 4.
    child.SetParent(&parent);
    EXPECT_EQ(transform.Position(), (Vector3{1, 2, 3}));
    EXPECT_EQ(transform.Forward(), -Vector3::Forward);
    EXPECT_EQ(transform.WorldScale(), (Vector3{3, 3, 3}));

    // Scaled by 4 along z, turned by 90 degrees onto x, then moved by 5: 4 + 5 = 9.
    transform.SetLocalPosition({0, 0, 1});
    EXPECT_EQ(transform.Position(), (Vector3{9, 0, 0}));
    child.SetParent(nullptr, Keep::LocalPlacement);
    EXPECT_EQ(transform.Position(), (Vector3{0, 0, 1}));
    EXPECT_THROW(parent.SetParent(&parent), std::invalid_argument);
}

TEST_F(SceneObjects, PutTheirChildrenInOrder)
{
    SceneObject& parent = Scene::Create("Parent");
    for (const char* const name : {"a", "b", "c"})
        Scene::Create(name, &parent);
    // 99 is cut to the last place, so "abc" becomes "bca". Then c, now at index 1, goes to the
    // front: "cba".
    parent.Children()[0]->SetSiblingIndex(99);
    parent.Children()[1]->SetSiblingIndex(0);
    std::string order;
    for (const auto& child : parent.Children())
        order += child->Name();
    EXPECT_EQ(order, "cba");
}

TEST_F(SceneObjects, RefuseWrongLayersAndMixingWithTemplates)
{
    SceneObject& live = Scene::Create("Live");
    live.SetLayer(31);
    // A layer out of range is ignored without an error, and the 31 stays. Mixing live objects with
    // templates throws instead, in both directions.
    live.SetLayer(32);
    live.SetLayer(-1);
    EXPECT_EQ(live.Layer(), 31);
    const Ref<SceneObject> source = Scene::CreateTemplate("Template");
    EXPECT_THROW(live.SetParent(source.Get()), std::invalid_argument);
    EXPECT_THROW(source->SetParent(&live), std::invalid_argument);
    EXPECT_THROW(Scene::Create("Child", source.Get()), std::invalid_argument);
    EXPECT_THROW(Scene::Destroy(*source), std::invalid_argument);
    EXPECT_THROW(Scene::Destroy(live.GetTransform()), std::invalid_argument);
}

TEST_F(SceneObjects, HearMessagesByName)
{
    // Has the name but nobody to listen. The message must go on to the second one, and this one
    // mustn't cost a warning: the two counted below are for "absent" and "Nobody".
    Scene::Create("Listener");
    auto& witness = Scene::Create("Listener").AddComponent<Witness>();
    const std::string text = "hello";
    Scene::SendMessage("Listener", "hear", &text);
    EXPECT_EQ(witness.message, "hello");
    Scene::SendMessage("Listener", "absent", &text);
    Scene::SendMessage("Nobody", "hear", &text);
    EXPECT_EQ(host.Count(LogKind::Warning), 2u);
}

TEST_F(SceneObjects, ScaleAndTurnEverythingBelowThem)
{
    Transform& parent = Scene::Create("Parent").GetTransform();
    parent.SetLocalScale({1, 2, 3});
    Transform& child = Scene::Create("Child", &parent.GetSceneObject()).GetTransform();
    child.SetLocalEulerAngles({0, 90, 0});
    EXPECT_EQ(child.WorldScale(), (Vector3{3, 2, 1})); // Its x lies along the parent's z.
    // Turned first, (1, 1, 1) becomes (1, 1, -1); the parent's scale then makes it (1, 2, -3).
    EXPECT_EQ(child.ToWorld({1, 1, 1}), (Vector3{1, 2, -3}));
    EXPECT_EQ(child.ToLocal({1, 2, -3}), (Vector3{1, 1, 1}));

    child.SetPosition({7, 8, 9});
    // Divided by the parent's scale: 7 / 1, 8 / 2, 9 / 3.
    EXPECT_EQ(child.LocalPosition(), (Vector3{7, 4, 3}));
    parent.SetPosition({1, 0, 0});
    EXPECT_EQ(child.Position(), (Vector3{8, 8, 9}));
    child.SetForward({1, 0, 0});
    EXPECT_EQ(child.Forward(), Vector3::Right);
    // The target lies straight above, where the world's up can't settle how the object is rolled.
    child.LookAt(child.Position() + Vector3::Up);
    EXPECT_EQ(child.Forward(), Vector3::Up);

    parent.SetLocalScale({0, 1, 1}); // Flat: there is no way back from the world.
    EXPECT_TRUE(child.Position().IsFinite());
    // Dividing by the x scale of 0 would give infinity here.
    child.SetPosition({1, 2, 3});
    EXPECT_TRUE(child.LocalPosition().IsFinite());
}

TEST_F(SceneObjects, ComeAsPrimitivesWithMeshAndCollider)
{
    for (const Primitive primitive : {Primitive::Cube, Primitive::Sphere, Primitive::Cylinder}) {
        SceneObject& object = Scene::Create(primitive);
        EXPECT_EQ(object.Find<MeshDrawer>()->GetMesh(), Mesh::Of(primitive)) << object.Name();
        const Box drawn = object.Find<MeshDrawer>()->WorldBox();
        const Box solid = object.Find<Collider>()->WorldBox();
        // Sizes are compared within 0.01 and not exactly, since a mesh of flat faces only comes
        // near a round shape.
        EXPECT_LT(Distance(drawn.extents, solid.extents), 0.01f) << object.Name();
    }
}
