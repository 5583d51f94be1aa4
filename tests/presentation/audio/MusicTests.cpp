/*
 * Checks the music player through fades, switching, docking under a sound, missing clips and the
 * start of a level. The tests start music, run the host for a given time, and read which clips
 * play and how loud the latest source is. Clips are taken in turn, one for each start of an asset,
 * so the clip's name also shows whether music was started anew or simply went on.
 */
#include "presentation/audio/FlowMusicDefinitions.h"
#include "tests/presentation/audio/GameSound.h"

#include <optional>

using namespace Quobelt::AudioCore;
using Client::Quarlow::GameAudio;
using Engine::Ref;
using testing::ElementsAre;
using testing::IsEmpty;

struct Music : testing::Test {
    static float Volume() { return LastSource().Volume(); }
    // The sound lasts only 0.01 s, so what keeps the music down is the docking time and not the
    // clip. The one step at the end lets the docking begin.
    void Dock(float seconds)
    {
        const auto thunder = MakeAsset<SoundEffectAsset>({"Thunder"}, 0.01f);
        thunder->dockMusicWhenPlayed = true;
        thunder->dockDuration = seconds;
        sound->core.effectPlayer->Play(thunder);
        host.Step();
    }

    Engine::TestHost host;
    // Optional so that a test can tear the system down and build it again around a restart. It
    // stands after the host, and so is destroyed before it.
    std::optional<GameSound> sound{std::in_place};
    Ref<MusicAsset> song = MakeAsset<MusicAsset>({"Verse", "Chorus"}, 3.0f);
};

TEST_F(Music, FadesInOverHalfASecondAndPlaysItsClipOverAndOver)
{
    song->audioData[0].volume = 0.8f;
    GameAudio::PlayMusic(song);
    EXPECT_EQ(Volume(), 0.0f);
    host.Run(0.25f);
    // Half of the fade of 0.5 s gives 0.8 * 0.5 = 0.4; the tolerance is about one frame of that
    // fade.
    EXPECT_NEAR(Volume(), 0.4f, 0.03f);
    // More than three times the length of the clip, so it must have begun again, and as Verse, not
    // as Chorus.
    host.Run(10.0f);
    EXPECT_NEAR(Volume(), 0.8f, 1e-5f);
    EXPECT_THAT(Playing(), ElementsAre("Verse"));
}

TEST_F(Music, IsHeardUntilOtherMusicHasTakenOverAndEachStartPlaysTheNextClip)
{
    const auto other = MakeAsset<MusicAsset>({"Other"});
    GameAudio::PlayMusic(song);
    GameAudio::PlayMusic(song); // Goes on.
    EXPECT_THAT(Playing(), ElementsAre("Verse"));
    host.Run(1.0f);
    GameAudio::PlayMusic(other);
    host.Run(1.5f);
    EXPECT_THAT(Playing(), ElementsAre("Verse", "Other")) << "It may take so long to work the new music out.";
    host.Run(0.6f);
    EXPECT_THAT(Playing(), ElementsAre("Other"));
    // Null neither stops nor replaces the current music.
    GameAudio::PlayMusic(nullptr);
    EXPECT_THAT(Playing(), ElementsAre("Other"));
    // The second start of this asset, so its second clip is due. Other is still heard during the
    // change.
    GameAudio::PlayMusic(song);
    EXPECT_THAT(Playing(), ElementsAre("Other", "Chorus"));
    GameAudio::StopMusic();
    EXPECT_THAT(Playing(), IsEmpty());
    GameAudio::ResumeMusic();
    // Resuming counts as a start as well: after Chorus the turn goes back to Verse.
    EXPECT_THAT(Playing(), ElementsAre("Verse"));
}

TEST_F(Music, SwitchedOffItIsSilentAtOnceAndAfterARestart)
{
    GameAudio::PlayMusic(song);
    host.Run(1.0f);
    sound->client.clientAudioSettings->SetIsAllowedToPlayMusic(false);
    EXPECT_THAT(Playing(), IsEmpty());

    // The old system has to go before the restart and the new one come after it, so that the
    // setting can only come from storage.
    sound.reset();
    host.QuitAndRestart();
    sound.emplace();
    // Asked for while music is off, the song is silent but remembered: switching music on starts
    // it, and with a fade from 0.
    GameAudio::PlayMusic(song);
    EXPECT_THAT(Playing(), IsEmpty());
    EXPECT_TRUE(sound->client.clientAudioSettings->IsAllowedToPlaySoundEffects());

    sound->client.clientAudioSettings->SetIsAllowedToPlayMusic(true);
    EXPECT_THAT(Playing(), ElementsAre("Verse"));
    EXPECT_EQ(Volume(), 0.0f);
    host.Run(0.6f);
    EXPECT_EQ(Volume(), 1.0f);
    sound->client.clientAudioSettings->SetIsAllowedToPlayMusic(false);
    sound->client.clientAudioSettings->SetIsAllowedToPlayMusic(true);
    // Switching off and on is a new start, hence the next clip.
    EXPECT_THAT(Playing(), ElementsAre("Chorus"));
}

