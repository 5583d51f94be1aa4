/*
 * Makes players for single assets, separately for sound effects and for music.
 */
#pragma once

#include "presentation/audio/IMusicPlayer.h"
#include "presentation/audio/ISoundEffectPlayer.h"

namespace Quobelt::AudioCore {

class IAudioPlayerFactory {
public:
    virtual ~IAudioPlayerFactory() = default;
    virtual Ref<ISoundEffectPlayer> CreateSoundEffectPlayer(const Ref<ISoundEffectAsset>& asset) = 0;
    virtual Ref<IMusicPlayer> CreateMusicPlayer(const Ref<IMusicAsset>& asset) = 0;
    // Carries a sound effect player, so music players can't be announced through it.
    virtual Event<const Ref<ISoundEffectPlayer>&>& PlayerCreated() = 0;
};

} // namespace Quobelt::AudioCore
