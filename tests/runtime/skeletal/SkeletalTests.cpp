/*
 * Plays small skeletons written as JSON and checks poses, meshes, events and the routines that
 * wait for them. The fixture writes the content, starts the host and puts a copy of the doll into
 * the scene; tests then advance the doll directly or step the host at 60 frames a second. Since
 * "Walk" moves the hip by one unit a second, most timing checks read the hip's x instead of a
 * clock. Later tests add the components that colour, offset or take over a skeleton, and the
 * content check for faulty ones.
 */
#include "engine/animation/TimelinePlayer.h"
#include "engine/render/Particles.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "fibers/Fiber.h"
#include "presentation/elements/SkeletonMeshParticleLink.h"
#include "runtime/skeletal/SkeletalAnimationExtensions.h"
#include "runtime/skeletal/SkeletalBehaviours.h"
#include "tests/support/WrittenContent.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

using namespace Engine;
using namespace KorvaneModules::Skeletal;
using Fibers::Fiber;
using Fibers::Routine;
using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::UnorderedElementsAre;
using Extensions = SkeletalAnimationExtensions;

namespace {

/// "Walk" puts the hip's x at the time in the animation, so the pose tells what is shown.
struct Skeletons : testing::Test, WrittenContent {
    Skeletons()
    {
        Write("Dot.json",
            R"({"kind": "sprite", "recipe": {"pixels": 8, "shapes": [{"points": [[50, 50]], "radius": 90}]}})");
        // The hand is listed before its parent and the events out of time order, so code that
        // trusts the order in the file fails. "Turn" names no duration and lasts one second.
        Write("Doll.json", R"({"kind": "skeleton",
            "bones": [{"name": "Hand", "parent": "Hip", "position": [10, 0]}, {"name": "Hip"}],
            "slots": [{"name": "Hip", "bone": "Hip", "sprite": "@Dot"}, {"name": "Hand", "bone": "Hand", "sprite": "@Dot"}],
            "animations": [
                {"name": "Walk", "duration": 2, "bones": [{"bone": "Hip", "x": {"linear": [[0, 0], [2, 2]]}}],
                    "events": [{"name": "step", "time": 1.75}, {"name": "go", "time": 0}, {"name": "step", "time": 0.25},
                        {"name": "run_start", "time": 0.5}, {"name": "run_end", "time": 1.5}]},
                {"name": "Turn", "bones": [{"bone": "Hip", "turn": 90}], "slots": [{"slot": "Hip", "color": "FF0000"}]}]})");
    }

    // Both arguments are pasted into the JSON as they are, so `fields` has to begin with a comma.
    // Content that a test needs besides must be written before this call, which starts the host.
    void Show(std::string_view beside = R"("AudioSource")", std::string_view fields = "")
    {
        Write("Stage.json",
            fmt::format(
                R"({{"kind": "template", "components": [{}, {{"type": "SceneSkeleton", "skeletonData": "@Doll"{}}}]}})",
                beside, fields));
        Start();
        Copy();
    }
    void Copy() { doll = Scene::Copy(Resources::Load<AnimatedSkeleton>("Stage")); }
    float Shown() const { return doll->GetSkeleton()->FindBone("Hip")->position.x; }
    Color ColorOf(std::string_view slot) const { return doll->GetSkeleton()->FindSlot(slot)->color; }
    /// How long the routine takes.
    float SecondsOf(Routine routine)
    {
        const Fiber fiber(std::move(routine));
        int frames = 0;
        // Gives up after 600 frames, so a routine that never ends yields 10 seconds instead of
        // hanging the test.
        for (; !fiber.IsTerminated() && frames < 600; ++frames)
            host->Step();
        return static_cast<float>(frames) / 60.0f;
    }

    Handle<AnimatedSkeleton> doll;
};

} // namespace

