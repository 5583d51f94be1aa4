#pragma once

#include "presentation/audio/AudioNames.h"

namespace Quobelt::AudioCore {

class IMusicAsset;

/// Plays one piece of music. Durations are seconds.
class IMusicPlayer {
public:
    virtual ~IMusicPlayer() = default;
    /// False while it fades out.
    virtual bool IsPlaying() const = 0;
    /// From the beginning of the next clip. 0: fades in as the settings say.
    virtual void Play(float fadeDuration) = 0;
    /// 0: at once.
    virtual void Stop(float fadeDuration) = 0;
    virtual void Unload() = 0;
};

/// Can be lowered for a while, so that something else is heard.
class IDockablePlayer {
public:
    virtual ~IDockablePlayer() = default;
    virtual void Dock(float duration) = 0;
};

class IMusicDockRequester {
public:
    virtual ~IMusicDockRequester() = default;
    /// With the seconds for which the music is to be lowered.
    virtual Event<float>& RequestDockingMusic() = 0;
};

/// Keeps one piece of music audible at a time.
class IManagedMusicPlayer {
public:
    virtual ~IManagedMusicPlayer() = default;
    /// What plays already goes on. None changes nothing.
    virtual void Play(const Ref<IMusicAsset>& musicAsset, float fadeDuration) = 0;
    /// At once.
    virtual void Stop() = 0;
};

class IManagedDockablePlayer {
public:
    virtual ~IManagedDockablePlayer() = default;
    virtual void RegisterDockRequester(const Ref<IMusicDockRequester>& requester) = 0;
    virtual void UnregisterDockRequester(const Ref<IMusicDockRequester>& requester) = 0;
};

} // namespace Quobelt::AudioCore
