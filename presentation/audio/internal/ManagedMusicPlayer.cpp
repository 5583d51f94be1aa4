/*
 * Plays one piece of music at a time, fading between the players it keeps, and passes requests for
 * docking on to them.
 */
#include "presentation/audio/internal/ManagedMusicPlayer.h"

namespace Quobelt::AudioCore {

ManagedMusicPlayer::ManagedMusicPlayer(Ref<IAudioPlayerFactory> factory)
    : factory(std::move(factory))
{
}

void ManagedMusicPlayer::Play(const Ref<IMusicAsset>& musicAsset, float fadeDuration)
{
    if (!musicAsset)
        return;
    if (!musicInstances.Contains(musicAsset))
        musicInstances.Set(musicAsset, factory->CreateMusicPlayer(musicAsset));
    const Ref<IMusicPlayer> wanted = musicInstances.At(musicAsset);
    // Asking for the piece that is playing lets it go on instead of starting it again.
    if (!wanted->IsPlaying())
        wanted->Play(fadeDuration);
    // With A playing and B wanted, B starts and A stops with the same fade duration.
    for (const auto& [asset, player] : musicInstances) {
        if (player != wanted && player->IsPlaying())
            player->Stop(fadeDuration);
    }
}

void ManagedMusicPlayer::Stop()
{
    // The players stay in the map for the next `Play`.
    for (const auto& [asset, player] : musicInstances)
        player->Stop(0.0f);
}

void ManagedMusicPlayer::RegisterDockRequester(const Ref<IMusicDockRequester>& requester)
{
    // The players are looked up when a request comes, so those made after the registration are
    // docked too.
    musicDockRequesters.Set(requester, requester->RequestDockingMusic().Subscribe([this](float duration) {
        for (const auto& [asset, player] : musicInstances) {
            if (const Ref<IDockablePlayer> dockable = Engine::Cast<IDockablePlayer>(player))
                dockable->Dock(duration);
        }
    }));
}

void ManagedMusicPlayer::UnregisterDockRequester(const Ref<IMusicDockRequester>& requester)
{
    musicDockRequesters.Remove(requester);
}

} // namespace Quobelt::AudioCore
