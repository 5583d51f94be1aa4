/*
 * Plays generated tones through audio sources and checks when they end and what is heard. The
 * first tests share a fixture with a host and a listener: game time tells when a source is over,
 * and a capture, started before anything is recorded, gives the samples to measure. The later ones
 * build a host or an application of their own to read sound files and to run against SDL drivers.
 * The driver is chosen through the environment, which belongs to the whole process and must be set
 * before the audio starts.
 */
#include "engine/core/Clock.h"
#include "engine/resources/Resources.h"
#include "engine/storage/Files.h"
#include "tests/support/AudioFixture.h"

#include "engine/audio/SoundRecipe.h"
#include "engine/audio/internal/Sound.h"
#include "engine/core/Workers.h"
#include <fcntl.h>
#include <fmt/format.h>
#include <gmock/gmock.h>
#include <sys/ioctl.h>
#include <unistd.h>

using namespace Engine;
using testing::FloatNear;

struct AudioTest : AudioFixture { };

// Each case plays a tone of one second. Pitch divides the time, so 2 gives 0.5, and a delay adds
// to it; a source set to the very end starts over and takes the full second.
TEST_F(AudioTest, SourcesEndOnTimeWithoutADevice)
{
    struct Case {
        const char* what;
        float pitch;
        float delay;
        float from;
        float expected;
    };
    for (const Case& each : std::initializer_list<Case>{
             {"as it is", 1.0f, 0.0f, 0.0f, 1.0f},
             {"an octave up", 2.0f, 0.0f, 0.0f, 0.5f},
             {"later", 1.0f, 0.5f, 0.0f, 1.5f},
             {"from the middle", 1.0f, 0.0f, 0.5f, 0.5f},
             {"from behind the end", 1.0f, 0.0f, 1.0f, 1.0f},
         }) {
        AudioSource& source = Source(Tone(1.0f));
        source.SetPitch(each.pitch);
        source.SetTime(each.from);
        source.Play(each.delay);
        EXPECT_TRUE(source.IsPlaying()) << each.what;
        const double start = Clock::GameTime();
        host.RunUntil([&] { return !source.IsPlaying(); }, 5.0f);
        EXPECT_NEAR(Clock::GameTime() - start, each.expected, 0.02) << each.what;
        // A source that has ended is back at its beginning, ready for the next Play.
        EXPECT_EQ(source.Time(), 0.0f) << each.what;
    }
}

// Ten rounds of a tenth of a second show that the loop has no end of its own. Switching the object
// off must also take the source out of the list of playing ones.
TEST_F(AudioTest, ALoopPlaysUntilItIsStoppedOrItsObjectIsSwitchedOff)
{
    AudioSource& source = Source(Tone(0.1f));
    source.SetLoops(true);
    source.Play();
    host.Run(1.0f);
    EXPECT_TRUE(source.IsPlaying());
    source.Stop();
    EXPECT_FALSE(source.IsPlaying());

    source.Play();
    source.GetSceneObject().SetActive(false);
    EXPECT_FALSE(source.IsPlaying());
    EXPECT_THAT(Audio::Current().PlayingSources(), testing::IsEmpty());
}

TEST_F(AudioTest, APauseHoldsTheSoundWithoutEndingIt)
{
    Audio::Current().StartCapture();
    AudioSource& source = Source(Tone(1.0f));
    source.Play();
    Record(0.5f);
    source.Pause();
    const Recording pause = Record(2.0f);
    EXPECT_TRUE(source.IsPlaying());
    // Measured from 0.1 on, which leaves the sound time to fade out after the pause.
    EXPECT_EQ(pause.Loudness(0.1f, 2.0f), 0.0f);
    source.Resume();
    // The tone peaks at 0.5, so its mean loudness is 0.5 divided by the root of 2, about 0.35.
    EXPECT_NEAR(Record(0.4f).Loudness(0.1f, 0.4f), 0.35f, 0.02f);
    EXPECT_TRUE(source.IsPlaying());
    // 0.9 of the second had been heard and the two paused seconds do not count, so the last 0.1
    // ends within this run.
    host.Run(0.2f);
    EXPECT_FALSE(source.IsPlaying());
}

TEST_F(AudioTest, HearsVolumeAndPanAndNothingWithoutAListener)
{
    Audio::Current().StartCapture();
    AudioSource& source = Source(Tone(10.0f));
    source.SetVolume(0.5f);
    source.SetPan(-1.0f);
    source.Play();
    const Recording left = Record(0.5f);
    // Half the volume of a tone that peaks at 0.5. Panned fully to the left, the right channel
    // must be exactly 0 in every frame.
    EXPECT_THAT(left.Peak(), FloatNear(0.25f, 0.01f));
    for (size_t i = 0; i < left.Frames(); ++i)
        ASSERT_EQ(left.Right(i), 0.0f);

    source.SetVolume(7.0f); // Held to 1.
    source.SetPan(0.0f);
    EXPECT_THAT(Record(0.5f).Peak(), FloatNear(0.5f, 0.01f));

    // The source keeps playing; only the hearing stops, and the first tenth of a second is left
    // for it to fade.
    listener.SetEnabled(false);
    EXPECT_EQ(Record(0.5f).Loudness(0.1f, 0.5f), 0.0f);
}

