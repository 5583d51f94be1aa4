/*
 * Plays a test animation that records each value of its curve, and checks the values, the clean-up
 * and calls made in the middle of a step. Ramp holds the data, RampLogic turns it into a routine,
 * and the system's registry connects the two by animation type. One player is reached in two ways:
 * manual is stepped by hand, while autonomous wraps it and moves on with the host's frames. Hence
 * the object count read from manual also covers what autonomous plays.
 */
#include "engine/scene/Scene.h"
#include "engine/testing/TestHost.h"
#include "presentation/animations/AutonomousAnimationPlayer.h"
#include "presentation/animations/SceneObjectAnimationLogicBase.h"
#include "presentation/animations/SceneObjectAnimationPlayer.h"
#include "presentation/animations/SceneObjectAnimationsSystemBuilder.h"

#include <gmock/gmock.h>

using namespace Engine;
using namespace KorvaneModules::SceneObjectAnimations;
using Fibers::Routine;
using testing::HasSubstr;
using testing::ThrowsMessage;

namespace {

struct Ramp final : SceneObjectAnimation {
    float duration = 0.0f;
    Curve curve;
    std::vector<float> values;
    std::function<void()> atEachStep = [] { };
};

// Has no logic registered, so that playing it leads to the error for an unknown kind.
struct Orphan final : SceneObjectAnimation { };

class RampLogic final : public SceneObjectAnimationLogicBase<Ramp> {
protected:
    Routine AnimateTarget(Ref<ISceneObjectAnimationContext> context, Handle<Ramp> ramp) override
    {
        co_yield AnimateCurve(context, ramp->duration, ramp->curve, [ramp](float value) {
            // Called before the value is stored, so a callback that ends the animation still
            // leaves that one value behind. The ramp sits on an object of its own and outlives the
            // toy.
            ramp->atEachStep();
            ramp->values.push_back(value);
        });
    }
};

struct ObjectAnimations : testing::Test {
    // The body runs after all members are initialised, so the system already exists here.
    ObjectAnimations() { system->LogicRegistry->RegisterLogic(MakeRef<RampLogic>()); }

    static Ramp& AddRamp(float duration)
    {
        auto& ramp = Scene::Create("Ramp").AddComponent<Ramp>();
        ramp.duration = duration;
        return ramp;
    }
    size_t KnownObjects() const { return Cast<SceneObjectAnimationPlayer>(manual)->ObjectCount(); }

    TestHost host;
    Ref<SceneObjectAnimationsSystem> system =
        Cast<SceneObjectAnimationsSystem>(SceneObjectAnimationsSystemBuilder().Build());
    Ref<ISceneObjectAnimationPlayer> manual = system->PlayerFactory->CreatePlayer();
    AutonomousAnimationPlayer autonomous{manual};
    Handle<SceneObject> toy = Scene::Create("Toy");
};

} // namespace

TEST_F(ObjectAnimations, FollowTheirCurveToItsEndByATwentiethOfASecondAStepAtMost)
{
    struct Row {
        float duration;
        Curve curve;
        float second;
        float last;
    };
    const Curve toEight = Curve::Linear(0, 0, 0.8f, 8);
    // Makes the current frame 0.2 s long, four times the greatest step, so that the limit of 0.05
    // s shows in the values.
    host.Step(0.2f);
    // The second value belongs to 0.05 s. With no duration the curve keeps its own time: 8 over
    // 0.8 s gives 0.5. A duration of 0.2 s stretches or squeezes it: a quarter of the way gives 2.
    // Without a curve the value goes from 0 to 1, and 0.2 after one step means 0.25 s in all. A
    // single key holds its value of 3.
    for (const Row& row : {Row{0, {}, 0.2f, 1}, Row{0, toEight, 0.5f, 8}, Row{0.2f, toEight, 2, 8},
             Row{0, Curve({{.time = 0, .value = 3}}), 3, 3}}) {
        Ramp& ramp = AddRamp(row.duration);
        ramp.curve = row.curve;
        manual->Play(toy, ramp);
        // Play only enters the animation; its first value comes with the first step.
        EXPECT_TRUE(ramp.values.empty());
        while (manual->AnyRunning())
            manual->Step();
        EXPECT_NEAR(ramp.values.at(1), row.second, 1e-4f);
        EXPECT_EQ(ramp.values.back(), row.last);
    }
    // The entry of an object outlasts its last animation and is dropped by the step after that.
    EXPECT_EQ(KnownObjects(), 1u);
    manual->Step();
    EXPECT_EQ(KnownObjects(), 0u);
}

