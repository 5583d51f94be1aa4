/*
 * Measures the game's real sounds as samples. The first test captures the mixed output of effects
 * with and without music and compares bends, peak and loudness; the second looks at the clips
 * themselves, without playing them.
 */
#include "engine/resources/Resources.h"
#include "presentation/audio/FlowMusicDefinitions.h"
#include "tests/presentation/audio/GameSound.h"
#include "tests/support/AudioFixture.h"

using namespace Quobelt::AudioCore;
using Client::Quarlow::GameAudio;
using Engine::Resources;

/// The game's own sounds and music, as they reach the ear.
TEST(Mix, TwentyThingsSwallowedOverMusicNeitherClipNorClickAndStandOut)
{
    Engine::TestHost host;
    const GameSound sound;
    // Each call returns what was captured since the one before, so calling it without using the
    // result throws that stretch away.
    const auto record = [&](float seconds) {
        host.Run(seconds);
        return Recording{Engine::Audio::Current().TakeCapture()};
    };
    const auto swallow = [&] {
        // Over twenty rounds the medium sound falls on i = 2, 7, 12 and 17 and the big one on 4,
        // 9, 14 and 19. At 0.1 s a round, the recording lasts two seconds.
        const char* const OnTop[] = {"", "", "Sounds/SwallowMedium", "", "Sounds/SwallowBig"};
        std::vector<float> samples;
        for (int i = 0; i < 20; ++i) {
            GameAudio::PlaySound(Resources::Load<SoundEffectAsset>("Sounds/SwallowSmall"));
            GameAudio::PlaySound(Resources::Load<SoundEffectAsset>(OnTop[i % 5]));
            const Recording part = record(0.1f);
            samples.insert(samples.end(), part.samples.begin(), part.samples.end());
        }
        return Recording{samples};
    };
    Engine::Audio::Current().StartCapture();
    constexpr float SoftestClick = 0.03f;
    EXPECT_LT(swallow().SharpestBend(), SoftestClick); // Without the music, whose claps are noise.

    GameAudio::PlayMusic(sound.scenes.musicAudioAssets->GetFlowMusicDefinitions()->levelMusic.front());
    // Discards the beginning, where the music is still fading in and would lower the loudness used
    // for comparison.
    record(1.5f);
    const float music = record(3.0f).Loudness(0.0f, 3.0f);
    const Recording all = swallow();
    // Full scale is 1, so this leaves a little room below the level at which samples are cut off.
    EXPECT_LT(all.Peak(), 0.98f);
    EXPECT_GT(all.Loudness(0.0f, 2.0f), music * 1.5f);
    EXPECT_LT(all.Loudness(0.0f, 2.0f), music * 3.0f) << "The music drowns";
}

TEST(Mix, EveryEffectOfTheGameIsHeardAndBeginsAndEndsInSilence)
{
    const Engine::TestHost host;
    const auto effects = Resources::LoadAll<SoundEffectAsset>("Sounds");
    ASSERT_GT(effects.size(), 20u);
    for (const auto& effect : effects) {
        SCOPED_TRACE(effect->Name());
        EXPECT_FALSE(effect->audioData.empty());
        for (const ClipEntry& entry : effect->audioData) {
            ASSERT_TRUE(entry.isLocal && entry.localAudioClip);
            const Recording clip{entry.localAudioClip->Samples()};
            // What counts is the product: a clip with a peak of 0.5 at volumes of 0.5 and 0.5
            // reaches 0.125 and passes.
            EXPECT_GT(clip.Peak() * entry.volume * effect->volume, 0.05f);
            // A clip that starts or stops away from zero makes the output jump, which is heard as
            // a click.
            EXPECT_LT(std::abs(clip.samples.front()) + std::abs(clip.samples.back()), 0.002f);
        }
    }
}
