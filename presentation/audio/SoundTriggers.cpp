/*
 * Connects buttons, authored triggers and animation events to the sound effect player. A button
 * trigger gets its controller in `Initialise`, then names a `ButtonSound`, which the controller
 * looks up in the menu's definitions, or plays a `SoundEffectTrigger`. That trigger goes through a
 * second controller, which turns the asset's docking fields into play parameters. Animation events
 * skip the controllers and use an injected player. Calls that come before the controller or player
 * is set are ignored.
 */
#include "presentation/audio/SoundTriggers.h"

#include "engine/resources/ContentCheck.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "presentation/audio/internal/SoundTriggerControllers.h"

namespace KorvaneModules::Audio {

using Quobelt::AudioCore::ISoundEffectPlayer;
using Quobelt::AudioCore::SoundEffectAsset;

namespace {

/// Listens to the clicks of the button on the component's own object.
Subscription OnClick(const Component& component, std::function<void()> play)
{
    // Without a button on the object the caller gets an empty subscription, and the trigger stays
    // silent.
    const Handle<Engine::Button> button = component.GetSceneObject().Find<Engine::Button>();
    return button ? button->Clicked().Subscribe(std::move(play)) : Subscription();
}

} // namespace

void IButtonSoundTrigger::Describe(TypeDescription<IButtonSoundTrigger>& type)
{
    // Stated on the interface, since the need comes from being a button trigger and not from one
    // kind of it.
    type.Attribute(Engine::NeedsBeside{typeid(ComponentLifecycle::LifecycleBroadcaster)});
}

void ButtonSoundTrigger::Initialise(ButtonSoundTriggerController& value)
{
    controller = &value;
    // Looked up once here, so a button added later is not noticed until the next `Initialise`.
    button = GetSceneObject().Find<Engine::Button>();
}

void ButtonSoundTrigger::PointerDown(const Engine::PointerEvent&)
{
    // The controller is null before `Initialise` and after `Teardown`. A press on a button that
    // can't be used makes no sound.
    if (controller && button && button->isInteractable)
        controller->PlayButtonSoundEffect(soundType);
}

void ButtonSoundTrigger::Describe(TypeDescription<ButtonSoundTrigger>& type)
{
    type.Is<Component, IButtonSoundTrigger, Engine::IPointerHandler>().Stored<&ButtonSoundTrigger::soundType>(
        "soundType");
}

void ToggleButtonSoundTrigger::Initialise(ButtonSoundTriggerController& value)
{
    controller = &value;
    // Each `Initialise` starts the turns afresh with the click sound.
    nextSound = clickSoundType;
    // The callback uses `controller` unchecked: it is set before the subscription is made, and
    // `Teardown` cancels the subscription instead of clearing the pointer.
    clicked = OnClick(*this, [this] {
        controller->PlayButtonSoundEffect(nextSound);
        // Changed after playing, so the first click gives `clickSoundType`, the second
        // `unclickSoundType`, the third `clickSoundType` again.
        nextSound = nextSound == clickSoundType ? unclickSoundType : clickSoundType;
    });
}

void ToggleButtonSoundTrigger::Update()
{
    // With a decider its state replaces the turn taken at the last click, on each update. Without
    // one the turns from the clicks stand.
    if (selectToggleDecider)
        nextSound = selectToggleDecider->IsActiveInScene() ? unclickSoundType : clickSoundType;
}

void ToggleButtonSoundTrigger::Describe(TypeDescription<ToggleButtonSoundTrigger>& type)
{
    type.Is<Component, IButtonSoundTrigger>()
        .Stored<&ToggleButtonSoundTrigger::clickSoundType>("clickSoundType")
        .Stored<&ToggleButtonSoundTrigger::unclickSoundType>("unclickSoundType")
        .Stored<&ToggleButtonSoundTrigger::selectToggleDecider>("selectToggleDecider", Engine::Optional);
}

Ref<ISoundEffectPlayer> SoundEffectTriggerBase::Play(const Ref<SoundEffectAsset>& asset, float delay) const
{
    // Callers must expect null, which is the result while no controller has been set.
    return controller ? controller->PlaySoundEffect(asset, delay) : nullptr;
}

void SoundEffectTriggerBase::Describe(TypeDescription<SoundEffectTriggerBase>& type)
{
    type.Is<ComponentLifecycle::ComponentLifecycleBroadcaster>();
}

Ref<ISoundEffectPlayer> SoundEffectTrigger::Play() const
{
    // Named with its class because this `Play` hides the base's overload with two parameters.
    return SoundEffectTriggerBase::Play(soundEffect, delay);
}

void SoundEffectTrigger::Describe(TypeDescription<SoundEffectTrigger>& type)
{
    type.Is<SoundEffectTriggerBase>()
        .Stored<&SoundEffectTrigger::soundEffect>("soundEffect")
        .Stored<&SoundEffectTrigger::duckMusicVolume>("duckMusicVolume")
        .Stored<&SoundEffectTrigger::delay>("delay")
        .Operation<&SoundEffectTrigger::Play>("Play");
}

void CustomButtonSoundTrigger::Initialise(ButtonSoundTriggerController&)
{
    clicked = OnClick(*this, [this] {
        // Checked at each click and not at `Initialise`, because the handle is optional and its
        // target may be gone by then.
        if (clickSound)
            clickSound->Play();
    });
}

void CustomButtonSoundTrigger::Describe(TypeDescription<CustomButtonSoundTrigger>& type)
{
    type.Is<Component, IButtonSoundTrigger>().Stored<&CustomButtonSoundTrigger::clickSound>(
        "clickSound", Engine::Optional);
}

// The definitions are fetched once, so the assets must be able to give them when the controller is
// made.
ButtonSoundTriggerController::ButtonSoundTriggerController(
    Ref<Quobelt::AudioCore::IManagedSoundEffectPlayer> soundEffectPlayer, IMenuAudioAssets& menuAudioAssets)
    : ComponentLifecycleHandler(InitializationTiming::Awake)
    , soundEffectPlayer(std::move(soundEffectPlayer))
    , menuSoundDefinitions(menuAudioAssets.GetMenuSoundDefinitions())
{
}

void ButtonSoundTriggerController::PlayButtonSoundEffect(ButtonSound sound)
{
    soundEffectPlayer->Play(menuSoundDefinitions->GetButtonSoundEffect(sound));
}

SoundEffectTriggerController::SoundEffectTriggerController(
    Ref<Quobelt::AudioCore::IManagedSoundEffectPlayer> soundEffectPlayer)
    : ComponentLifecycleHandler(InitializationTiming::Awake)
    , soundEffectPlayer(std::move(soundEffectPlayer))
{
}

Ref<ISoundEffectPlayer> SoundEffectTriggerController::PlaySoundEffect(const Ref<SoundEffectAsset>& asset, float delay)
{
    ISoundEffectPlayer::PlayParameters parameters;
    parameters.delay = delay;
    // A null asset is passed on to the player with docking off and a dock duration of 0; the
    // checks here only keep its fields from being read.
    parameters.musicDockingEnabled = asset && asset->dockMusicWhenPlayed;
    parameters.dockDuration = asset ? asset->dockDuration : 0.0f;
    return soundEffectPlayer->Play(asset, parameters);
}

} // namespace KorvaneModules::Audio

void SoundEffectPlayerForAnimation::PlaySound(const Engine::Ref<Quobelt::AudioCore::SoundEffectAsset>& asset)
{
    // An animation may fire its event before `InjectPlayer` has been called; that sound is
    // dropped, not played later.
    if (effectPlayer)
        effectPlayer->Play(asset);
}

void SoundEffectPlayerForAnimation::InjectPlayer(Engine::Ref<Quobelt::AudioCore::IManagedSoundEffectPlayer> value)
{
    effectPlayer = std::move(value);
}

void SoundEffectPlayerForAnimation::Describe(Engine::TypeDescription<SoundEffectPlayerForAnimation>& type)
{
    type.Is<KorvaneModules::ComponentLifecycle::LifecycleBroadcaster>()
        .Operation<&SoundEffectPlayerForAnimation::PlaySound>("PlaySound");
}

SoundEffectPlayerForAnimationLifeCycleHandler::SoundEffectPlayerForAnimationLifeCycleHandler(
    Engine::Ref<Quobelt::AudioCore::IManagedSoundEffectPlayer> effectPlayer)
    : ComponentLifecycleHandler(InitializationTiming::Awake)
    , effectPlayer(std::move(effectPlayer))
{
}
