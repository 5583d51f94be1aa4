/*
 * Keeps one player for each sound asset and starts it on request. Both Play overloads fetch the
 * player through GetPlayer, which has the factory build it the first time and finds it in the map
 * afterwards, so callers get back the very object that was started.
 */
#include "presentation/audio/internal/ManagedSoundEffectPlayer.h"

#include "presentation/audio/SoundEffectAsset.h"

namespace Quobelt::AudioCore {

ManagedSoundEffectPlayer::ManagedSoundEffectPlayer(
    Ref<IAudioPlayerFactory> factory, Ref<IManagedDockablePlayer> managedDockablePlayer)
    : factory(std::move(factory))
    , managedDockablePlayer(std::move(managedDockablePlayer))
    , nullPlayer(MakeRef<NullPlayer>())
{
}

Ref<ISoundEffectPlayer> ManagedSoundEffectPlayer::Play(const Ref<ISoundEffectAsset>& asset)
{
    // A null asset skips this and reaches GetPlayer, which answers with the null player.
    if (asset && asset->DockMusicWhenPlayed())
        return Play(asset, {.musicDockingEnabled = true, .dockDuration = asset->DockDuration()});
    Ref<ISoundEffectPlayer> player = GetPlayer(asset);
    player->Play();
    return player;
}

Ref<ISoundEffectPlayer> ManagedSoundEffectPlayer::Play(
    const Ref<ISoundEffectAsset>& asset, const ISoundEffectPlayer::PlayParameters& parameters)
{
    Ref<ISoundEffectPlayer> player = GetPlayer(asset);
    player->Play(parameters);
    return player;
}

Ref<ISoundEffectPlayer> ManagedSoundEffectPlayer::GetPlayer(const Ref<ISoundEffectAsset>& asset)
{
    if (!asset)
        return nullPlayer;
    if (const Ref<ISoundEffectPlayer>* const known = players.Find(asset))
        return *known;
    Ref<ISoundEffectPlayer> player = factory->CreateSoundEffectPlayer(asset);
    // Registration happens once per player, at creation, because later requests return from the
    // lookup above.
    if (const Ref<IMusicDockRequester> requester = Engine::Cast<IMusicDockRequester>(player))
        managedDockablePlayer->RegisterDockRequester(requester);
    return players.Set(asset, std::move(player));
}

} // namespace Quobelt::AudioCore
