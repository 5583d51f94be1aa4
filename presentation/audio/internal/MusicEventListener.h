#pragma once

#include "presentation/audio/FlowMusicDefinitions.h"
#include "presentation/audio/IClientAudioSettings.h"

namespace KorvaneModules::LevelAbstractions {
class ILevelSessionEvents;
}

namespace KorvaneModules::Audio {

/// Gives every attempt at a level its music, and tells the game's audio what the player switched.
class MusicEventListener {
public:
    MusicEventListener(LevelAbstractions::ILevelSessionEvents& levelSessionEvents, IMusicAudioAssets& musicAudioAssets,
        AudioSystem::IClientAudioSettings& clientAudioSettings);

private:
    void PlayLevelMusic();

    Ref<FlowMusicDefinitions> flowMusicDefinitions;
    Ref<Quobelt::AudioCore::MusicAsset> activeMusicAsset; // what was chosen last
    Subscription attemptStarted;
    Subscription musicOn;
    Subscription musicOff;
    Subscription soundEffectsOn;
    Subscription soundEffectsOff;
};

} // namespace KorvaneModules::Audio
