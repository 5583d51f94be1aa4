/*
 * Runs timelines and animators on a small stage written as JSON and checks the poses, calls and
 * sounds that come of it. The fixture writes the content, starts the host and copies the stage, in
 * that order; then a test either sets the time itself through EvaluateAt or lets the host step it.
 * Markers and code clips leave their traces in the Diary on the stage's root, which TakeNotes
 * reads and empties, so a check sees only what was noted since the last one. Expected positions
 * are the pose written in the stage plus what the tracks add.
 */
#include "engine/animation/Animator.h"
#include "engine/animation/CodeTrack.h"
#include "engine/animation/TimelinePlayer.h"
#include "engine/audio/AudioSource.h"
#include "engine/render/Light.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "engine/ui/Image.h"
#include "tests/support/WrittenContent.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

using namespace Engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Described with Note as an operation, since marker tracks find it by that name in the content.
class Diary final : public Component {
public:
    void Note(const std::string& text) { notes.push_back(text); }
    static void Describe(TypeDescription<Diary>& type) { type.Is<Component>().Operation<&Diary::Note>("Note"); }

    std::vector<std::string> notes;
};

// Notes the time within the clip, not within the timeline: "0.25 of 1" is a quarter of a second
// into a clip of one second.
class DiaryClip final : public CodeClip {
public:
    struct Writing final : ClipBehaviour {
        void ProcessFrame(const ClipFrame& frame) override
        {
            // Kept for Paused, which is given no frame and so relies on one having been processed
            // before. The cast throws if the bound component is no Diary.
            diary = &dynamic_cast<Diary&>(frame.bound);
            diary->Note(fmt::format("{:.2f} of {}", frame.time, frame.duration));
        }
        void Paused() override { diary->Note("paused"); }

        Diary* diary = nullptr;
    };

    std::unique_ptr<ClipBehaviour> CreateBehaviour() const override { return std::make_unique<Writing>(); }
    static void Describe(TypeDescription<DiaryClip>& type) { type.Is<CodeClip>(); }
};

class DiaryTrack final : public CodeTrack {
public:
    // The component the track needs on its object; a track on Toy, which has none, is reported
    // with "it has no Diary".
    TypeId BoundType() const override { return typeid(Diary); }
    TypeId ClipType() const override { return typeid(DiaryClip); }
    static void Describe(TypeDescription<DiaryTrack>& type) { type.Is<CodeTrack>(); }
};

struct Timelines : testing::Test, WrittenContent {
    Timelines()
    {
        // A fixture is built anew for each test while the registered types stay, so only the first
        // one adds the module.
        if (!Types::Find(typeid(Diary)))
            Types::AddModule("com.vudaradidave.timeline-tests").Add<Diary, DiaryClip, DiaryTrack>();
        Write("Beep.json", R"({"kind": "sound", "layers": [{"notes": "C5", "decay": 2}]})");
    }

