#include "engine/core/TypeModule.h"
#include "engine/core/Types.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"

#include <gtest/gtest.h>
#include <string>

using namespace Engine;

namespace {

std::string calls;

class Witness final : public Component {
public:
    std::string label;
    Handle<Witness> partner;

    void Created() override { calls += "c" + label; }
    void Enabled() override { calls += "e" + label; }
    void Start() override { calls += "s" + label; }
    void Update() override { calls += "u" + label; }
    void Disabled() override { calls += "d" + label; }
    void Destroyed() override { calls += "x" + label; }

    static void Describe(TypeDescription<Witness>& type)
    {
        type.Is<Component>().Stored<&Witness::label>("label").Stored<&Witness::partner>("partner");
    }
};

struct LifeCycle : testing::Test {
    LifeCycle()
    {
        if (!Types::Find(typeid(Witness)))
            Types::AddModule("com.vudaradidave.life-cycle-tests").Add<Witness>();
        calls.clear();
    }
    Scene scene;
};

} // namespace

TEST_F(LifeCycle, DeadObjectsAnswerUntilTheEndOfTheFrameAndThenThrow)
{
    SceneObject& object = Scene::Create("Object");
    const Handle<Witness> witness = object.AddComponent<Witness>();
    Scene::Destroy(object);

    EXPECT_FALSE(witness);
    EXPECT_EQ(witness->label, "");
    EXPECT_EQ(calls, "ce");
    scene.BuryDead();
    EXPECT_EQ(calls, "cedx");
    EXPECT_THROW(witness->label.clear(), NoneError);
}

TEST_F(LifeCycle, CopiesPointIntoThemselvesAndAwakenInOrder)
{
    const Ref<SceneObject> source = Scene::CreateTemplate("Source");
    auto& first = source->AddComponent<Witness>();
    auto& second = Scene::CreateInTemplate("Child", *source).AddComponent<Witness>();
    first.label = "1";
    second.label = "2";
    first.partner = second;
    EXPECT_EQ(calls, "");

    SceneObject& copy = Scene::Copy(source);
    EXPECT_EQ(copy.Name(), "Source(Clone)");
    EXPECT_EQ(copy.Children().front()->Name(), "Child");
    EXPECT_EQ(calls, "c1c2e1e2");
    EXPECT_EQ(copy.Find<Witness>()->partner, copy.Children().front()->Find<Witness>());

    calls.clear();
    scene.RunDueStarts();
    scene.RunUpdates();
    copy.SetActive(false);
    scene.RunUpdates();
    copy.SetActive(true);
    scene.RunDueStarts();
    EXPECT_EQ(calls, "s1s2u1u2d1d2e1e2");
}