TEST_F(Skeletons, ChildrenFollowTheirParentsAndHiddenSlotsLeaveTheMesh)
{
    Show();
    Extensions::SetToAnimationEndTimeInstantly(*doll, 0, "Walk");
    Extensions::SetToAnimationTimeInstantly(*doll, 1, "Turn", 0.0f);
    // Two slots with a quad of four vertices each.
    ASSERT_EQ(doll->LastMesh()->Vertices().size(), 8u);
    EXPECT_EQ(doll->LastMesh()->Colors().front(), (Color{1, 0, 0, 1}));

    Extensions::TryShowSlot(*doll->GetSkeleton(), "Hip", false);
    // There is no slot "Tail"; asking for it must do no harm.
    Extensions::TryShowSlot(*doll->GetSkeleton(), "Tail", false);
    doll->LateUpdate();
    ASSERT_EQ(doll->LastMesh()->Vertices().size(), 4u);
    // "Walk" has put the hip at x = 2, and "Turn" swings the hand's offset from (10, 0) to (0,
    // 10), so the remaining quad is centred on (2, 10).
    EXPECT_LT(Distance(doll->LastMesh()->Bounds().center, Vector3{2, 10, 0}), 0.001f);

    Extensions::SetToSetupPose(*doll);
    // 2.5 seconds looped over an animation of 2 seconds is 0.5. The unknown "Fly" after it must
    // leave that pose alone.
    Extensions::PoseWithAnimation(*doll->GetSkeleton(), "Walk", 2.5f, true);
    Extensions::PoseWithAnimation(*doll->GetSkeleton(), "Fly", 1.0f, true);
    EXPECT_FLOAT_EQ(Shown(), 0.5f);
    EXPECT_EQ(ColorOf("Hip"), Color::White);
}

TEST_F(Skeletons, EventsComeOnceARoundAndTheQueueTakesOverAfterTheEndAndItsDelay)
{
    Show();
    std::vector<std::string> heard;
    const Ref<TrackEntry> walk = Extensions::PlayAnimation(*doll, 0, "Walk", true, true);
    const Subscription events = walk->EventReached().Subscribe([&](const auto& event) { heard.push_back(event.name); });
    const Subscription ends = walk->Completed().Subscribe([&] { heard.push_back("end"); });
    const Ref<TrackEntry> turn = Extensions::AddAnimationInQueue(*doll, 0, "Turn", false, 0.3f, false);

    // Reaches 0.7, 1.4 and 2.1 seconds. The first step passes three events, the second none, and
    // the third the last two, the end at 2 and "go" of the next round.
    for (int step = 0; step < 3; ++step)
        doll->Advance(0.7f);
    EXPECT_THAT(heard, ElementsAre("go", "step", "run_start", "run_end", "step", "end", "go"));
    EXPECT_EQ(doll->AnimationName(), "Walk");
    // "Turn" is due at the end of the round plus its delay, 2.3 seconds. This step reaches 2.4, so
    // "Turn" is already 0.1 seconds in.
    doll->Advance(0.3f);
    EXPECT_EQ(doll->AnimationName(), "Turn");
    EXPECT_NEAR(turn->trackTime, 0.1f, 0.001f);

    EXPECT_TRUE(Extensions::FinishAnimations(*doll));
    EXPECT_EQ(turn->trackTime, 1.0f);
    // Nothing is left to finish the second time, which the return value tells.
    EXPECT_FALSE(Extensions::FinishAnimations(*doll));
}

TEST_F(Skeletons, AListenerMaySetAnotherAnimationOrBeginAnew)
{
    Show();
    const Subscription replaces = Extensions::PlayAnimation(*doll, 0, "Walk", true, false)
                                      ->EventReached()
                                      .Subscribe([&](const SkeletalEvent& event) {
                                          EXPECT_EQ(event.name, "go") << "It has left, and tells no more";
                                          Extensions::PlayAnimation(*doll, 0, "Turn", false, true);
                                          doll->Initialize(true, false);
                                      });
    // One second of "Walk" spans "go", "step" and "run_start", but the listener replaces the entry
    // at "go" and resets the skeleton in the midst of the update. The old entry must then fall
    // silent, and no animation is left.
    doll->Advance(1.0f);
    EXPECT_EQ(doll->AnimationName(), "");
}

