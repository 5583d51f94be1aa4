#include "boot/LevelSound.h"

#include "level/session/ILevelSessionEvents.h"
#include "presentation/audio/AudioCoreComposer.h"
#include "presentation/audio/ClientAudioSystem.h"
#include "presentation/audio/GameAudio.h"
#include "presentation/audio/GameAudioSystemComposer.h"
#include "presentation/audio/IAudioSettings.h"
#include "presentation/audio/IClientAudioSettings.h"
#include "presentation/audio/IManagedSoundEffectPlayer.h"
#include "presentation/audio/IMusicPlayer.h"
#include "presentation/audio/LoadedSoundData.h"
#include "presentation/audio/QuarlowAudioComposer.h"

using Engine::MakeRef;
using Engine::Ref;
using KorvaneModules::LevelAbstractions::LevelSessionEvents;

struct LevelSound::Parts {
    Ref<LevelSessionEvents> session = MakeRef<LevelSessionEvents>();
    KorvaneModules::Audio::ClientAudioSystem client;
    Quobelt::AudioCore::AudioCoreComposer core{client.audioCoreSettings, client.audioAssetLoader};
    KorvaneModules::Audio::GameAudioSystemComposer scenes{
        core.effectPlayer, core.musicPlayer, client.clientAudioSettings, session};
    Code::Client::Audio::HoleAudio::QuarlowAudioComposer facade{
        core.effectPlayer, core.musicPlayer, client.clientAudioSettings};
};

LevelSound::LevelSound()
    : parts(std::make_unique<Parts>())
{
}

LevelSound::~LevelSound()
{
    Client::Quarlow::GameAudio::ResetStaticState();
}

void LevelSound::PlayLevelMusic()
{
    parts->session->InvokeAttemptStarted(nullptr);
}
