#pragma once

#include "foundation/EngineNames.h"

namespace KorvaneModules::AudioSystem {

/// The player's two switches. A change is stored at once.
class IClientAudioSettings {
public:
    virtual ~IClientAudioSettings() = default;
    virtual Event<>& MusicOn() = 0;
    virtual Event<>& MusicOff() = 0;
    virtual Event<>& SoundEffectsOn() = 0;
    virtual Event<>& SoundEffectsOff() = 0;

    virtual bool IsAllowedToPlaySoundEffects() const = 0;
    virtual void SetIsAllowedToPlaySoundEffects(bool value) = 0;
    virtual bool IsAllowedToPlayMusic() const = 0;
    virtual void SetIsAllowedToPlayMusic(bool value) = 0;

    /// Raises the event of each switch, whatever it was before.
    virtual void Load() = 0;
    virtual void Save() = 0;
};

/// Where they are kept. What was never stored is on.
class IPersistedAudioSettings {
public:
    virtual ~IPersistedAudioSettings() = default;
    virtual void SaveMusicState(bool isMusicOn) = 0;
    virtual void SaveSoundEffectsState(bool isSoundEffectsOn) = 0;
    virtual bool LoadMusicState() = 0;
    virtual bool LoadSoundEffectsState() = 0;
};

} // namespace KorvaneModules::AudioSystem