TEST_F(Skeletons, EventsAreFoundByName)
{
    Show();
    // With two events of one name this gives the one listed first in the file, at 1.75, not the
    // earliest; `GetEventTimings` sorts them. Missing names give -1, and upper and lower case
    // matter.
    EXPECT_EQ(Extensions::GetEventTime(*doll, "Walk", "step"), 1.75f);
    EXPECT_THAT(Extensions::GetEventTimings(*doll, "Walk", "step"), ElementsAre(0.25f, 1.75f));
    EXPECT_EQ(Extensions::GetEventTime(*doll, "Walk", "Step"), -1.0f);
    EXPECT_EQ(Extensions::GetEventTime(*doll, "Fly", "step"), -1.0f);
    EXPECT_FALSE(Extensions::HasAnimation(*doll, "walk"));
    // "Walk" has just one such event, so the random choice is certain.
    EXPECT_EQ(Extensions::GetRandomStartOfLoopEventName(*doll, "Walk"), "run_start");
    EXPECT_EQ(Extensions::GetRandomStartOfLoopEventName(*doll, "Turn"), "");
    EXPECT_EQ(Extensions::GetEndOfLoopEventName(*doll, "Walk", "run_start", true), "run_end");
    EXPECT_EQ(Extensions::GetEndOfLoopEventName(*doll, "Walk", "Run_Start", true), "");
    EXPECT_EQ(Extensions::PlayStartingFromEvent(*doll, "Walk", "run_end"), 1.5f);
    // The pose is already applied, without waiting for a frame.
    EXPECT_FLOAT_EQ(Shown(), 1.5f);
}

TEST_F(Skeletons, WhatIsMissingIsLoggedAndEndsTheRoutine)
{
    Show();
    host->AllowErrors("animation");
    // Five seconds were asked for, but without its end event the routine must give up within a few
    // frames.
    EXPECT_LT(SecondsOf(Extensions::PlayTimeline(doll, "Walk", "go", "stop", 5.0f, 1.0f, {})), 0.1f);
    EXPECT_LT(SecondsOf(Extensions::PlayLoopBetweenEvents(doll, "Walk", "hop", "go", 0.0f)), 0.1f);
    EXPECT_LT(SecondsOf(Extensions::PlayUntilEnd(doll, "Fly")), 0.1f);
    EXPECT_THAT(Errors(),
        ElementsAre("endEvent with name stop could not be found in animation 'Walk')",
            "startEvent with name hop could not be found in animation 'Walk')", HasSubstr("no animation \"Fly\"")));
}

TEST_F(Skeletons, WaitsEndAtTheirMoment)
{
    Show();
    // A tolerance of between three and four frames.
    constexpr float Frames = 0.06f;
    EXPECT_LT(SecondsOf(Extensions::PlayUntilEvent(doll, "Walk", "go")), Frames);
    EXPECT_NEAR(SecondsOf(Extensions::PlayUntilEvent(doll, "Walk", "run_start")), 0.5f, Frames);
    // These waits share the track, and each goes on from where the last one stopped: from 0.5 to
    // 1.5 here, then to 1.75 and to the end at 2.
    EXPECT_NEAR(SecondsOf(Extensions::WaitForEvent(doll, "run_end")), 1.0f, Frames);
    float left = 0.0f;
    const auto tell = [&](float seconds) { left = seconds; };
    // The "step" at 0.25 has passed, so the one at 1.75 is meant, a quarter of a second ahead.
    EXPECT_NEAR(SecondsOf(Extensions::WaitUntilEvent(doll, "Walk", "step", tell)), 0.25f, Frames);
    EXPECT_NEAR(left, 0.25f, Frames);
    EXPECT_NEAR(SecondsOf(Extensions::WaitForEnd(doll->GetAnimationState()->Current(0))), 0.25f, Frames);
    EXPECT_LT(SecondsOf(Extensions::WaitForEnd(doll->GetAnimationState()->Current(0))), Frames);
    EXPECT_LT(SecondsOf(Extensions::WaitUntilEvent(doll, "Walk", "run_start", tell)), Frames);
    // The track stands at 2 and "run_start" is at 0.5, so the time left is about -1.5; an event
    // already passed ends the wait at once.
    EXPECT_LT(left, -1.0f);
    EXPECT_NEAR(SecondsOf(Extensions::PlayUntilEnd(doll, "Turn")), 1.0f, Frames);
    EXPECT_NEAR(SecondsOf(Extensions::PlayLoopBetweenEvents(doll, "Walk", "run_start", "run_end", 3.0f)), 3.0f, Frames);
}

