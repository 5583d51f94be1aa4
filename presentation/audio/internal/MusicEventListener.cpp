#include "presentation/audio/internal/MusicEventListener.h"

#include "engine/core/Random.h"
#include "level/session/ILevelSessionEvents.h"
#include "presentation/audio/GameAudio.h"

namespace KorvaneModules::Audio {

using ::Client::Quarlow::GameAudio;

MusicEventListener::MusicEventListener(LevelAbstractions::ILevelSessionEvents& levelSessionEvents,
    IMusicAudioAssets& musicAudioAssets, AudioSystem::IClientAudioSettings& clientAudioSettings)
    : flowMusicDefinitions(musicAudioAssets.GetFlowMusicDefinitions())
    , activeMusicAsset(flowMusicDefinitions->MainFlowMusic)
    , attemptStarted(levelSessionEvents.AttemptStarted().Subscribe(
          [this](const Ref<LevelAbstractions::ILevelSessionData>&) { PlayLevelMusic(); }))
    , musicOn(clientAudioSettings.MusicOn().Subscribe([] { GameAudio::SetMusicEnabled(true); }))
    , musicOff(clientAudioSettings.MusicOff().Subscribe([] { GameAudio::SetMusicEnabled(false); }))
    , soundEffectsOn(clientAudioSettings.SoundEffectsOn().Subscribe([] { GameAudio::SetSoundEnabled(true); }))
    , soundEffectsOff(clientAudioSettings.SoundEffectsOff().Subscribe([] { GameAudio::SetSoundEnabled(false); }))
{
}

void MusicEventListener::PlayLevelMusic()
{
    const std::vector<Ref<Quobelt::AudioCore::MusicAsset>>& all = flowMusicDefinitions->levelMusic;
    const int32_t picked = Engine::Random::Range(0, static_cast<int32_t>(all.size()));
    activeMusicAsset = all.empty() ? nullptr : all[static_cast<size_t>(picked)];
    GameAudio::PlayMusic(activeMusicAsset);
}

} // namespace KorvaneModules::Audio
