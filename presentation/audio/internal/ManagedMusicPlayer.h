/*
 * Declares the music player that also listens to requests for docking.
 */
#pragma once

#include "presentation/audio/IAudioPlayerFactory.h"

namespace Quobelt::AudioCore {

/// One player for each piece, made when it is first asked for.
class ManagedMusicPlayer final : public IManagedMusicPlayer, public IManagedDockablePlayer {
public:
    explicit ManagedMusicPlayer(Ref<IAudioPlayerFactory> factory);

    void Play(const Ref<IMusicAsset>& musicAsset, float fadeDuration) override;
    void Stop() override;
    void RegisterDockRequester(const Ref<IMusicDockRequester>& requester) override;
    void UnregisterDockRequester(const Ref<IMusicDockRequester>& requester) override;

private:
    Ref<IAudioPlayerFactory> factory;
    // Entries are added by `Play` and stay, so each piece keeps its player.
    OrderedMap<Ref<IMusicAsset>, Ref<IMusicPlayer>> musicInstances;
    // Keeps each subscription for as long as its requester is registered.
    OrderedMap<Ref<IMusicDockRequester>, Subscription> musicDockRequesters;
};

} // namespace Quobelt::AudioCore