TEST_F(ObjectAnimations, RunSideBySideAndEndWithoutATraceAlsoWhenOneOfThemEndsThem)
{
    const std::pair<const char*, std::function<void()>> endings[] = {
        {"by itself", [] {}},
        {"Stop", [this] { autonomous.Stop(toy); }},
        {"Clear", [this] { autonomous.Clear(); }},
        {"Destroy", [this] { Scene::Destroy(toy); }},
    };
    // The number to return to after each ending; a routine left hanging would raise it.
    const size_t routines = Routine::LivingCount();
    for (const bool isFromInside : {false, true}) {
        for (const auto& [name, end] : endings) {
            SCOPED_TRACE(name + std::string(isFromInside ? " from inside" : ""));
            // A new toy each time, since the Destroy row takes the old one away.
            toy = Scene::Create("Toy");
            Ramp& first = AddRamp(0.3f);
            Ramp& second = AddRamp(0.3f);
            autonomous.Play(toy, first);
            autonomous.Play(toy, second);
            host.Run(0.1f);
            EXPECT_GE(std::min(first.values.size(), second.values.size()), 5u);

            // From inside, the ending runs in the middle of second's own step, while the player is
            // going through the animations of this toy.
            if (isFromInside)
                second.atEachStep = end;
            else
                end();
            host.Run(0.4f);
            // Compares pointers, which are equal only in the first row. Only there may the ramps
            // reach 1; in the other rows they were cut off after about a third of their 0.3 s.
            EXPECT_EQ(first.values.back() == 1.0f, name == endings[0].first);
            EXPECT_EQ(second.values.back() == 1.0f, name == endings[0].first);
            EXPECT_FALSE(autonomous.AnyRunning());
            EXPECT_EQ(KnownObjects(), 0u);
            EXPECT_EQ(Routine::LivingCount(), routines); // So no fiber runs either.
        }
    }
}

TEST_F(ObjectAnimations, ThePlayerTakesCallsAtAnyMomentEvenItsOwnEnd)
{
    Ramp& first = AddRamp(1.0f);
    Ramp& next = AddRamp(0.1f);
    // Clears the player from within its own step and at once adds twenty objects, so that its
    // collections shrink and grow while they are being walked through.
    first.atEachStep = [&] {
        autonomous.Clear();
        for (int i = 0; i < 20; ++i)
            autonomous.Play(Scene::Create("Other"), next);
    };
    autonomous.Play(toy, first);
    host.Run(0.3f);
    // The value stored after the callback is the only one: a cleared animation is not resumed.
    EXPECT_EQ(first.values.size(), 1u);
    // All twenty animations share this ramp and its list, and each one ends by adding a 1.
    EXPECT_GE(std::ranges::count(next.values, 1.0f), 20);

    Ref<ISceneObjectAnimationPlayer> doomed = system->PlayerFactory->CreatePlayer();
    // Drops the last reference to the player during its own Step. Although next was played
    // earlier, it must get no value, so the pass may not go on once the player has been given up.
    first.atEachStep = [&doomed] { doomed = nullptr; };
    next.values.clear();
    doomed->Play(toy, next);
    doomed->Play(toy, first);
    doomed->Step();
    EXPECT_TRUE(next.values.empty());
}

TEST_F(ObjectAnimations, AKindWithoutLogicOrWithTwoIsAnErrorThatNamesItAndTheOthersGoOn)
{
    // The fixture has registered this logic already, so this is the second one for Ramp.
    EXPECT_THAT([this] { system->LogicRegistry->RegisterLogic(MakeRef<RampLogic>()); },
        ThrowsMessage<std::exception>(HasSubstr("already registered for action type Ramp.")));

    auto& animator = toy->AddComponent<SceneObjectAnimator>();
    // Nothing has been set on the animator yet; playing it is ignored and leaves no entry behind.
    autonomous.Play(animator.Target(), animator.Animation());
    EXPECT_EQ(KnownObjects(), 0u);

    Ramp& ramp = AddRamp(0.2f);
    autonomous.Play(toy, ramp);
    animator.SetAnimation(toy->AddComponent<Orphan>());
    autonomous.Play(animator.Target(), animator.Animation());
    // Play itself does not throw. The error reaches the host, which has to be told of it before
    // the run, and the ramp on the same toy must still finish.
    host.ExpectException("No animator logic is registered for animation type Orphan.");
    host.Run(0.4f);
    EXPECT_EQ(ramp.values.back(), 1.0f);
    EXPECT_EQ(KnownObjects(), 0u);
}