    /// A stage with that component on its root.
    void WriteStage(std::string_view component) const
    {
        // The children go in as an argument, not as part of the format, so their braces need no
        // doubling.
        Write("Stage.json",
            fmt::format(
                R"({{"kind": "template", "components": ["Diary", "AudioSource", {}], {}}})", component, R"("children": [
                {"name": "Toy", "position": [1, 2, 3], "scale": 2, "children": [{"name": "Hat", "active": false}]},
                {"name": "Card", "rect": {"position": [10, 20]}, "components": [{"type": "Image", "color": "FF0000"}]},
                {"name": "Lamp", "components": ["Light"]}
            ])"));
    }
    void Enter(std::string_view component)
    {
        WriteStage(component);
        Start();
        // Announced before the stage is copied, because only the copy brings a player to life that
        // can report its tracks.
        if (brokenTracks > 0)
            host->ExpectError("of Show, on", brokenTracks);
        stage = Scene::Copy(Resources::Load<SceneObject>("Stage"));
    }
    // Takes the fields of the timeline without the braces around them. "Star" is bound to Toy
    // here, so tracks can reach the same object by either name.
    TimelinePlayer& Load(std::string_view timelineFields)
    {
        Write("Show.json", fmt::format(R"({{"kind": "timeline", {}}})", timelineFields));
        Enter(R"({"type": "TimelinePlayer", "timeline": "@Show", "bindings": {"Star": "#Toy"}})");
        return *stage->Find<TimelinePlayer>();
    }
    // The order of the times matters: markers, sounds and code clips depend on the time evaluated
    // before, not only on the new one.
    void EvaluateAt(std::initializer_list<float> times) const
    {
        for (const float time : times) {
            stage->Find<TimelinePlayer>()->SetTime(time);
            stage->Find<TimelinePlayer>()->Evaluate();
        }
    }

    // The path must lead to an object that still exists, as the result is dereferenced at once.
    SceneObject& Part(const char* path) const { return *stage->FindDescendant(path); }
    Transform& Toy() const { return Part("Toy").GetTransform(); }
    std::vector<std::string> TakeNotes() const { return std::exchange(stage->Find<Diary>()->notes, {}); }

    // How many tracks are expected to fail; has to be set before Load, which reads it through
    // Enter.
    int brokenTracks = 0;
    Handle<SceneObject> stage;
};

struct Animators : Timelines {
    Animators()
    {
        // Idle comes first and is therefore the state an animator begins with. It has no duration
        // of its own and takes one second from its last key.
        Write("Moves.json", R"({"kind": "animator", "states": {
            "Idle": {"loops": true, "tracks": [
                {"type": "TransformTrack", "on": "Toy", "y": {"linear": [[0, 0], [1, 1]]}},
                {"type": "MarkerTrack", "start": 0.5, "operation": "Note", "argument": "step"}]},
            "Right": {"duration": 2, "tracks": [{"type": "TransformTrack", "on": "Toy", "x": 4, "turnY": 90}]},
            "Left": {"duration": 2, "tracks": [{"type": "TransformTrack", "on": "Toy", "x": -4}]}
        }})");
        Enter(R"({"type": "Animator", "states": "@Moves"})");
        animator = stage->Find<Animator>();
    }

    Handle<Animator> animator;
};

} // namespace

