/*
 * Links sound triggers in the scene to the shared sound effect player. Each handler receives a
 * component when it is initialised and gives it what it needs to play: the two controllers pass
 * themselves, the animation handler passes the player. The components then ask for sounds on their
 * own.
 */
#pragma once

#include "foundation/lifecycle/ComponentLifecycleHandler.h"
#include "presentation/audio/IManagedSoundEffectPlayer.h"
#include "presentation/audio/SoundTriggers.h"

namespace KorvaneModules::Audio {

class ButtonSoundTriggerController final : public ComponentLifecycle::ComponentLifecycleHandler<IButtonSoundTrigger> {
public:
    ButtonSoundTriggerController(
        Ref<Quobelt::AudioCore::IManagedSoundEffectPlayer> soundEffectPlayer, IMenuAudioAssets& menuAudioAssets);

    void PlayButtonSoundEffect(ButtonSound sound);
    // The trigger gets this controller, so it can name a ButtonSound without knowing the assets in
    // menuSoundDefinitions.
    void InitializeComponent(IButtonSoundTrigger& component) override { component.Initialise(*this); }
    void TeardownComponent(IButtonSoundTrigger& component) override { component.Teardown(); }

private:
    Ref<Quobelt::AudioCore::IManagedSoundEffectPlayer> soundEffectPlayer;
    Ref<MenuSoundDefinitions> menuSoundDefinitions;
};

class SoundEffectTriggerController final
    : public ComponentLifecycle::ComponentLifecycleHandler<SoundEffectTriggerBase> {
public:
    explicit SoundEffectTriggerController(Ref<Quobelt::AudioCore::IManagedSoundEffectPlayer> soundEffectPlayer);

    Ref<Quobelt::AudioCore::ISoundEffectPlayer> PlaySoundEffect(
        const Ref<Quobelt::AudioCore::SoundEffectAsset>& asset, float delay);
    // Sets the link directly, which gives the component access to PlaySoundEffect.
    void InitializeComponent(SoundEffectTriggerBase& component) override { component.controller = this; }

private:
    Ref<Quobelt::AudioCore::IManagedSoundEffectPlayer> soundEffectPlayer;
};

} // namespace KorvaneModules::Audio

// Stands in the global namespace, so the names from the other namespaces are written out.
class SoundEffectPlayerForAnimationLifeCycleHandler final
    : public KorvaneModules::ComponentLifecycle::ComponentLifecycleHandler<SoundEffectPlayerForAnimation> {
public:
    explicit SoundEffectPlayerForAnimationLifeCycleHandler(
        Engine::Ref<Quobelt::AudioCore::IManagedSoundEffectPlayer> effectPlayer);

    void InitializeComponent(SoundEffectPlayerForAnimation& component) override
    {
        // The component gets the player itself, so its sounds don't pass through this handler.
        component.InjectPlayer(effectPlayer);
    }

private:
    Engine::Ref<Quobelt::AudioCore::IManagedSoundEffectPlayer> effectPlayer;
};