TEST_F(AudioTest, NothingClicksWhenSoundsBeginEndStopOrJump)
{
    // A cosine begins and breaks off at its very top: played as it is, it would click.
    constexpr float SoftestClick = 0.02f;
    Audio::Current().StartCapture();
    AudioSource& ending = Source(Tone(0.25f));
    ending.Play();
    // Recorded for twice the tone's length, so that its end is part of what is measured.
    EXPECT_LT(Record(0.5f).SharpestBend(), SoftestClick) << "to its end";
    AudioSource& source = Source(Tone(10.0f));
    source.Play();
    Record(0.2f);
    source.SetTime(5.0007f);
    EXPECT_LT(Record(0.2f).SharpestBend(), SoftestClick) << "a jump";
    source.SetVolume(0.1f);
    EXPECT_LT(Record(0.2f).SharpestBend(), SoftestClick) << "another volume";
    source.SetVolume(1.0f);
    // Lets the volume come up again, so that the stop below breaks off a loud sound and not a
    // quiet one.
    Record(0.2f);
    source.Stop();
    const Recording stopped = Record(0.2f);
    EXPECT_LT(stopped.SharpestBend(), SoftestClick) << "a stop";
    EXPECT_EQ(stopped.Loudness(0.1f, 0.2f), 0.0f);
}

// Twenty tones of 0.9 could add up to 18. The frequencies lie 37 Hz apart, from 200 to 903, and
// the last one starts after 0.38 seconds.
TEST_F(AudioTest, ManyLoudSoundsAreTurnedDownInsteadOfClipped)
{
    Audio::Current().StartCapture();
    for (int i = 0; i < 20; ++i) {
        AudioSource& source = Source(Tone(1.0f, 200.0f + 37.0f * static_cast<float>(i), 0.9f));
        source.Play(0.02f * static_cast<float>(i));
    }
    const Recording all = Record(1.0f);
    EXPECT_LE(all.Peak(), 0.98f);
    // From 0.5 to 0.9 all twenty sound together, and turning them down must not leave them close
    // to silent.
    EXPECT_GT(all.Loudness(0.5f, 0.9f), 0.15f);
}

// Counts how often the left channel rises through 0, once a period: 300 Hz at a pitch of 1.5 gives
// 450 in a second. The margin of 2 covers a period cut off at either end.
TEST_F(AudioTest, APitchIsTheOneAskedFor)
{
    Audio::Current().StartCapture();
    AudioSource& source = Source(Tone(10.0f, 300.0f));
    source.SetPitch(1.5f);
    source.Play();
    const Recording recording = Record(1.0f);
    int crossings = 0;
    for (size_t i = 1; i < recording.Frames(); ++i)
        crossings += recording.Left(i - 1) < 0.0f && recording.Left(i) >= 0.0f;
    EXPECT_NEAR(crossings, 450, 2);
}

TEST_F(AudioTest, MusicGivesItsMemoryBackWhenItsLastVoiceIsOver)
{
    SoundRecipe recipe;
    recipe.layers.emplace_back();
    recipe.length = 6.0f;
    const Ref<AudioClip> music = MakeRef<AudioClip>(recipe);
    // A reference into the clip, so that the checks below see its memory come and go without
    // asking for the samples again.
    const std::vector<float>& samples = music->Samples();
    Audio::Current().StartCapture();
    AudioSource& first = Source(music);
    AudioSource& second = Source(music);
    first.Play();
    second.Play();
    host.Run(0.1f);

    first.Stop();
    // A stopped voice needs a moment to fade before it is over. The second voice still plays the
    // same samples, so they must stay.
    host.Run(0.1f);
    EXPECT_FALSE(samples.empty());
    second.Stop();
    host.Run(0.1f);
    // The capacity counts here and not the size, as a vector that is merely cleared would keep its
    // memory.
    EXPECT_EQ(samples.capacity(), 0u);

    // Drops what was captured before, so that the peak comes from the new start alone, for which
    // the samples had to be made again.
    Audio::Current().TakeCapture();
    first.Play();
    EXPECT_GT(Record(0.1f).Peak(), 0.1f);
}