TEST_F(Skeletons, SegmentsArePassedAsOftenAsAskedAndNeverLeft)
{
    Show();
    const auto passesOf = [&](Routine routine) {
        Fiber fiber;
        fiber.Start(std::move(routine));
        int passes = 0;
        bool wasLate = false;
        for (int frame = 0; frame < 240 && !fiber.IsTerminated(); ++frame) {
            host->Step();
            // The 0.02 above the end leaves room for one frame, 1/60 of a second, at normal speed.
            EXPECT_THAT(Shown(), AllOf(testing::Ge(0.5f), testing::Le(1.52f)));
            // Counts how often the pose crosses 1.0, the middle of the segment, from below:
            // `exchange` stores the new state and returns the old, so further late frames of the
            // same pass add nothing.
            passes += !std::exchange(wasLate, Shown() > 1.0f) && Shown() > 1.0f;
        }
        return passes;
    };
    EXPECT_EQ(passesOf(Extensions::PlayTimeline(doll, "Walk", "run_start", "run_end", 1.0f, 3.0f, {})), 3);
    // Half a pass is asked for, yet the segment is still played through once.
    EXPECT_EQ(passesOf(Extensions::PlayTimeline(doll, "Walk", 0.5f, 1.5f, 1.0f, 0.5f, {})), 1);
    // With a duration of 0 the loop doesn't end by itself. The 240 frames are four seconds, enough
    // for four passes of one second.
    EXPECT_EQ(passesOf(Extensions::PlayLoopBetweenEvents(doll, "Walk", "run_start", "run_end", 0.0f)), 4);
}

TEST_F(Skeletons, TheEventsAtBothEndsOfAStretchComeInEveryPass)
{
    Show();
    const auto heardOf = [&](Routine routine, float seconds) {
        const Fiber fiber(std::move(routine));
        // The track needs an entry before one can subscribe to it. This also gets past the first
        // "run_start", so what is heard begins with an end.
        host->Run(0.1f);
        std::vector<std::string> heard;
        const Subscription listener = doll->GetAnimationState()->Current(0)->EventReached().Subscribe(
            [&](const SkeletalEvent& event) { heard.push_back(event.name); });
        host->Run(seconds);
        return heard;
    };
    const auto twoReturns = ElementsAre("run_end", "run_start", "run_end", "run_start");
    // A pass lasts one second, so the returns come at 1.0 and 2.0, within the 2.5 seconds run in
    // all.
    EXPECT_THAT(
        heardOf(Extensions::PlayLoopBetweenEvents(doll, "Walk", "run_start", "run_end", 0.0f), 2.4f), twoReturns);
    // Three passes share 1.5 seconds, half a second each, so two returns fall within the 1.3
    // seconds run in all.
    EXPECT_THAT(
        heardOf(Extensions::PlayTimeline(doll, "Walk", "run_start", "run_end", 1.5f, 3.0f, {}), 1.2f), twoReturns);
}

TEST_F(Skeletons, AListenerMayEndTheLoopAtItsEndEvent)
{
    Show();
    Fiber loop(Extensions::PlayLoopBetweenEvents(doll, "Walk", "run_start", "run_end", 0.0f));
    host->Run(0.1f);
    const Subscription listener =
        doll->GetAnimationState()->Current(0)->EventReached().Subscribe([&](const SkeletalEvent&) {
            // Both calls reach back into the update that is telling the event: one advances the
            // skeleton again, the other ends the very routine that drives the loop.
            doll->Advance(0.0f);
            loop.Terminate();
        });
    // A tenth of the pass is over, so "run_end" is 0.9 seconds away; a second waiter still gets it
    // after the loop was ended.
    EXPECT_NEAR(SecondsOf(Extensions::WaitForEvent(doll, "run_end")), 0.9f, 0.1f);
    EXPECT_EQ(doll->UpdatingLocalPose().HandlerCount(), 0u);
}

TEST_F(Skeletons, ALoopWithoutASpanStandsAtItsStartEvent)
{
    Show();
    // The end event, at 0.5, lies before the start event, at 1.5, so there is nothing to play and
    // the pose holds at the start.
    const Fiber fiber(Extensions::PlayLoopBetweenEvents(doll, "Walk", "run_end", "run_start", 0.0f));
    host->Run(1.0f);
    EXPECT_FLOAT_EQ(Shown(), 1.5f);
}

