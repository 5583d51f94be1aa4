/*
 * Starts sound effects through GameAudio and checks what can then be heard: which clips, at what
 * pitch and volume, from which source. A test builds assets with MakeAsset, sets limits such as
 * maxPool or cooldown on some, and starts them. Time moves only when the test runs or steps the
 * host or advances the audio itself, so clip lengths and waits decide what Playing and LastSource
 * report.
 */
#include "engine/core/Clock.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "tests/presentation/audio/GameSound.h"

#include <algorithm>
#include <cmath>
#include <set>

using namespace Quobelt::AudioCore;
using Client::Quarlow::GameAudio;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

struct SoundEffects : testing::Test {
    Engine::TestHost host;
    GameSound sound;
};

TEST_F(SoundEffects, AThirdStartCutsTheCopyThatIsFurthest)
{
    const auto chime = MakeAsset<SoundEffectAsset>({"Chime"});
    GameAudio::PlaySound(chime, 0.5f);
    host.Run(0.1f);
    GameAudio::PlaySound(chime, 3.0f); // Soon further than the first.
    host.Run(0.2f);
    // By now the first copy is about 0.3 s * 0.5 = 0.15 s into its clip and the second 0.2 s * 3.0
    // = 0.6 s. The second has to make way although it is younger, and the copy at pitch 0.5 stays.
    GameAudio::PlaySound(chime, 1.0f);
    ASSERT_THAT(Playing(), SizeIs(2));
    EXPECT_EQ(Engine::Audio::Current().PlayingSources()[0]->Pitch(), 0.5f);
    EXPECT_EQ(LastSource().Pitch(), 1.0f);

    // A full pool now drops the new start instead of cutting a copy, so pitch 2.0 is not heard.
    chime->ignoreAtMaxPoolSize = true;
    GameAudio::PlaySound(chime, 2.0f);
    EXPECT_EQ(LastSource().Pitch(), 1.0f);
}

TEST_F(SoundEffects, SourcesAreUsedAgainAndThoseThatWereDestroyedForgotten)
{
    const auto first = MakeAsset<SoundEffectAsset>({"First"}, 0.2f);
    const auto second = MakeAsset<SoundEffectAsset>({"Second"}, 0.5f);
    GameAudio::PlaySound(first);
    const Engine::Handle<Engine::SceneObject> object = LastSource().GetSceneObject();
    for (int i = 0; i < 5; ++i) {
        // Longer than either clip, so the source is idle again before the next start.
        host.Run(0.6f);
        EXPECT_THAT(Playing(), IsEmpty());
        EXPECT_FALSE(object->Find<Engine::AudioSource>()->Clip());
        GameAudio::PlaySound(i % 2 == 0 ? second : first);
        EXPECT_EQ(&LastSource().GetSceneObject(), object.Get());
    }
    // Destroyed while it plays. Neither of the next two starts may land on this source, and the
    // pool must not count it: two are playing, not three.
    Engine::Scene::Destroy(object);
    GameAudio::PlaySound(second); // Still within the frame.
    host.Step();
    GameAudio::PlaySound(first);
    EXPECT_THAT(Playing(), ElementsAre("Second", "First"));
    EXPECT_EQ(sound.core.audioSourcePool->NumOfAudioSourcesPlaying(), 2);
}

TEST_F(SoundEffects, AMissingClipIsSilenceAndTakesNoSource)
{
    for (const bool isEmpty : {false, true}) {
        const auto half = MakeAsset<SoundEffectAsset>({"", "Good"}, 0.01f);
        if (isEmpty)
            half->audioData[0].localAudioClip = Silence("Empty", 0.0f);
        half->maxPool = 1;
        half->ignoreAtMaxPoolSize = true; // One source that is never given back would be the end of it.
        int silent = 0;
        // Counted only after ten silent starts: had one of those kept the single source, later
        // starts would be ignored and this would stay at 0.
        int heardAfterTen = 0;
        for (int i = 0; i < 60; ++i) {
            GameAudio::PlaySound(half);
            if (Playing().empty())
                ++silent;
            else if (silent >= 10)
                ++heardAfterTen;
            host.Run(0.05f);
        }
        EXPECT_GT(heardAfterTen, 5) << isEmpty;
    }
    GameAudio::PlaySound(nullptr);
    EXPECT_THAT(Playing(), IsEmpty());
}

