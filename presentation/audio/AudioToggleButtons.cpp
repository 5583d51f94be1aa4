/*
 * Connects the music and sound effect toggles with the audio settings. The handler tells them
 * apart by their concrete type, starts each with the matching switch and hands it the settings, to
 * which later clicks write.
 */
#include "presentation/audio/AudioToggleButtons.h"

#include "engine/types/TypeDescription.h"

namespace Client {

using KorvaneModules::AudioSystem::IClientAudioSettings;

void MusicAudioToggleButton::SetAudioSettings(Ref<IClientAudioSettings> value)
{
    clientAudioSettings = std::move(value);
}

void MusicAudioToggleButton::Describe(TypeDescription<MusicAudioToggleButton>& type)
{
    type.Is<ToggleButton>();
}

void SoundEffectsAudioToggleButton::SetAudioSettings(Ref<IClientAudioSettings> value)
{
    clientAudioSettings = std::move(value);
}

void SoundEffectsAudioToggleButton::Describe(TypeDescription<SoundEffectsAudioToggleButton>& type)
{
    type.Is<ToggleButton>();
}

AudioToggleButtonHandler::AudioToggleButtonHandler(Ref<IClientAudioSettings> clientAudioSettings)
    : ComponentLifecycleHandler(InitializationTiming::Awake)
    , clientAudioSettings(std::move(clientAudioSettings))
{
}

void AudioToggleButtonHandler::InitializeComponent(IToggleButton& component)
{
    if (auto* const sounds = dynamic_cast<SoundEffectsAudioToggleButton*>(&component)) {
        // The switch is read once. From then on the button writes to the settings, and a change
        // made elsewhere is not brought back to it from here.
        sounds->Initialize(clientAudioSettings->IsAllowedToPlaySoundEffects());
        sounds->SetAudioSettings(clientAudioSettings);
    } else if (auto* const music = dynamic_cast<MusicAudioToggleButton*>(&component)) {
        music->Initialize(clientAudioSettings->IsAllowedToPlayMusic());
        music->SetAudioSettings(clientAudioSettings);
    }
}

} // namespace Client
