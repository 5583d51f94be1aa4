/*
 * Connects level and settings events to the game's audio. A started attempt picks a random piece
 * of level music and plays it, while the four settings events switch music or sound effects on and
 * off.
 */
#include "presentation/audio/internal/MusicEventListener.h"

#include "level/session/ILevelSessionEvents.h"
#include "presentation/audio/GameAudio.h"
#include "runtime/tools/ListExtensions.h"

namespace KorvaneModules::Audio {

using ::Client::Quarlow::GameAudio;

// Only the first callback captures this. flowMusicDefinitions has to stay declared before
// activeMusicAsset, whose first value is read through it.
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
    // The previous choice isn't passed on, so nothing here keeps a piece from coming twice in a
    // row.
    activeMusicAsset = ListExtensions::GetRandom(flowMusicDefinitions->levelMusic);
    GameAudio::PlayMusic(activeMusicAsset);
}

} // namespace KorvaneModules::Audio
