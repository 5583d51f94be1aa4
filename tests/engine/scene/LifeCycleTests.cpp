/*
 * Drives small scenes through frames and compares what their components hear with an expected
 * string. Witnesses append a letter and their label to one shared text: c created, e enabled, s
 * start, u update, l late update, d disabled, x destroyed, p paused, q quit. `Calls()` hands that
 * text out and empties it, so an expectation covers what came since the last question, and a bare
 * `Calls()` drops the noise of the setup. `host.Step()` runs a frame; what is noted without one
 * came from the call itself.
 */
#include "tests/engine/scene/Witness.h"

#include "engine/Application.h"
#include "engine/core/Clock.h"

#include <gtest/gtest.h>
#include <stdexcept>

using namespace Engine;

namespace {

using LifeCycle = SceneFixture;

// Must stay out of the list that `SceneFixture` registers, as the last test wants it refused.
class Unlisted final : public Component {
public:
    static void Describe(TypeDescription<Unlisted>& type) { type.Is<Component>().Requires<Witness>(); }
};

} // namespace

TEST_F(LifeCycle, StartsAfterTheCreatingCallAndBeforeTheFirstUpdate)
{
    auto& witness = Make("a");
    // `Make` activates the object itself, so created and enabled come before it returns, while
    // start waits for the step.
    EXPECT_EQ(Calls(), "ca ea ");
    host.Step();
    EXPECT_EQ(Calls(), "sa ua la ");

    witness.GetSceneObject().SetActive(false);
    witness.GetSceneObject().SetActive(true);
    host.Step();
    EXPECT_EQ(Calls(), "da ea ua la "); // Starts only once.
}

TEST_F(LifeCycle, WakesInactiveObjectsAtTheirFirstActivation)
{
    SceneObject& object = Scene::Create("Object");
    object.SetActive(false);
    auto& witness = object.AddComponent<Witness>();
    witness.label = "a";
    auto& off = object.AddComponent<Witness>();
    off.label = "b";
    // Switched off by itself, so waking the object creates b too but doesn't enable it.
    off.SetEnabled(false);
    host.Step();
    EXPECT_EQ(Calls(), "");
    object.SetActive(true);
    EXPECT_EQ(Calls(), "ca cb ea ");
    off.SetEnabled(true);
    EXPECT_EQ(Calls(), "eb ");
    host.Step();
    EXPECT_EQ(Calls(), "sa sb ua ub la lb ");
}

TEST_F(LifeCycle, SparesWhatIsSwitchedOffInCreated)
{
    const Ref<SceneObject> source = Scene::CreateTemplate("Source");
    source->AddComponent<Witness>().label = "first";
    auto& breaker = source->AddComponent<Witness>();
    breaker.label = "breaker";
    breaker.switchesOffInCreated = true;
    Scene::CreateInTemplate("Child", *source).AddComponent<Witness>().label = "child";

    // The template's own components stay silent. In the copy the breaker switches the object off
    // in the midst of the waking, so the child isn't created and nobody is enabled or updated.
    SceneObject& copy = Scene::Copy(source);
    host.Step();
    EXPECT_EQ(Calls(), "cfirst cbreaker ");
    // The waking goes on where it broke off: only the child still lacks its created, then all
    // three are enabled.
    copy.SetActive(true);
    EXPECT_EQ(Calls(), "cchild efirst ebreaker echild ");
}

TEST_F(LifeCycle, CallsByExecutionOrderThenByAge)
{
    Make("late");
    // Added to an active object, so its first callbacks run before the label is set and read "c e
    // ". Its order of -5 beats its age in start and update.
    Scene::Create("Early").AddComponent<EarlyWitness>().label = "early";
    Make("later");
    host.Step();
    EXPECT_EQ(Calls(), "clate elate c e clater elater searly slate slater uearly ulate ulater llate llater ");
}

TEST_F(LifeCycle, LetsNewcomersJoinInTheNextPhaseAndSkipsTheFallenAtOnce)
{
    auto& first = Make("1");
    auto& second = Make("2");
    auto& third = Make("3");
    host.Step();
    Calls();
    // 2 is disabled before its turn, hence "d2" and no "u2". 3 is skipped from now on but hears
    // "d3 x3" only at the end of the frame. 4 is created and enabled at once, too late for the
    // updates, yet starts in time for the late ones.
    first.onUpdate = [&] {
        second.SetEnabled(false);
        Scene::Destroy(third);
        Make("4");
    };
    host.Step();
    EXPECT_EQ(Calls(), "u1 d2 c4 e4 s4 l1 l4 d3 x3 ");
}

TEST_F(LifeCycle, GoesOnAfterAnErrorInACallback)
{
    host.ExpectException("broken");
    // The error cuts the phase short at 1; 2 comes after it and must still get its turn.
    Make("1").onUpdate = [] { throw std::runtime_error("broken"); };
    Make("2");
    host.Step();
    EXPECT_NE(Calls().find("u2"), std::string::npos);
}

