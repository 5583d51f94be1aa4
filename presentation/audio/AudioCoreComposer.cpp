/*
 * Wires up the audio core: a pool of audio sources, a factory of players that draw on it, and two
 * managed players built on that factory. All players from the factory share one random source,
 * pool, settings object and loader, as far as their kind takes them.
 */
#include "presentation/audio/AudioCoreComposer.h"

#include "engine/types/TypeDescription.h"
#include "foundation/random/EngineRandom.h"
#include "presentation/audio/internal/AudioSourcePool.h"
#include "presentation/audio/internal/AudioSourceWrapper.h"
#include "presentation/audio/internal/ManagedMusicPlayer.h"
#include "presentation/audio/internal/ManagedSoundEffectPlayer.h"
#include "presentation/audio/internal/MusicPlayer.h"
#include "presentation/audio/internal/SoundEffectPlayer.h"

namespace Quobelt::AudioCore {

namespace {

class AudioPlayerFactory final : public IAudioPlayerFactory {
public:
    AudioPlayerFactory(Ref<KorvaneModules::Random::IRandom> random, Ref<IAudioSourcePool> audioSourcePool,
        Ref<IAudioSettings> audioSettings, Ref<IAudioAssetLoader> audioAssetLoader)
        : random(std::move(random))
        , audioSourcePool(std::move(audioSourcePool))
        , audioSettings(std::move(audioSettings))
        , audioAssetLoader(std::move(audioAssetLoader))
    {
    }

    Ref<ISoundEffectPlayer> CreateSoundEffectPlayer(const Ref<ISoundEffectAsset>& asset) override
    {
        Ref<ISoundEffectPlayer> player =
            MakeRef<SoundEffectPlayer>(random, asset, audioSettings, audioSourcePool, audioAssetLoader);
        // Raised before the return, so listeners are told of the player before the caller has it.
        playerCreated.Raise(player);
        return player;
    }
    Ref<IMusicPlayer> CreateMusicPlayer(const Ref<IMusicAsset>& asset) override
    {
        // Takes no random source and raises nothing: PlayerCreated tells of sound effect players
        // only.
        return MakeRef<MusicPlayer>(asset, audioSettings, audioSourcePool, audioAssetLoader);
    }
    // Given by reference, since subscribers must reach the very event that CreateSoundEffectPlayer
    // raises.
    Event<const Ref<ISoundEffectPlayer>&>& PlayerCreated() override { return playerCreated; }

private:
    Ref<KorvaneModules::Random::IRandom> random;
    Ref<IAudioSourcePool> audioSourcePool;
    Ref<IAudioSettings> audioSettings;
    Ref<IAudioAssetLoader> audioAssetLoader;
    Event<const Ref<ISoundEffectPlayer>&> playerCreated;
};

} // namespace

// The order follows the needs: the pool exists before the body runs, the factory takes the pool,
// and the managed players take the factory.
AudioCoreComposer::AudioCoreComposer(
    const Ref<IAudioSettings>& audioSettings, const Ref<IAudioAssetLoader>& audioAssetLoader)
    : audioSourcePool(MakeRef<AudioSourcePool>(MakeRef<AudioSourceFactory>()))
{
    playerFactory = MakeRef<AudioPlayerFactory>(
        MakeRef<KorvaneModules::Random::EngineRandom>(), audioSourcePool, audioSettings, audioAssetLoader);
    // Held under its concrete type for the sound effect player, which is built with it; the member
    // shows only the interface.
    const auto managedMusicPlayer = MakeRef<ManagedMusicPlayer>(playerFactory);
    musicPlayer = managedMusicPlayer;
    effectPlayer = MakeRef<ManagedSoundEffectPlayer>(playerFactory, managedMusicPlayer);
}

void AudioCoreComposer::Describe(TypeDescription<AudioCoreComposer>& type)
{
    // The types and names after Built stand in the order of the constructor's parameters, so a
    // change to one must be made in the other.
    type.Is<KorvaneModules::SystemComposition::ISystemComposer>()
        .Built<IAudioSettings, IAudioAssetLoader>("audioSettings", "audioAssetLoader")
        .Gives<&AudioCoreComposer::playerFactory>("playerFactory")
        .Gives<&AudioCoreComposer::effectPlayer>("effectPlayer")
        .Gives<&AudioCoreComposer::audioSourcePool>("audioSourcePool")
        .Gives<&AudioCoreComposer::musicPlayer>("musicPlayer");
}

} // namespace Quobelt::AudioCore
