#pragma once

#include "presentation/audio/IAudioPlayerFactory.h"
#include "presentation/audio/IManagedSoundEffectPlayer.h"

namespace Quobelt::AudioCore {

/// One player for each sound, made when it is first asked for.
class ManagedSoundEffectPlayer final : public IManagedSoundEffectPlayer {
public:
    ManagedSoundEffectPlayer(Ref<IAudioPlayerFactory> factory, Ref<IManagedDockablePlayer> managedDockablePlayer);

    Ref<ISoundEffectPlayer> Play(const Ref<ISoundEffectAsset>& asset) override;
    Ref<ISoundEffectPlayer> Play(
        const Ref<ISoundEffectAsset>& asset, const ISoundEffectPlayer::PlayParameters& parameters) override;
    Ref<ISoundEffectPlayer> GetPlayer(const Ref<ISoundEffectAsset>& asset) override;

private:
    class NullPlayer;

    Ref<IAudioPlayerFactory> factory;
    Ref<IManagedDockablePlayer> managedDockablePlayer;
    Ref<ISoundEffectPlayer> nullPlayer;
    OrderedMap<Ref<ISoundEffectAsset>, Ref<ISoundEffectPlayer>> players;
};

} // namespace Quobelt::AudioCore