TEST_F(Skeletons, ListenersGoWithTheirRoutineAndRoutinesEndWithTheirSkeleton)
{
    Show();
    // Functions that make routines, since each is started twice and has to pick up the doll and
    // track entry of that moment.
    const std::vector<std::function<Routine()>> routines = {
        [&] { return Extensions::PlayUntilEvent(doll, "Walk", "run_end"); },
        [&] { return Extensions::PlayUntilEnd(doll, "Turn"); },
        [&] { return Extensions::WaitForEnd(doll->GetAnimationState()->Current(0)); },
        [&] { return Extensions::WaitForEvent(doll, "run_end"); },
        [&] { return Extensions::WaitUntilEvent(doll, "Walk", "run_end", nullptr); },
        [&] { return Extensions::PlayTimeline(doll, "Walk", "go", "run_end", 1.0f, 2.0f, {}); },
        [&] { return Extensions::PlayLoopBetweenEvents(doll, "Walk", "go", "run_end", 0.0f); },
    };
    for (size_t row = 0; row < routines.size(); ++row) {
        SCOPED_TRACE(row);
        Extensions::PlayAnimation(*doll, 0, "Walk", false, true);
        Fiber fiber(routines[row]());
        // Short enough that none of them is done: the nearest moment awaited is the end of "Turn"
        // at one second.
        host->Run(0.2f);
        ASSERT_FALSE(fiber.IsTerminated());
        fiber.Terminate();
        const Ref<TrackEntry> entry = doll->GetAnimationState()->Current(0);
        // A handler left behind would still be called after its routine has gone.
        EXPECT_EQ(doll->UpdatingLocalPose().HandlerCount(), 0u);
        EXPECT_EQ(entry->EventReached().HandlerCount() + entry->Completed().HandlerCount(), 0u);

        fiber.Start(routines[row]());
        host->Run(0.2f);
        Scene::Destroy(doll->GetSceneObject());
        host->Run(1.0f);
        EXPECT_TRUE(fiber.IsTerminated());
        // The next row needs a living doll.
        Copy();
    }
}

TEST_F(Skeletons, APulsatorBeginsHalfWayAndHandsTheTintBack)
{
    Show(R"({"type": "SkeletalColorizer", "color": "FF0000"}, "SkeletalColorPulsator")");
    EXPECT_EQ(doll->GetSkeleton()->color, (Color{1, 0, 0, 1}));
    const auto pulsator = doll->GetSceneObject().Find<SkeletalColorPulsator>();
    pulsator->SetSlotFilter([](const Slot& slot) { return slot.data.name == "Hand"; });
    // Four quarter seconds cover the whole swing, from half down to 0 and back up to 1. Meanwhile
    // the red tint moves from the skeleton to the slot that the filter leaves out; otherwise it
    // would colour the pulsing hand too.
    for (const float alpha : {0.5f, 0.0f, 0.5f, 1.0f}) {
        host->Step(0.25f);
        EXPECT_NEAR(ColorOf("Hand").a, alpha, 0.001f);
        EXPECT_EQ(ColorOf("Hip"), (Color{1, 0, 0, 1}));
        EXPECT_EQ(doll->GetSkeleton()->color, Color::White);
    }
    // Switching it off has to undo both: the slot's own colour returns and the skeleton is red
    // again.
    pulsator->SetEnabled(false);
    EXPECT_EQ(ColorOf("Hand"), Color::White);
    EXPECT_EQ(doll->GetSkeleton()->color, (Color{1, 0, 0, 1}));
}

TEST_F(Skeletons, AStartTimeIsAShareOfTheAnimation)
{
    Show(R"({"type": "SkeletalStartTime", "startTime": 0.5})", R"(, "startingAnimation": "Walk")");
    host->Step(0.25f);
    // Half of the two seconds of "Walk" is 1.0, and the step adds 0.25.
    EXPECT_FLOAT_EQ(Shown(), 1.25f);
}

TEST_F(Skeletons, ATimelineFitsTheAnimationToItsClipAndLetsGoOfTheTrack)
{
    Show(R"({"type": "TimelinePlayer", "timeline": {"tracks": [{"type": "SceneSkeletonTrackAsset", "clips": [
        {"type": "SkeletalPlayableAsset", "duration": 4, "animationName": "Walk", "fitToClipDuration": true}]}]}})");
    const auto player = doll->GetSceneObject().Find<TimelinePlayer>();
    // The second round shows that the timeline can take the track again after letting go of it.
    for (int round = 0; round < 2; ++round) {
        // The clip lasts four seconds and "Walk" two, so it plays at half speed and 3.0 falls on
        // 1.5. The 0.2 seconds that the host runs afterwards must add nothing.
        player->SetTime(3.0f);
        player->Evaluate();
        host->Run(0.2f);
        EXPECT_FLOAT_EQ(Shown(), 1.5f) << "Only the timeline moves it";
        // Past the clip, the last pose stays while the track is already empty.
        player->SetTime(5.0f);
        player->Evaluate();
        EXPECT_FLOAT_EQ(Shown(), 2.0f);
        EXPECT_EQ(doll->AnimationName(), "");
    }
}