// Checks that a pose depends on the time alone and not on the way there. The duration of 2 comes
// from the latest end: the second track starts at 1 and has its last key one second later.
TEST_F(Timelines, GiveTheSamePoseHoweverTheirTimeIsReached)
{
    const TimelinePlayer& player = Load(R"("tracks": [
        {"type": "TransformTrack", "on": "Star", "x": {"linear": [[0, 0], [1, 10]]}, "turnY": {"linear": [[0, 0], [1, 90]]}},
        {"type": "TransformTrack", "on": "Toy", "start": 1, "x": {"linear": [[0, 0], [1, 1]]}, "scaleY": 3},
        {"type": "TransformTrack", "on": "Card", "y": {"linear": [[0, 0], [1, 100]]}},
        {"type": "ColorTrack", "on": "Card", "color": [[0, "000000"], [1, "0000FF"]], "alpha": {"linear": [[0, 0], [2, 1]]}},
        {"type": "FieldTrack", "on": "Lamp", "field": "Light.intensity", "value": {"linear": [[0, 0], [1, 4]]}},
        {"type": "ActivationTrack", "on": "Star/Hat", "start": 0.25, "duration": 0.5}])");
    EXPECT_EQ(player.Duration(), 2.0f);

    // Each round first goes somewhere else, even before the start and past the end, and then back
    // to 0.5, where nothing of the detour may be left.
    for (const float before : {0.0f, 0.5f, 1.5f, 9.0f, -1.0f}) {
        SCOPED_TRACE(before);
        EvaluateAt({before});
        EXPECT_EQ(Part("Toy/Hat").IsActive(), before == 0.5f);
        EvaluateAt({0.5f});
        // At 0.5 the first track adds 5 to the written x of 1. The second has not started and adds
        // its first value, 0.
        EXPECT_EQ(Toy().LocalPosition(), (Vector3{6.0f, 2.0f, 3.0f}));
        // Scale is multiplied, 2 by 3, and holds before the track's start at 1 too.
        EXPECT_EQ(Toy().LocalScale(), (Vector3{2.0f, 6.0f, 2.0f}));
        EXPECT_NEAR(Toy().LocalEulerAngles().y, 45.0f, 0.01f);
        EXPECT_EQ(Part("Card").Find<UiRect>()->AnchoredPosition(), (Vector2{10.0f, 70.0f}));
        EXPECT_EQ(Part("Card").Find<Image>()->GetColor(), (Color{0.0f, 0.0f, 0.5f, 0.25f}));
        EXPECT_EQ(Part("Lamp").Find<Light>()->intensity, 2.0f);
        EXPECT_TRUE(Part("Toy/Hat").IsActive());
    }

    // No track of Toy has a y, so a y set from outside must survive; x ends at 1 + 10 + 1.
    Toy().SetLocalPosition({0.0f, 7.0f, 3.0f});
    EvaluateAt({9.0f});
    EXPECT_EQ(Toy().LocalPosition(), (Vector3{12.0f, 7.0f, 3.0f})) << "two tracks add up, and leave y to others";
    EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(Timelines, SoundAndCallOnlyWhenTimeRunsForwardAcrossTheStart)
{
    TimelinePlayer& player = Load(R"("duration": 2, "tracks": [
        {"type": "SoundTrack", "start": 0.5, "clip": "@Beep"},
        {"type": "MarkerTrack", "operation": "Note", "argument": "first"},
        {"type": "MarkerTrack", "start": 2, "operation": "Note", "argument": "last"}])");
    AudioSource& source = *stage->Find<AudioSource>();

    // A jump to the end, steps back and standing still must neither sound nor call, not even the
    // marker at 0.
    EvaluateAt({2.0f, 0.6f, 0.5f, 0.4f, 0.0f, 0.0f});
    EXPECT_FALSE(source.IsPlaying());
    EXPECT_THAT(TakeNotes(), IsEmpty());

    // Arriving exactly at the start of 0.5 is enough to start the sound.
    EvaluateAt({0.4f, 0.5f});
    EXPECT_TRUE(source.IsPlaying());
    source.Stop();
    // Leaving 0.5 again must not restart the sound stopped above, and "last" is called once
    // although time goes on past the end.
    EvaluateAt({0.5f, 0.6f, 2.0f, 3.0f});
    EXPECT_FALSE(source.IsPlaying());
    EXPECT_THAT(TakeNotes(), ElementsAre("first", "last"));

    // One step from 0 to 2 crosses every start: the markers are still called, but the sound, 1.5
    // seconds late by then, is left out.
    player.Stop();
    EvaluateAt({0.0f, 2.0f});
    EXPECT_FALSE(source.IsPlaying()) << "skipped";
    EXPECT_THAT(TakeNotes(), ElementsAre("first", "last"));
}

TEST_F(Timelines, PlayByThemselvesToTheirEndAndAgainWhenTheyAreEnabled)
{
    TimelinePlayer& player =
        Load(R"("tracks": [{"type": "TransformTrack", "on": "Toy", "x": {"linear": [[0, -1], [1, 9]]}}])");
    // Without Play or playOnEnable the toy stays at its written x of 1.
    host->Run(0.5f);
    EXPECT_EQ(Toy().LocalPosition().x, 1.0f);

    player.Play();
    // Play applies the first pose at once, without waiting for a frame: 1 - 1 = 0.
    EXPECT_EQ(Toy().LocalPosition().x, 0.0f);
    host->Run(0.5f);
    EXPECT_NEAR(Toy().LocalPosition().x, 5.0f, 0.01f);
    host->Run(1.0f);
    EXPECT_EQ(Toy().LocalPosition().x, 10.0f);
    EXPECT_GE(player.Time(), 1.0f);
    EXPECT_FALSE(player.IsPlaying());

    // Switching the object off and on enables the player again, which now starts it from the
    // beginning.
    player.playOnEnable = true;
    stage->SetActive(false);
    stage->SetActive(true);
    host->Step(0.25f);
    // Stop leaves the pose where it is: at 0.25 the track gives 1.5, so x stays at 2.5 for the
    // second that follows.
    player.Stop();
    host->Run(1.0f);
    EXPECT_NEAR(Toy().LocalPosition().x, 2.5f, 0.01f);
}