TEST_F(LifeCycle, TellsOfPauseAndQuitInExecutionOrder)
{
    Make("a");
    Scene::Create("Early").AddComponent<EarlyWitness>().label = "b";
    SceneObject& off = Scene::Create("Off");
    off.AddComponent<Witness>().label = "off";
    off.SetActive(false);
    host.Step();
    Calls();
    host.SetPaused(true);
    // The paused step brings neither u nor l. What is switched off hears nothing of the pause,
    // though it was created.
    host.Step();
    host.SetPaused(false);
    EXPECT_EQ(Calls(), "pb1 pa1 pb0 pa0 ");
    const Subscription quitting = Application::Quitting().Subscribe([] { Witness::calls += "quitting "; });
    // The frame still gets its updates, then subscribers hear of the end, then components. The
    // second step adds nothing.
    Application::Quit();
    host.Step();
    host.Step();
    EXPECT_EQ(Calls(), "ub ua la quitting qb qa ");
}

// The one rule of destruction

TEST_F(LifeCycle, DeadObjectsAnswerUntilTheEndOfTheFrameAndThenThrow)
{
    SceneObject& object = Scene::Create("Object");
    const Handle<Witness> witness = object.AddComponent<Witness>();
    Calls();
    Scene::Destroy(object);
    Scene::Destroy(object);
    EXPECT_FALSE(witness);
    // The handle is already false, yet reaches the component until the frame ends. The new label
    // turns up after both d and x, so the step calls them and not `Destroy`.
    witness->label = "still there";
    host.Step();
    EXPECT_EQ(Calls(), "dstill there xstill there ");
    EXPECT_THROW(witness->label.clear(), NoneError);
}

TEST_F(LifeCycle, DeadChildrenKeepTheirPlaceButAreFoundOnlyFromInside)
{
    SceneObject& parent = Scene::Create("Parent");
    SceneObject& dying = Scene::Create("Dying", &parent);
    SceneObject& grandchild = Scene::Create("Grandchild", &dying);
    const Handle<Witness> inside = grandchild.AddComponent<Witness>();
    Scene::Create("Staying", &parent);
    // Destroying inside the loop works because the dead stay in the list of children until the end
    // of the frame.
    for (const auto& child : parent.Children()) {
        if (child->Name() == "Dying")
            Scene::Destroy(*child);
    }
    EXPECT_EQ(parent.Children().size(), 2u);
    EXPECT_FALSE(parent.FindBelow<Witness>());
    EXPECT_FALSE(Scene::FindAny<Witness>());
    EXPECT_FALSE(parent.FindDescendant("Dying/Grandchild"));
    EXPECT_EQ(dying.FindBelow<Witness>().Get(), inside.Get());
    EXPECT_EQ(dying.FindDescendant("Grandchild").Get(), &grandchild);
    host.Step();
    EXPECT_EQ(parent.Children().size(), 1u);
}

TEST_F(LifeCycle, WhatIsBelowTheDeadDiesAndOnlyDetachingFirstSavesIt)
{
    SceneObject& dying = Scene::Create("Dying");
    const Handle<SceneObject> detached = Scene::Create("Detached", &dying);
    const Handle<SceneObject> tooLate = Scene::Create("Too late", &dying);
    const Handle<SceneObject> mover = Scene::Create("Mover");
    // The order decides: detached before the destruction it lives, afterwards it would stay dead
    // like "Too late". What is moved or created below the dead is dead at once, so "Detached" is
    // the only root left.
    detached->SetParent(nullptr);
    Scene::Destroy(dying);
    tooLate->SetParent(nullptr);
    mover->SetParent(&dying);
    const Handle<SceneObject> born = Scene::Create("Born", &dying);
    EXPECT_TRUE(detached);
    EXPECT_FALSE(tooLate || mover || born);
    host.Step();
    EXPECT_TRUE(detached);
    EXPECT_EQ(Scene::Current().Roots().size(), 1u);
}

TEST_F(LifeCycle, BuriesWhatLastCallbacksDestroyInTheSameFrame)
{
    const Handle<SceneObject> other = Scene::Create("Other");
    auto& witness = Make("a");
    witness.onDestroyed = [other] {
        Scene::Destroy(other);
        Scene::Create("Born late");
    };
    // "Other" and "a" both go and "Born late" comes, which makes one root less.
    const size_t roots = Scene::Current().Roots().size();
    Scene::Destroy(witness.GetSceneObject());
    host.Step();
    EXPECT_EQ(other.Get(), nullptr);
    EXPECT_EQ(Scene::Current().Roots().size(), roots - 1);
}

TEST_F(LifeCycle, DestroysAtOnceOnRequest)
{
    auto& witness = Make("a");
    const Handle<SceneObject> object = witness.GetSceneObject();
    Calls();
    Scene::DestroyNow(*object);
    EXPECT_EQ(Calls(), "da xa ");
    EXPECT_EQ(object.Get(), nullptr);
}

