#pragma once

#include "engine/ui/Button.h"
#include "foundation/lifecycle/LifecycleBroadcaster.h"
#include "presentation/audio/MenuSoundDefinitions.h"

namespace Quobelt::AudioCore {
class IManagedSoundEffectPlayer;
class ISoundEffectPlayer;
} // namespace Quobelt::AudioCore

// Behaviours that give scene objects their sounds. They are silent until the controllers of `GameAudioSystemComposer`
// have met them: those on buttons need a `LifecycleBroadcaster` beside them.

namespace KorvaneModules::Audio {

class ButtonSoundTriggerController;
class SoundEffectTriggerController;

/// Gives a button its sound.
class IButtonSoundTrigger {
public:
    virtual ~IButtonSoundTrigger() = default;
    virtual void Initialise(ButtonSoundTriggerController& controller) = 0;
    virtual void Teardown() = 0;

    static void Describe(TypeDescription<IButtonSoundTrigger>& type);
};

/// Sounds when the finger comes down on the button, whatever follows.
class ButtonSoundTrigger final : public Component, public IButtonSoundTrigger, public Engine::IPointerHandler {
public:
    ButtonSound soundType = ButtonSound::Normal;

    void Initialise(ButtonSoundTriggerController& value) override;
    void Teardown() override { controller = nullptr; }
    void PointerDown(const Engine::PointerEvent& event) override;
    void PointerUp(const Engine::PointerEvent&) override { }
    void PointerClick(const Engine::PointerEvent&) override { }

    static void Describe(TypeDescription<ButtonSoundTrigger>& type);

private:
    Handle<Engine::Button> button;
    ButtonSoundTriggerController* controller = nullptr;
};

/// Two sounds by turns with each click.
class ToggleButtonSoundTrigger final : public Component, public IButtonSoundTrigger {
public:
    ButtonSound clickSoundType = ButtonSound::Selection;
    ButtonSound unclickSoundType = ButtonSound::Deselection;
    /// While it is there and active, the next click sounds like `unclickSoundType`, else like the other.
    Handle<SceneObject> selectToggleDecider;

    void Initialise(ButtonSoundTriggerController& value) override;
    void Teardown() override { clicked.Cancel(); }
    void Update() override;

    static void Describe(TypeDescription<ToggleButtonSoundTrigger>& type);

private:
    ButtonSound nextSound = ButtonSound::Selection;
    ButtonSoundTriggerController* controller = nullptr;
    Subscription clicked;
};

/// Base of behaviours that play sounds through the controller that all of them share.
class SoundEffectTriggerBase : public ComponentLifecycle::ComponentLifecycleBroadcaster {
public:
    /// None before the controller has met it.
    Ref<Quobelt::AudioCore::ISoundEffectPlayer> Play(
        const Ref<Quobelt::AudioCore::SoundEffectAsset>& asset, float delay) const;

    static void Describe(TypeDescription<SoundEffectTriggerBase>& type);

private:
    friend class SoundEffectTriggerController;
    SoundEffectTriggerController* controller = nullptr;
};

/// Plays its sound when something authored says "Play", a button for one.
class SoundEffectTrigger final : public SoundEffectTriggerBase {
public:
    Ref<Quobelt::AudioCore::SoundEffectAsset> soundEffect;
    /// Kept for content: the sound itself says whether music is lowered.
    bool duckMusicVolume = false;
    /// Seconds.
    float delay = 0.0f;

    const Ref<Quobelt::AudioCore::SoundEffectAsset>& EffectAsset() const { return soundEffect; }
    Ref<Quobelt::AudioCore::ISoundEffectPlayer> Play() const;

    static void Describe(TypeDescription<SoundEffectTrigger>& type);
};

/// A click on the button plays the sound of a `SoundEffectTrigger`.
class CustomButtonSoundTrigger final : public Component, public IButtonSoundTrigger {
public:
    Handle<SoundEffectTrigger> clickSound;

    void Initialise(ButtonSoundTriggerController& controller) override;
    void Teardown() override { clicked.Cancel(); }

    static void Describe(TypeDescription<CustomButtonSoundTrigger>& type);

private:
    Subscription clicked;
};

} // namespace KorvaneModules::Audio

/// Animation events play sounds through it.
class SoundEffectPlayerForAnimation final : public KorvaneModules::ComponentLifecycle::LifecycleBroadcaster {
public:
    void PlaySound(const Engine::Ref<Quobelt::AudioCore::SoundEffectAsset>& asset);
    void InjectPlayer(Engine::Ref<Quobelt::AudioCore::IManagedSoundEffectPlayer> value);

    static void Describe(Engine::TypeDescription<SoundEffectPlayerForAnimation>& type);

private:
    Engine::Ref<Quobelt::AudioCore::IManagedSoundEffectPlayer> effectPlayer;
};
