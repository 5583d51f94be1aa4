#pragma once

#include "presentation/audio/AudioNames.h"

#include <cstdint>

namespace Quobelt::AudioCore {

class ISoundEffectAsset;

/// Plays one sound; there is one for each asset.
class ISoundEffectPlayer {
public:
    struct PlayParameters {
        /// Seconds before the sound starts.
        float delay = 0.0f;
        /// Each step of this number raises the tone by two half steps.
        int32_t tonalHalfSteps = 0;
        /// -1 left .. 1 right.
        float pan = 0.0f;
        bool useTonalPitch = false;
        /// Lowers the music for `dockDuration` seconds.
        bool musicDockingEnabled = false;
        float dockDuration = 0.0f;
        /// Above 0: the pitch, whatever the asset says.
        float pitchOverride = 0.0f;
    };

    virtual ~ISoundEffectPlayer() = default;
    virtual Event<ISoundEffectAsset&>& EffectPlayed() = 0;
    /// Anything is playing, of any asset.
    virtual bool IsPlaying() const = 0;
    virtual void Play() = 0;
    virtual void Play(const PlayParameters& parameters) = 0;
    /// Silences everything, music included.
    virtual void Stop() = 0;
    virtual void Unload() = 0;
};

} // namespace Quobelt::AudioCore