TEST_F(Timelines, ThatLoopPassEachMarkerOnceARound)
{
    TimelinePlayer& player = Load(R"("loops": true, "duration": 1, "tracks": [
        {"type": "TransformTrack", "on": "Toy", "x": {"linear": [[0, 0], [1, 10]]}},
        {"type": "MarkerTrack", "operation": "Note", "argument": "tick"},
        {"type": "MarkerTrack", "start": 0.95, "operation": "Note", "argument": "tock"}])");
    player.Play();
    // Seven steps make 2.1 seconds. The fourth goes from 0.9 to 1.2 and passes "tock" and then the
    // "tick" of the next round; x ends at 0.1 of the third round, 1 + 1.
    for (int frame = 0; frame < 7; ++frame)
        host->Step(0.3f);
    EXPECT_THAT(TakeNotes(), ElementsAre("tick", "tock", "tick", "tock", "tick"));
    EXPECT_NEAR(Toy().LocalPosition().x, 2.0f, 0.01f);
}

TEST_F(Timelines, PauseACodeClipOnceWhenTimeLeavesItOrTheyStop)
{
    TimelinePlayer& player = Load(R"("duration": 3, "tracks": [
        {"type": "DiaryTrack", "start": 0.5, "clips": [{"type": "DiaryClip", "start": 0.5, "duration": 1}]}])");
    // The starts of track and clip add up, so the clip runs from 1 to 2. Leaving it forwards gives
    // a last frame at its full length before the pause.
    EvaluateAt({0.5f, 1.25f, 2.5f, 3.0f});
    EXPECT_THAT(TakeNotes(), ElementsAre("0.25 of 1", "1.00 of 1", "paused"));
    // Leaving it backwards pauses it without that last frame.
    EvaluateAt({1.5f, 0.0f});
    EXPECT_THAT(TakeNotes(), ElementsAre("0.50 of 1", "paused"));
    EvaluateAt({3.0f});
    EXPECT_THAT(TakeNotes(), ElementsAre("1.00 of 1", "paused")) << "jumped over";
    EvaluateAt({1.5f});
    player.Stop();
    player.Stop();
    EXPECT_THAT(TakeNotes(), ElementsAre("0.50 of 1", "paused"));
}

// The clip would run from 0.25 to 1.25, but the timeline ends at 0.5. Its last frame is therefore
// at 0.25, where it is cut, and not at its full length.
TEST_F(Timelines, PauseACodeClipThatTheirEndCutsShort)
{
    TimelinePlayer& player = Load(R"("duration": 0.5, "tracks": [
        {"type": "DiaryTrack", "clips": [{"type": "DiaryClip", "start": 0.25, "duration": 1}]}])");
    player.Play();
    host->Step(0.3f);
    host->Step(0.3f);
    EXPECT_THAT(TakeNotes(), ElementsAre("0.05 of 1", "0.25 of 1", "paused"));
    // The clip has been paused already, so neither the end, a time behind it nor Stop may note
    // anything more.
    EvaluateAt({0.5f, 9.0f});
    player.Stop();
    EXPECT_THAT(TakeNotes(), IsEmpty());
}

// Three tracks lose their object in the middle of playing. The fourth names none and so hides the
// player's own root, which shows that the rest went on.
TEST_F(Timelines, GoOnWhenAnObjectIsDestroyedUnderThem)
{
    TimelinePlayer& player = Load(R"("duration": 1, "tracks": [
        {"type": "ColorTrack", "on": "Card", "alpha": 0.5}, {"type": "TransformTrack", "on": "Card", "x": 1},
        {"type": "ActivationTrack", "on": "Card"}, {"type": "ActivationTrack", "start": 0.5, "hides": true}])");
    player.Play();
    Scene::Destroy(Part("Card"));
    host->Run(1.0f);
    EXPECT_FALSE(stage->IsActive());
    EXPECT_FALSE(player.IsPlaying());
}

