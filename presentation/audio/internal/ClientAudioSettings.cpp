/*
 * Keeps the player's switches for music and sound effects, saves them and announces changes. A
 * setter stores the new value, saves, then raises the matching event; `Load` replaces the initial
 * values with the saved ones. `AudioCoreSettings` passes the music events on to the audio core.
 */
#include "presentation/audio/internal/ClientAudioSettings.h"

#include "runtime/preferences/KorvanePlayerPrefs.h"

#include <string_view>

namespace KorvaneModules::AudioSystem {

namespace {

// Saved choices are found by these strings, so after a change of key a player's old choice is no
// longer read.
constexpr std::string_view KEY_SFX = "AudioManager_sfx";
constexpr std::string_view KEY_MUSIC = "AudioManager_music";
constexpr std::string_view KEY_MENU_MUSIC_TIME = "AudioManager_menumusic_time";

} // namespace

void PersistedAudioSettings::SaveMusicState(bool isMusicOn)
{
    KorvanePlayerPrefs::SetBool(KEY_MUSIC, isMusicOn);
}

void PersistedAudioSettings::SaveSoundEffectsState(bool isSoundEffectsOn)
{
    KorvanePlayerPrefs::SetBool(KEY_SFX, isSoundEffectsOn);
}

void PersistedAudioSettings::SaveMenuMusicTime(float seconds)
{
    KorvanePlayerPrefs::SetFloat(KEY_MENU_MUSIC_TIME, seconds);
}

bool PersistedAudioSettings::LoadMusicState()
{
    // Music is on for a player who has never saved a choice.
    return KorvanePlayerPrefs::GetBool(KEY_MUSIC, true);
}

bool PersistedAudioSettings::LoadSoundEffectsState()
{
    return KorvanePlayerPrefs::GetBool(KEY_SFX, true);
}

ClientAudioSettings::ClientAudioSettings(Ref<IPersistedAudioSettings> persistedAudioSettings)
    : persistedAudioSettings(std::move(persistedAudioSettings))
{
}

void ClientAudioSettings::SetIsAllowedToPlaySoundEffects(bool value)
{
    // Setting the same value again neither saves nor raises an event.
    if (value == allowedToPlaySoundEffects)
        return;
    allowedToPlaySoundEffects = value;
    // Saved before the event, so listeners find the stored state already up to date.
    Save();
    (value ? soundEffectsOn : soundEffectsOff).Raise();
}

void ClientAudioSettings::SetIsAllowedToPlayMusic(bool value)
{
    if (value == allowedToPlayMusic)
        return;
    allowedToPlayMusic = value;
    Save();
    (value ? musicOn : musicOff).Raise();
}

void ClientAudioSettings::Load()
{
    // Both values are in place before the first event, so a listener to either can read both. The
    // events come even if nothing has changed.
    allowedToPlayMusic = persistedAudioSettings->LoadMusicState();
    allowedToPlaySoundEffects = persistedAudioSettings->LoadSoundEffectsState();
    (allowedToPlayMusic ? musicOn : musicOff).Raise();
    (allowedToPlaySoundEffects ? soundEffectsOn : soundEffectsOff).Raise();
}

void ClientAudioSettings::Save()
{
    persistedAudioSettings->SaveMusicState(allowedToPlayMusic);
    persistedAudioSettings->SaveSoundEffectsState(allowedToPlaySoundEffects);
}

} // namespace KorvaneModules::AudioSystem

namespace KorvaneModules::Audio {

// `this->settings` is needed because the parameter of that name has been moved from by then. The
// member is declared before the subscriptions and so is ready for them.
AudioCoreSettings::AudioCoreSettings(Ref<AudioSystem::IClientAudioSettings> settings)
    : settings(std::move(settings))
    , settingsMusicOn(this->settings->MusicOn().Subscribe([this] { musicOn.Raise(); }))
    , settingsMusicOff(this->settings->MusicOff().Subscribe([this] { musicOff.Raise(); }))
{
}

} // namespace KorvaneModules::Audio
