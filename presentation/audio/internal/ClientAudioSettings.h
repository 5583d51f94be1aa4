/*
 * Declares the chain from stored preferences to the audio core. `PersistedAudioSettings` reads and
 * writes, `ClientAudioSettings` holds the current switches and raises events, and
 * `AudioCoreSettings` adapts them to the core's interface.
 */
#pragma once

#include "presentation/audio/IAudioSettings.h"
#include "presentation/audio/IClientAudioSettings.h"

namespace KorvaneModules::AudioSystem {

// Holds no state: each call goes straight to the preferences.
class PersistedAudioSettings final : public IPersistedAudioSettings {
public:
    void SaveMusicState(bool isMusicOn) override;
    void SaveSoundEffectsState(bool isSoundEffectsOn) override;
    /// Nothing reads it: music always begins anew.
    void SaveMenuMusicTime(float seconds);
    bool LoadMusicState() override;
    bool LoadSoundEffectsState() override;
};

class ClientAudioSettings final : public IClientAudioSettings {
public:
    explicit ClientAudioSettings(Ref<IPersistedAudioSettings> persistedAudioSettings);

    Event<>& MusicOn() override { return musicOn; }
    Event<>& MusicOff() override { return musicOff; }
    Event<>& SoundEffectsOn() override { return soundEffectsOn; }
    Event<>& SoundEffectsOff() override { return soundEffectsOff; }

    bool IsAllowedToPlaySoundEffects() const override { return allowedToPlaySoundEffects; }
    void SetIsAllowedToPlaySoundEffects(bool value) override;
    bool IsAllowedToPlayMusic() const override { return allowedToPlayMusic; }
    void SetIsAllowedToPlayMusic(bool value) override;

    // Raises one event for music and one for sound effects, so whoever needs the starting state
    // must subscribe before it.
    void Load() override;
    // Writes both switches, whichever of them has changed.
    void Save() override;

private:
    Ref<IPersistedAudioSettings> persistedAudioSettings;
    // Both switches are off until `Load` or a setter turns them on.
    bool allowedToPlaySoundEffects = false;
    bool allowedToPlayMusic = false;
    Event<> musicOn;
    Event<> musicOff;
    Event<> soundEffectsOn;
    Event<> soundEffectsOff;
};

} // namespace KorvaneModules::AudioSystem

namespace KorvaneModules::Audio {

/// The player's switches as the audio core asks for them.
class AudioCoreSettings final : public Quobelt::AudioCore::IAudioSettings {
public:
    explicit AudioCoreSettings(Ref<AudioSystem::IClientAudioSettings> settings);

    // The adapter's own events, raised whenever those of the client settings are.
    Event<>& MusicOn() override { return musicOn; }
    Event<>& MusicOff() override { return musicOff; }
    // Asked anew each time, so there is no copy that could go stale.
    bool IsAllowedToPlaySoundEffects() const override { return settings->IsAllowedToPlaySoundEffects(); }
    bool IsAllowedToPlayMusic() const override { return settings->IsAllowedToPlayMusic(); }
    // Kept in memory only; unlike the switches it isn't saved.
    float MusicVolume() const override { return musicVolume; }
    void SetMusicVolume(float value) override { musicVolume = value; }

private:
    Ref<AudioSystem::IClientAudioSettings> settings;
    Event<> musicOn;
    Event<> musicOff;
    float musicVolume = 1.0f;
    // Declared after the events and so destroyed before them: the callbacks raise those events and
    // must not outlast them.
    Subscription settingsMusicOn;
    Subscription settingsMusicOff;
};

} // namespace KorvaneModules::Audio