TEST_F(LifeCycle, WhatAFarewellPutsBelowSomethingDestroyedNowHearsItsOwn)
{
    const Handle<Witness> late = Make("2");
    Witness& dying = Make("1");
    // Runs in the midst of the destruction of 1, after "x1" is noted. What it puts below 1 must
    // get its own last callbacks and be gone before `DestroyNow` returns.
    dying.onDestroyed = [&] { late->GetSceneObject().SetParent(&dying.GetSceneObject()); };
    Calls();
    Scene::DestroyNow(dying.GetSceneObject());
    EXPECT_EQ(Calls(), "d1 x1 d2 x2 ");
    EXPECT_EQ(late.Get(), nullptr);
}

TEST_F(LifeCycle, NeverCallsDestroyedForWhatWasNeverCreated)
{
    SceneObject& object = Scene::Create("Object");
    // Inactive before the component comes, so that is never woken; without a c it gets neither d
    // nor x.
    object.SetActive(false);
    object.AddComponent<Witness>().label = "a";
    Scene::Destroy(object);
    host.Step();
    EXPECT_EQ(Calls(), "");
}

TEST_F(LifeCycle, WhatIsAddedToTheDeadIsDeadAndNeverCalled)
{
    auto& witness = Make("a");
    SceneObject& object = witness.GetSceneObject();
    witness.onDestroyed = [&object] { object.AddComponent<Witness>(); };
    Scene::Destroy(object);
    // One addition before the step, another from within the last callback. Both would write
    // unlabelled letters if anything called them.
    EXPECT_FALSE(Handle<Witness>(object.AddComponent<Witness>()));
    host.Step();
    host.Step(); // The address sanitizer fails here if the last one is still on the list of updates.
    EXPECT_EQ(Calls(), "ca ea da xa ");
}

TEST_F(LifeCycle, MovingItsObjectInCreatedEnablesNothingEarly)
{
    class Mover final : public Component {
    public:
        void Created() override
        {
            // The object moves while `Created` still runs. "created " is written only after the
            // move, so an early `Enabled` would come first in the text.
            GetSceneObject().SetParent(&Scene::Create("Shelf"));
            WitnessBase::calls += "created ";
        }
        void Enabled() override { WitnessBase::calls += "enabled "; }
    };
    Scene::Create("Mover").AddComponent<Mover>();
    EXPECT_EQ(Calls(), "created enabled ");
}

TEST_F(LifeCycle, ALastCallbackMayFreeWhatComesAfterIt)
{
    auto& parent = Make("a");
    SceneObject& child = Make("b").GetSceneObject();
    child.SetParent(&parent.GetSceneObject());
    // Both are disabled first, then a's last callback frees b while the round has yet to reach it.
    // b must still hear its x, and only once.
    parent.onDestroyed = [&child] { Scene::DestroyNow(child); };
    Calls();
    Scene::Destroy(parent.GetSceneObject());
    host.Step();
    EXPECT_EQ(Calls(), "da db xa xb ");
}

TEST_F(LifeCycle, AnErrorOfOneWhoHearsOfTheEndKeepsNobodyElseFromSaving)
{
    bool hasSaved = false;
    const Subscription failing = Application::Quitting().Subscribe([] { throw std::runtime_error("Too late"); });
    const Subscription saving = Application::Quitting().Subscribe([&] { hasSaved = true; });
    host.ExpectException("Too late");
    Application::Quit();
    host.Step();
    EXPECT_TRUE(hasSaved);
}

TEST_F(LifeCycle, WhatIsDestroyedWithADelayLivesUntilItsGameTimeIsOver)
{
    const Handle<SceneObject> object = Make("a").GetSceneObject();
    const Handle<Witness> component = Make("b");
    const Handle<SceneObject> goneBefore = Make("c").GetSceneObject();
    Scene::Destroy(object, 1.0f);
    Scene::Destroy(component, 2.0f);
    Scene::Destroy(goneBefore, 1.0f);
    // A second request without delay wins over the pending one, which must find nothing left to do
    // when its time comes.
    Scene::Destroy(goneBefore, 0.0f);
    EXPECT_FALSE(goneBefore);

    // 0.75 + 0.25 is exactly 1 in binary, so the object goes with the second step and not one
    // later. The component follows at 2.0, without its object.
    host.Step(0.75f);
    EXPECT_TRUE(object);
    host.Step(0.25f);
    EXPECT_FALSE(object.Get());
    ASSERT_TRUE(component);
    const Handle<SceneObject> carrier = component->GetSceneObject();
    host.Step(1.0f);
    EXPECT_FALSE(component.Get());
    EXPECT_TRUE(carrier);
}

TEST_F(LifeCycle, AComponentThatDescribesItselfButIsNotListedIsRefused)
{
    // `Mover` above has no `Describe` of its own and is accepted unlisted; `Unlisted` has one and
    // is refused.
    EXPECT_THROW(Scene::Create("Object").AddComponent<Unlisted>(), std::logic_error);
}