// Each of the first five tracks fails for a reason of its own; the sixth is sound and must still
// add its 1 to x.
TEST_F(Timelines, ABrokenBindingIsNamedByTheContentCheckAndLeftOutInPlay)
{
    brokenTracks = 5;
    Load(R"("tracks": [
        {"type": "TransformTrack", "on": "Star/Cap"},
        {"type": "ColorTrack", "on": "Lamp"},
        {"type": "FieldTrack", "on": "Lamp", "field": "Light.color"},
        {"type": "MarkerTrack", "on": "Toy", "operation": "Note"},
        {"type": "DiaryTrack", "on": "Toy"},
        {"type": "TransformTrack", "on": "Toy", "x": 1}])");
    EvaluateAt({0.0f, 1.0f});
    EXPECT_EQ(Toy().LocalPosition().x, 2.0f);

    // The content check finds the same five without playing and names each by its index in the
    // timeline.
    const std::string at = "Stage.json, #, TimelinePlayer: ";
    EXPECT_THAT(CheckContent(),
        ElementsAre(at + R"(tracks[0] of Show, on "Star/Cap": there is no such object)",
            at + R"(tracks[1] of Show, on "Lamp": it has no Graphic)",
            at + R"(tracks[2] of Show, on "Lamp": "Light.color" is no stored float)",
            at + R"(tracks[3] of Show, on "Toy": it has no operation "Note")",
            at + R"(tracks[4] of Show, on "Toy": it has no Diary)"));
}

TEST_F(Animators, BeginWithTheFirstStateAndRunAtTheirSpeed)
{
    host->Step(0.25f);
    EXPECT_NEAR(Toy().LocalPosition().y, 2.25f, 0.001f);
    animator->speed = 2.0f;
    // At double speed 1.1 seconds count as 2.2, which makes 2.45 with the first step: y is 0.45
    // into the third round, and "step" was passed at 0.5 and 1.5.
    host->Run(1.1f);
    EXPECT_NEAR(Toy().LocalPosition().y, 2.45f, 0.001f);
    EXPECT_THAT(TakeNotes(), ElementsAre("step", "step"));

    // Begins behind the marker at 0.5, so it is not called. The speed is still 2: 0.75 + 0.1 gives
    // a y of 2.85.
    animator->Play("Idle", 0.75f);
    host->Step(0.05f);
    EXPECT_NEAR(Toy().LocalPosition().y, 2.85f, 0.001f);
    EXPECT_THAT(TakeNotes(), IsEmpty());
}

TEST_F(Animators, BlendWithoutAJumpEvenWhenAFadeIsBrokenOff)
{
    host->Step(0.25f);
    animator->CrossFade("Right", 0.25f); // half a second
    // Halfway through the fade each state counts half: x gets 2 of Right's 4, y gets 0.25 from
    // Idle, which has run on to 0.5.
    host->Step(0.25f);
    EXPECT_EQ(Toy().LocalPosition(), (Vector3{3.0f, 2.25f, 3.0f}));
    EXPECT_NEAR(Toy().LocalEulerAngles().y, 45.0f, 0.01f);

    // The new fade sets out from the blended pose, so x must still be near 3 right after it
    // begins.
    animator->CrossFadeInSeconds("Left", 1.0f);
    host->Step(0.001f);
    EXPECT_NEAR(Toy().LocalPosition().x, 3.0f, 0.01f);
    host->Run(3.0f);
    EXPECT_EQ(Toy().LocalPosition(), (Vector3{-3.0f, 2.0f, 3.0f})) << "what only the others moved is at rest";
    EXPECT_EQ(Toy().LocalRotation(), Quaternion::Identity);
    EXPECT_THAT(TakeNotes(), IsEmpty()) << "a state that fades out has no events";
}

TEST_F(Animators, LogAnUnknownStateOnceAndStartAfreshFromAPool)
{
    // Both Play and CrossFade ask for the unknown state, yet one error is expected, and Right goes
    // on undisturbed.
    host->ExpectError("no state \"Dance\"");
    animator->Play("Right");
    animator->Play("Dance");
    animator->CrossFade("Dance", 0.1f);
    host->Step();
    EXPECT_EQ(Toy().LocalPosition().x, 5.0f);

    // Coming back on begins with Idle again, and nothing of Right's x may remain.
    stage->SetActive(false);
    stage->SetActive(true);
    host->Step(0.25f);
    EXPECT_EQ(Toy().LocalPosition(), (Vector3{1.0f, 2.25f, 3.0f}));
}
