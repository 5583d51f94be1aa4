/*
 * Checks what Scene::Copy makes of templates and live objects: which references move into the
 * copy, in what order components awaken, and what is left out. Most tests build a small tree, copy
 * it and compare the two. Witness components, told apart by label, leave a trace that Calls
 * returns as text, so the order of their callbacks can be compared as one string.
 */
#include "tests/engine/scene/Witness.h"

#include "engine/ui/UiRect.h"

using namespace Engine;

namespace {

using Copying = SceneFixture;

// Adds a UiRect from Created, so its object's transform is replaced while the copy is still being
// made.
class TurnsIntoRectangle final : public Component {
public:
    void Created() override { GetSceneObject().AddComponent<UiRect>(); }

    static void Describe(TypeDescription<TurnsIntoRectangle>& type) { type.Is<Component>(); }
};

} // namespace

TEST_F(Copying, PointsIntoTheCopyAndSharesAssets)
{
    const Ref<SceneObject> source = Scene::CreateTemplate("Source");
    SceneObject& child = Scene::CreateInTemplate("Child", *source);
    auto& first = source->AddComponent<Witness>();
    auto& second = child.AddComponent<Witness>();
    SceneObject& outside = Scene::Create("Outside");
    first.partner = second;
    // One handle of each sort: a child, the root itself, an object outside the tree and none.
    first.group = {child, *source, outside, nullptr};
    first.friendOfMine = Handle<IWitness>(second);
    first.asset = MakeRef<std::string>("picture");
    // Components in a template aren't awakened, so nothing is recorded before the copy.
    EXPECT_EQ(Calls(), "");

    SceneObject& copy = Scene::Copy(source);
    const auto copied = copy.Find<Witness>();
    SceneObject& copiedChild = *copy.Children().front();
    EXPECT_EQ(copied->partner, copiedChild.Find<Witness>());
    // Handles into the tree now lead to the copy's own objects; the outside one and the empty one
    // stay as they were.
    EXPECT_EQ(copied->group, (std::vector<Handle<SceneObject>>{copiedChild, copy, outside, nullptr}));
    EXPECT_EQ(*copied->friendOfMine, copiedChild.Find<Witness>());
    // The asset is shared, not duplicated: both hold the same reference.
    EXPECT_EQ(copied->asset, first.asset);
    EXPECT_EQ(copy.Name(), "Source(Clone)");
    EXPECT_EQ(copy.CleanName(), "Source");
    EXPECT_EQ(copiedChild.Name(), "Child");
}

TEST_F(Copying, AwakensInOrderOfSearchAllCreatedBeforeAnyEnabled)
{
    const Ref<SceneObject> source = Scene::CreateTemplate("Source");
    source->AddComponent<Witness>().label = "1";
    Scene::CreateInTemplate("Child", *source).AddComponent<Witness>().label = "2";
    SceneObject& inactive = Scene::CreateInTemplate("Inactive", *source);
    inactive.AddComponent<Witness>().label = "3";
    inactive.SetActive(false);
    auto& disabled = Scene::CreateInTemplate("Disabled", *source).AddComponent<Witness>();
    disabled.label = "4";
    disabled.SetEnabled(false);

    Scene::Copy(source);
    // c stands for created and e for enabled. Label 3 sits on an inactive object and gets neither
    // call; label 4 is disabled, so it is created but not enabled. Both e calls wait until the
    // last c.
    EXPECT_EQ(Calls(), "c1 c2 c4 e1 e2 ");
}

TEST_F(Copying, KeepsLocalPlacementUnderAParentAndGivesTheCounterpart)
{
    SceneObject& live = Scene::Create("Live");
    live.GetTransform().SetLocalPosition({1, 2, 3});
    live.GetTransform().SetLocalScale({1, 2, 1});
    live.SetLayer(5);
    live.SetTag("tag");
    SceneObject& below = Scene::Create("Below", &live);
    auto& original = below.AddComponent<Witness>();
    original.label = "x";
    SceneObject& parent = Scene::Create("Parent");
    parent.GetTransform().SetPosition({10, 0, 0});

    const SceneObject& copy = Scene::Copy(live, &parent);
    // The local position (1, 2, 3) is kept and the parent's (10, 0, 0) comes on top: (11, 2, 3).
    EXPECT_EQ(copy.GetTransform().Position(), (Vector3{11, 2, 3}));
    EXPECT_EQ(copy.GetTransform().LocalScale(), (Vector3{1, 2, 1}));
    EXPECT_EQ(copy.Layer(), 5);
    EXPECT_EQ(copy.Tag(), "tag");

    const Ref<SceneObject> source = Scene::CreateTemplate("Source");
    auto& inTemplate = source->AddComponent<Witness>();
    inTemplate.label = "counterpart";
    const Ref<IWitness> asInterface = PartOf(source, inTemplate);
    // Copying a part through its interface copies the object it sits on and returns the matching
    // part of the copy, not the one in the template.
    IWitness& made = Scene::Copy(asInterface);
    EXPECT_NE(&made, asInterface.Get());
    EXPECT_EQ(made.Label(), "counterpart");
}

TEST_F(Copying, LeavesOutWhatIsDead)
{
    SceneObject& live = Scene::Create("Live");
    Scene::Create("Staying", &live);
    // The copy is made right after Destroy, and neither the dying child nor the dying component
    // may reach it.
    Scene::Destroy(Scene::Create("Dying", &live));
    Scene::Destroy(live.AddComponent<Witness>());
    const SceneObject& copy = Scene::Copy(live);
    EXPECT_EQ(copy.Children().size(), 1u);
    EXPECT_FALSE(copy.Find<Witness>());
}

TEST_F(Copying, GivesTheObjectAlsoWhenItsTransformIsReplacedMeanwhile)
{
    // Registered types outlast a single test, so they are added only once per process.
    if (!Types::Find(typeid(TurnsIntoRectangle)))
        Types::AddModule("com.vudaradidave.copying-tests").Add<TurnsIntoRectangle>();
    const Ref<SceneObject> source = Scene::CreateTemplate("Source");
    source->AddComponent<TurnsIntoRectangle>();
    // The object returned must be the new one with its UiRect, even though the transform it began
    // with is gone by then.
    EXPECT_TRUE(Scene::Copy(source).Find<UiRect>());
}

TEST_F(Copying, OfADeadObjectBringsNoTransformBackThatWasReplaced)
{
    SceneObject& live = Scene::Create("Live");
    live.AddComponent<UiRect>();
    Scene::Destroy(live);
    // Here the copied object itself is dead and still gives a copy, which must have the UiRect and
    // not the transform it replaced.
    EXPECT_TRUE(Scene::Copy(live).Find<UiRect>());
}
