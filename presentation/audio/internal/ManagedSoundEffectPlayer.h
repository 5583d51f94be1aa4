/*
 * Declares the cache of sound effect players and the silent player it gives out for a null asset.
 * Play and GetPlayer return a usable object in that case too, so callers can start, stop or
 * subscribe without a null check of their own.
 */
#pragma once

#include "presentation/audio/IAudioPlayerFactory.h"
#include "presentation/audio/IManagedSoundEffectPlayer.h"

namespace Engine {
class AudioClip;
}

namespace Quobelt::AudioCore {

/// One player for each sound, made when it is first asked for.
class ManagedSoundEffectPlayer final : public IManagedSoundEffectPlayer {
public:
    /// Plays the sound that isn't there.
    class NullPlayer final : public ISoundEffectPlayer {
    public:
        Event<ISoundEffectAsset&>& EffectPlayed() override { return effectPlayed; }
        bool IsPlaying() const override { return false; }
        Ref<Engine::AudioClip> CurrentClip() const { return nullptr; }
        void Play() override { }
        void Play(const PlayParameters&) override { }
        void Stop() override { }
        void Unload() override { }

    private:
        // Nothing in this class raises it; it is there so that EffectPlayed has an event to
        // return.
        Event<ISoundEffectAsset&> effectPlayed;
    };

    ManagedSoundEffectPlayer(Ref<IAudioPlayerFactory> factory, Ref<IManagedDockablePlayer> managedDockablePlayer);

    Ref<ISoundEffectPlayer> Play(const Ref<ISoundEffectAsset>& asset) override;
    Ref<ISoundEffectPlayer> Play(
        const Ref<ISoundEffectAsset>& asset, const ISoundEffectPlayer::PlayParameters& parameters) override;
    Ref<ISoundEffectPlayer> GetPlayer(const Ref<ISoundEffectAsset>& asset) override;

private:
    Ref<IAudioPlayerFactory> factory;
    Ref<IManagedDockablePlayer> managedDockablePlayer;
    Ref<ISoundEffectPlayer> nullPlayer;
    // No method removes an entry, so a player stays here as long as this object lives.
    OrderedMap<Ref<ISoundEffectAsset>, Ref<ISoundEffectPlayer>> players;
};

} // namespace Quobelt::AudioCore