TEST_F(Skeletons, AClipThatEndsLeavesTheTrackToOneThatHasBegunMeanwhile)
{
    Show(R"({"type": "TimelinePlayer", "timeline": {"tracks": [{"type": "SceneSkeletonTrackAsset", "clips": [
        {"type": "SkeletalPlayableAsset", "duration": 1, "animationName": "Turn"},
        {"type": "SkeletalPlayableAsset", "start": 0.5, "duration": 2, "animationName": "Walk"}]}]}})");
    const auto player = doll->GetSceneObject().Find<TimelinePlayer>();
    // At 0.25 "Turn" plays alone, and at 0.75 "Walk" has taken the track over. At 2.0 "Turn" is
    // found to have ended, and clearing the track then would stop "Walk", which is 1.5 seconds in.
    for (const float time : {0.25f, 0.75f, 2.0f}) {
        player->SetTime(time);
        player->Evaluate();
    }
    EXPECT_FLOAT_EQ(Shown(), 1.5f);
}

TEST_F(Skeletons, ParticlesTakeTheMeshOfAFigureOnlyWhenTheyHaveNone)
{
    Write(
        "Figure.json", R"({"kind": "template", "components": [{"type": "CanvasSkeleton", "skeletonData": "@Doll"}]})");
    Show(R"("Particles", {"type": "SkeletonMeshParticleLink", "particleSystem": "#"})");
    const auto link = doll->GetSceneObject().Find<Client::SkeletonMeshParticleLink>();
    const Handle<CanvasSkeleton> first = Scene::Copy(Resources::Load<CanvasSkeleton>("Figure"));
    link->SetSkeletonGraphic(first);
    // The link already has a figure, so this second one is ignored and the mesh stays that of the
    // first.
    link->SetSkeletonGraphic(Scene::Copy(Resources::Load<CanvasSkeleton>("Figure")));
    host->Step();
    EXPECT_EQ(link->ParticleSystem()->shape, ParticleShape::Mesh);
    EXPECT_EQ(link->ParticleSystem()->shapeMesh, first->LastMesh());
    // Two quads of two triangles each, with three indices per triangle.
    EXPECT_EQ(first->LastMesh()->Triangles().size(), 12u);
}

TEST_F(Skeletons, TheContentCheckNamesUnknownBonesAndCircles)
{
    // A and B are each other's parents, so both are named. C only hangs from that circle and isn't
    // reported itself; D, the slot and the animation name bones that don't exist.
    Write("Knot.json", R"({"kind": "skeleton",
        "bones": [{"name": "A", "parent": "B"}, {"name": "B", "parent": "A"}, {"name": "C", "parent": "A"},
            {"name": "D", "parent": "X"}],
        "slots": [{"name": "S", "bone": "Y", "sprite": "@Dot"}],
        "animations": [{"name": "Go", "bones": [{"bone": "Z", "x": 1}]}]})");
    Write("Tied.json", R"({"kind": "template",
        "components": [{"type": "SceneSkeleton", "skeletonData": "@Knot", "startingAnimation": "Go"}]})");
    Start();
    // All three texts must be in the same message, so each fault is tied to its asset, its field
    // and its cause.
    const auto fault = [](const char* field, const char* text) {
        return AllOf(HasSubstr("Knot"), HasSubstr(field), HasSubstr(text));
    };
    EXPECT_THAT(CheckContent(),
        UnorderedElementsAre(fault("bones[0].parent", "circle"), fault("bones[1].parent", "circle"),
            fault("bones[3].parent", "\"X\""), fault("slots[0].bone", "\"Y\""),
            fault("animations[0].bones[0].bone", "\"Z\"")));

    host->AllowErrors("Knot");
    // Puts the faulty skeleton into a running scene in spite of the reported faults; its parent
    // circle would trap code that walks up to the root without a limit.
    Scene::Copy(Resources::Load<SceneObject>("Tied"));
    host->Run(0.1f); // A faulty figure never stops the game.
}