TEST_F(Music, StepsAsideForASoundFromWhereItsVolumeIs)
{
    song->audioData[0].volume = 0.5f;
    GameAudio::PlayMusic(song);
    host.Run(1.0f);
    float last = Volume();
    // Returns the greatest change of volume between two frames. It carries last over from call to
    // call, so a jump at the border between two stretches is noticed too.
    const auto steepest = [&](float seconds) {
        float steepest = 0.0f;
        for (int i = 0; i < static_cast<int>(seconds * 60.0f); ++i) {
            host.Step();
            steepest = std::max(steepest, std::abs(Volume() - last));
            last = Volume();
        }
        return steepest;
    };
    Dock(1.0f);
    EXPECT_LT(std::abs(Volume() - last), 0.1f);
    // Dock has already stepped one frame, so the next comparison must begin from here.
    last = Volume();
    EXPECT_LT(steepest(0.2f), 0.1f) << "no jump on the way down";
    // Docking halves the volume, from 0.5 to 0.25. A jump of that size in one frame would break
    // the limit of 0.1.
    EXPECT_NEAR(Volume(), 0.25f, 1e-5f);
    EXPECT_LT(steepest(1.2f), 0.1f) << "nor on the way up";
    EXPECT_NEAR(Volume(), 0.5f, 1e-5f);
}

TEST_F(Music, ASoundDoesNotBringBackMusicThatIsFadingOut)
{
    GameAudio::PlayMusic(song);
    host.Run(1.0f);
    sound->core.musicPlayer->Play(MakeAsset<MusicAsset>({"Next"}), 0.5f);
    host.Run(0.2f);
    EXPECT_THAT(Playing(), ElementsAre("Verse", "Next"));
    // This docking ends while Verse is still fading. Bringing the volume back afterwards must not
    // touch Verse, which has to be gone once its 0.5 s are over.
    Dock(0.1f);
    host.Run(0.4f);
    EXPECT_THAT(Playing(), ElementsAre("Next"));
}

TEST_F(Music, CalledBackWhileItFadesOutItIsAtFullVolumeAgain)
{
    GameAudio::PlayMusic(song);
    host.Run(1.0f);
    sound->core.musicPlayer->Play(MakeAsset<MusicAsset>({"Next"}), 0.5f);
    host.Run(0.3f);
    // Verse is 0.3 s into its fade of 0.5 s and still playing, so it is taken up again; a new
    // start would have brought Chorus.
    sound->core.musicPlayer->Play(song, 0.5f);
    host.Run(1.0f);
    EXPECT_THAT(Playing(), ElementsAre("Verse"));
    EXPECT_EQ(Volume(), 1.0f);
}

TEST_F(Music, StartsAnywhereButNotBehindTheEnd)
{
    const auto anywhere = MakeAsset<MusicAsset>({"Short"}, 0.0005f); // Few places, so that the last one is met.
    anywhere->audioData[0].playAtRandom = true;
    bool isDifferent = false;
    for (int i = 0; i < 300; ++i) {
        GameAudio::PlayMusic(anywhere);
        ASSERT_THAT(Playing(), ElementsAre("Short"));
        ASSERT_LT(LastSource().Time(), LastSource().Clip()->Length());
        isDifferent |= LastSource().Time() > 0.0f;
        // Without the stop, the next PlayMusic would go on with the running clip and choose no new
        // place.
        GameAudio::StopMusic();
    }
    EXPECT_TRUE(isDifferent);
}

TEST_F(Music, MissingClipsAreSilenceAlsoTheTenthTime)
{
    const auto half = MakeAsset<MusicAsset>({"", "Good"});
    for (int i = 0; i < 10; ++i) {
        GameAudio::PlayMusic(half);
        // The missing clip uses up its turn but leaves nothing running, so the same call again is
        // a new start and moves on to Good.
        EXPECT_THAT(Playing(), IsEmpty());
        GameAudio::PlayMusic(half); // The next clip is there.
        EXPECT_THAT(Playing(), ElementsAre("Good"));
        GameAudio::StopMusic();
    }
}

TEST_F(Music, EveryAttemptAtALevelBringsLevelMusic)
{
    const auto flow = sound->scenes.musicAudioAssets->GetFlowMusicDefinitions();
    GameAudio::PlayMusic(flow->MainFlowMusic);
    EXPECT_THAT(Playing(), ElementsAre("MenuClouds"));
    // Raised on the session that was given to scenes; nothing here calls GameAudio for the level
    // music.
    sound->session->InvokeAttemptStarted(nullptr);
    // Long enough for the menu music to have faded away, so that only one clip is left to look at.
    host.Run(2.1f);
    ASSERT_EQ(Playing().size(), 1u);
    EXPECT_THAT(Playing().front(), testing::StartsWith("Level"));
}
