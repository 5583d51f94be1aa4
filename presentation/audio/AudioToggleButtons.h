/*
 * Declares a toggle for music, one for sound effects, and the handler that sets them up. The
 * toggles differ only in the switch that a click writes.
 */
#pragma once

#include "foundation/lifecycle/ComponentLifecycleHandler.h"
#include "presentation/audio/IClientAudioSettings.h"
#include "presentation/elements/ToggleButton.h"

namespace Client {

class MusicAudioToggleButton final : public ToggleButton {
public:
    // Must be called before the first click, as OnToggleClicked goes straight to the settings.
    void SetAudioSettings(Ref<KorvaneModules::AudioSystem::IClientAudioSettings> value);

    static void Describe(TypeDescription<MusicAudioToggleButton>& type);

private:
    // Passes isEnabled on as it stands, so the base class must have changed it before this call.
    void OnToggleClicked() override { clientAudioSettings->SetIsAllowedToPlayMusic(isEnabled); }

    Ref<KorvaneModules::AudioSystem::IClientAudioSettings> clientAudioSettings;
};

class SoundEffectsAudioToggleButton final : public ToggleButton {
public:
    void SetAudioSettings(Ref<KorvaneModules::AudioSystem::IClientAudioSettings> value);

    static void Describe(TypeDescription<SoundEffectsAudioToggleButton>& type);

private:
    void OnToggleClicked() override { clientAudioSettings->SetIsAllowedToPlaySoundEffects(isEnabled); }

    Ref<KorvaneModules::AudioSystem::IClientAudioSettings> clientAudioSettings;
};

/// Connects those two with the settings as they come into being, and leaves all other toggles alone.
class AudioToggleButtonHandler final
    : public KorvaneModules::ComponentLifecycle::ComponentLifecycleHandler<IToggleButton> {
public:
    explicit AudioToggleButtonHandler(Ref<KorvaneModules::AudioSystem::IClientAudioSettings> clientAudioSettings);

    void InitializeComponent(IToggleButton& component) override;

private:
    // One settings object, shared by the handler and the toggles it sets up.
    Ref<KorvaneModules::AudioSystem::IClientAudioSettings> clientAudioSettings;
};

} // namespace Client