TEST_F(SoundEffects, AClickThatIsOverWithinItsFrameGivesItsSourceBack)
{
    const auto click = MakeAsset<SoundEffectAsset>({"Click"}, 0.005f);
    click->maxPool = 1;
    click->ignoreAtMaxPoolSize = true;
    GameAudio::PlaySound(click);
    Engine::Audio::Current().Advance(0.1f); // The rest of a frame in which the sources have had their update.
    host.Step();
    // With a pool of one that ignores further starts, this click is heard only if the first has
    // returned its source.
    GameAudio::PlaySound(click);
    EXPECT_THAT(Playing(), ElementsAre("Click"));
}

TEST_F(SoundEffects, StoppingEverythingLeavesNoSourceWithTwoMasters)
{
    const auto chime = MakeAsset<SoundEffectAsset>({"Chime"});
    GameAudio::PlayMusic(MakeAsset<MusicAsset>({"Music"}));
    // Stopping through one effect's player silences the music as well. The chime may then get the
    // source the music had, so the music must neither fade it nor take it back on resuming.
    sound.core.effectPlayer->GetPlayer(chime)->Stop();
    EXPECT_THAT(Playing(), IsEmpty());

    GameAudio::PlaySound(chime);
    host.Step();
    EXPECT_EQ(LastSource().Volume(), 1.0f) << "the music's fade is not its own";
    GameAudio::ResumeMusic();
    EXPECT_THAT(Playing(), ElementsAre("Chime", "Music"));
}

TEST_F(SoundEffects, ACooldownSwallowsStartsThatComeTooSoon)
{
    const auto tick = MakeAsset<SoundEffectAsset>({"Tick"}, 0.01f);
    // The starts come about 0.1, 0.25, 0.1 and 0.25 s after the point the cooldown counts from.
    // The last wait alone is below 0.2 s, so it is heard only because a swallowed start does not
    // begin the cooldown anew.
    tick->cooldown = 0.2f;
    std::vector<bool> heard;
    // The first one counts from the start of the game.
    for (const float wait : {0.1f, 0.15f, 0.1f, 0.15f}) {
        host.Run(wait);
        GameAudio::PlaySound(tick);
        heard.push_back(!Playing().empty());
        host.Step();
    }
    EXPECT_THAT(heard, ElementsAre(false, true, false, true));
}

TEST_F(SoundEffects, GoalsThatLandAllAtOnceAreSingleNotesAndNoRing)
{
    const auto landed = Engine::Resources::Load<SoundEffectAsset>("Sounds/GoalObjectLanded");
    int notes = 0;
    for (int frame = 0; frame < 60; ++frame) {
        GameAudio::PlaySound(landed);
        // A source at time 0 was started in this frame; older ones have moved on with the host's
        // step. Between 9 and 15 notes from 60 requests is one about every four to seven frames.
        notes += static_cast<int>(std::ranges::count(
            Engine::Audio::Current().PlayingSources(), 0.0f, [](const auto* source) { return source->Time(); }));
        host.Step();
    }
    EXPECT_GT(notes, 8);
    EXPECT_LT(notes, 16);
}