TEST(SoundFiles, WavesAreReadAndBrokenOnesNamed)
{
    // One channel of 16 bits at 24000 Hz: half a second at the half of full volume.
    std::string wave("RIFF\0\0\0\0WAVEfmt \x10\0\0\0\1\0\1\0\xc0\x5d\0\0\x80\xbb\0\0\2\0\x10\0data\xc0\x5d\0\0", 44);
    for (int i = 0; i < 12000; ++i)
        wave += std::string("\0\x40", 2);
    const int32_t size = static_cast<int32_t>(wave.size()) - 8;
    // The size in a RIFF header leaves out its own four bytes and the four before it, hence the 8
    // taken off.
    wave.replace(4, 4, reinterpret_cast<const char*>(&size), 4);
    const std::string folder = testing::TempDir() + "sounds";
    Files::CreateFolder(folder);
    Files::WriteText(folder + "/Beep.wav", wave);
    Files::WriteText(folder + "/Broken.ogg", "no sound at all");

    TestHost::Options options;
    options.content = folder;
    TestHost host(options);
    // One broken file costs an error and an empty result, while the good one beside it loads as
    // usual.
    host.ExpectError("Broken.ogg");
    const Ref<AudioClip> beep = Resources::Load<AudioClip>("Beep");
    EXPECT_THAT(beep->Length(), FloatNear(0.5f, 0.001f));
    EXPECT_THAT(beep->Samples()[12000], FloatNear(0.5f, 0.01f));
    EXPECT_FALSE(Resources::Load<AudioClip>("Broken"));
    EXPECT_THAT(host.Lines().back().text, testing::HasSubstr("Broken"));
}

TEST(SoundDevice, TheGameStartsPlaysAndEndsWithOneAndWithout)
{
    // An unknown driver stands for a machine without a device, and the sound has to take the same
    // time there.
    for (const char* const driver : {"dummy", "none there"}) {
        setenv("SDL_AUDIODRIVER", driver, 1);
        ApplicationSettings settings;
        settings.display = ApplicationSettings::Display::None;
        Application application(settings);
        Scene::Create("Listener").AddComponent<AudioListener>();
        AudioSource& source = Scene::Create("Source").AddComponent<AudioSource>();
        source.SetClip(AudioFixture::Tone(0.5f));
        source.Play();
        // 20 frames are a third of a second, short of the tone's 0.5; the next 20 bring it to two
        // thirds, past its end.
        for (int i = 0; i < 20; ++i)
            application.StepFrame(1.0f / 60.0f);
        EXPECT_TRUE(source.IsPlaying()) << driver;
        for (int i = 0; i < 20; ++i)
            application.StepFrame(1.0f / 60.0f);
        EXPECT_FALSE(source.IsPlaying()) << driver;
        // Leaves a sound playing while the application is torn down at the end of the round.
        source.Play();
    }
    unsetenv("SDL_AUDIODRIVER");
}

// The disk driver writes into a pipe that nobody reads, so the device gets stuck as soon as the
// pipe is full. Destroying the audio must still return; if it hangs, the alarm kills the child and
// the exit code is not 0.
TEST(SoundDeviceDeathTest, AnOutputThatStandsStillHoldsUpNoEnd)
{
    // Runs the child as a fresh process instead of forking one that may already have threads.
    testing::FLAGS_gtest_death_test_style = "threadsafe";
    EXPECT_EXIT(
        {
            alarm(20); // for an end that is held up
            int ends[2];
            ASSERT_EQ(pipe(ends), 0);
            const int room = fcntl(ends[1], F_SETPIPE_SZ, 4096); // less than the device is given at once
            setenv("SDL_AUDIODRIVER", "disk", 1);
            setenv("SDL_DISKAUDIOFILE", fmt::format("/dev/fd/{}", ends[1]).c_str(), 1);
            {
                const Audio audio(true);
                for (int waiting = 0; waiting < room;)
                    ioctl(ends[0], FIONREAD, &waiting);
            }
            exit(0);
        },
        testing::ExitedWithCode(0), "");
}

// Neither clip is played here. Once the workers have finished, the effect must be ready from
// loading alone, while the music has not been worked out.
TEST(SoundDevice, EffectsAreWorkedOutBeforeTheirFirstStartAndMusicIsNot)
{
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    ApplicationSettings settings;
    settings.display = ApplicationSettings::Display::None;
    const Application application(settings);
    unsetenv("SDL_AUDIODRIVER");

    const Ref<AudioClip> pop = Resources::Load<AudioClip>("Sounds/Clips/PopRound");
    const Ref<AudioClip> music = Resources::Load<AudioClip>("Music/Clips/MenuGarden");
    Workers::Finish();
    EXPECT_TRUE(pop->GetSound()->ReadySamples());
    EXPECT_FALSE(music->GetSound()->ReadySamples());
}
