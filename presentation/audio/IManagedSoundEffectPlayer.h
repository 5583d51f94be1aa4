#pragma once

#include "presentation/audio/ISoundEffectPlayer.h"

namespace Quobelt::AudioCore {

/// Plays any sound, each through a player of its own. None is silence.
class IManagedSoundEffectPlayer {
public:
    virtual ~IManagedSoundEffectPlayer() = default;
    /// Lowers the music when the asset asks for it.
    virtual Ref<ISoundEffectPlayer> Play(const Ref<ISoundEffectAsset>& asset) = 0;
    virtual Ref<ISoundEffectPlayer> Play(
        const Ref<ISoundEffectAsset>& asset, const ISoundEffectPlayer::PlayParameters& parameters) = 0;
    virtual Ref<ISoundEffectPlayer> GetPlayer(const Ref<ISoundEffectAsset>& asset) = 0;
};

} // namespace Quobelt::AudioCore