TEST_F(SoundEffects, PitchComesFromTheCallerOrTheAsset)
{
    constexpr int Starts = 40;
    struct Case {
        const char* what;
        void (*prepare)(SoundEffectAsset&);
        float override;
        float least;
        float most;
        // The most different pitches that may come up; nine tenths of it, rounded down, must. 40
        // asks for at least 36, but 2 only for 1, where the checks of least and most already
        // demand both notes.
        size_t kinds;
    };
    const auto tonal = [](SoundEffectAsset& asset) {
        asset.pitchMode = PitchMode::Tonal;
        // A half step multiplies the pitch by 2^(1/12), about 1.0595, so 0 and 12 half steps give
        // 1.0 and 2.0.
        asset.allowedHalfSteps = {0, 12};
    };
    for (const Case& each : std::initializer_list<Case>{
             {"plain", [](SoundEffectAsset&) {}, 0.0f, 1.0f, 1.0f, 1},
             {"the caller's, untouched", [](SoundEffectAsset& a) { a.pitchForAllVariations = 2.0f; }, 1.2f, 1.2f, 1.2f,
                 1},
             {"around the clip's own", [](SoundEffectAsset& a) { a.pitchVariance = 0.1f; }, 0.0f, 0.9f, 1.1f, Starts},
             {"notes", tonal, 0.0f, 1.0f, 2.0f, 2},
             {"no notes to choose from: a half step up", [](SoundEffectAsset& a) { a.pitchMode = PitchMode::Tonal; },
                 0.0f, 1.0595f, 1.0595f, 1},
         }) {
        const auto asset = MakeAsset<SoundEffectAsset>({"Note"});
        each.prepare(*asset);
        std::set<float> pitches;
        for (int i = 0; i < Starts; ++i) {
            GameAudio::PlaySound(asset, each.override);
            pitches.insert(LastSource().Pitch());
        }
        EXPECT_NEAR(*pitches.begin(), each.least, 0.015f) << each.what;
        EXPECT_NEAR(*pitches.rbegin(), each.most, 0.015f) << each.what;
        EXPECT_GE(pitches.size(), each.kinds * 9 / 10) << each.what;
        EXPECT_LE(pitches.size(), each.kinds) << each.what;
    }
}

TEST_F(SoundEffects, SoundsAreQuieterTheMoreIsPlaying)
{
    GameAudio::PlayMusic(MakeAsset<MusicAsset>({"Music"}));
    const auto other = MakeAsset<SoundEffectAsset>({"Other"});
    GameAudio::PlaySound(other);
    GameAudio::PlaySound(other);
    const auto polite = MakeAsset<SoundEffectAsset>({"Polite"});
    polite->lowerVolumePerPlayingSound = 0.1f;
    GameAudio::PlaySound(polite);
    // Three are playing already, the music among them: 1.0 - 3 * 0.1 = 0.7.
    EXPECT_NEAR(LastSource().Volume(), 0.7f, 1e-5f);
}

TEST_F(SoundEffects, OnlyClipsThatShipWithTheGameArePlayed)
{
    const auto mixed = MakeAsset<SoundEffectAsset>({"Bundled", "Shipped"});
    mixed->audioData[0].isLocal = false;
    for (int i = 0; i < 10; ++i) {
        GameAudio::PlaySound(mixed);
        EXPECT_EQ(LastSource().Clip()->Name(), "Shipped");
    }
}

TEST_F(SoundEffects, ASourceDestroyedWithADelaySoundsThatLongAndIsNeverHandedOutAgain)
{
    const auto siren = MakeAsset<SoundEffectAsset>({"Siren"}, 3.0f);
    siren->maxPool = 1;
    GameAudio::PlaySound(siren);
    const Handle<IAudioSource> source = LastSource().GetSceneObject().Find<IAudioSource>();
    source->Destroy(1.0f);
    GameAudio::PlaySound(siren, 2.0f); // It would take that source over.
    // Had the second start been heard, its 3 s clip at double pitch would last 1.5 s and still
    // sound after the source is gone at 1.0 s.
    host.Run(0.95f);
    EXPECT_EQ(LastSource().Pitch(), 1.0f);
    host.Run(0.1f);
    EXPECT_THAT(Playing(), IsEmpty());
    EXPECT_FALSE(source);

    GameAudio::PlaySound(MakeAsset<SoundEffectAsset>({"Click"}, 0.1f));
    const Handle<IAudioSource> idle = LastSource().GetSceneObject().Find<IAudioSource>();
    idle->SetMaxVolume(0.5f);
    // The source falls idle after 0.1 s and has its maximum volume reset, but the siren must get
    // another one, or it would be cut off 0.7 s after its start.
    idle->Destroy(1.0f);
    host.Run(0.3f);
    EXPECT_EQ(idle->MaxVolume(), 1.0f);
    GameAudio::PlaySound(siren);
    host.Run(1.0f);
    EXPECT_THAT(Playing(), ElementsAre("Siren"));
}
