/*
 * Lets audio code ask what may be heard and how loud music is.
 */
#pragma once

#include "presentation/audio/AudioNames.h"

namespace Quobelt::AudioCore {

/// What the player allows to be heard.
class IAudioSettings {
public:
    virtual ~IAudioSettings() = default;
    // Only music announces its switch; sound effects have to be asked about.
    virtual Event<>& MusicOn() = 0;
    virtual Event<>& MusicOff() = 0;
    virtual bool IsAllowedToPlaySoundEffects() const = 0;
    virtual bool IsAllowedToPlayMusic() const = 0;
    virtual float MusicVolume() const = 0;
    virtual void SetMusicVolume(float value) = 0;
};

} // namespace Quobelt::AudioCore
