/*
 * Builds the audio objects that live as long as the composer and offers three of them to others.
 * The constructor first makes the music controller and the two asset providers, then the private
 * Parts, which work with those providers and with the services passed in. Describe names the
 * services the constructor takes and publishes the three public members.
 */
#include "presentation/audio/GameAudioSystemComposer.h"

#include "engine/audio/AudioSource.h"
#include "engine/scene/Scene.h"
#include "engine/types/TypeDescription.h"
#include "level/session/ILevelSessionEvents.h"
#include "presentation/audio/AudioToggleButtons.h"
#include "presentation/audio/IMusicPlayer.h"
#include "presentation/audio/internal/MusicEventListener.h"
#include "presentation/audio/internal/SoundTriggerControllers.h"

namespace KorvaneModules::Audio {

namespace {

// Narrows the managed music player to starting and stopping. It shares ownership, so the player
// lives at least as long as this controller.
class MusicController final : public IMusicController {
public:
    explicit MusicController(Ref<Quobelt::AudioCore::IManagedMusicPlayer> musicPlayer)
        : musicPlayer(std::move(musicPlayer))
    {
    }
    void Play(const Ref<Quobelt::AudioCore::IMusicAsset>& musicAsset, float fadeDuration) override
    {
        musicPlayer->Play(musicAsset, fadeDuration);
    }
    void Stop() override { musicPlayer->Stop(); }

private:
    Ref<Quobelt::AudioCore::IManagedMusicPlayer> musicPlayer;
};

/// Brings the game's only listener into the scene.
class AudioListenerController {
public:
    // Creating the listener is all this class does. Parts holds one of it, so each composer makes
    // one listener.
    AudioListenerController()
    {
        SceneObject& object = Engine::Scene::Create("AudioListener");
        // The composer isn't tied to a scene, and the listener is created only once, so it has to
        // outlast a change of scene.
        object.KeepAcrossScenes();
        audioListener = object.AddComponent<Engine::AudioListener>();
    }

private:
    Handle<Engine::AudioListener> audioListener;
};

} // namespace

// Built in this order and destroyed in reverse, so the music listener goes first. The braces in
// the composer's constructor fill the members by position and have to follow the same order.
struct GameAudioSystemComposer::Parts {
    ::Client::AudioToggleButtonHandler toggles;
    SoundEffectPlayerForAnimationLifeCycleHandler animationSounds;
    AudioListenerController audioListener;
    ButtonSoundTriggerController buttonSounds;
    SoundEffectTriggerController soundEffects;
    MusicEventListener music;
};

// Members are initialised in the order of their declaration, not of this list. The parts
// dereference menuAudioAssets and musicAudioAssets, so both have to be declared before parts in
// the class.
GameAudioSystemComposer::GameAudioSystemComposer(const Ref<Quobelt::AudioCore::IManagedSoundEffectPlayer>& effectPlayer,
    const Ref<Quobelt::AudioCore::IManagedMusicPlayer>& musicPlayer,
    const Ref<AudioSystem::IClientAudioSettings>& clientAudioSettings,
    const Ref<LevelAbstractions::ILevelSessionEvents>& levelSessionEvents)
    : musicController(MakeRef<MusicController>(musicPlayer))
    , menuAudioAssets(MakeRef<MenuAudioAssets>())
    , musicAudioAssets(MakeRef<MusicAudioAssets>())
    , parts(new Parts{::Client::AudioToggleButtonHandler(clientAudioSettings),
          SoundEffectPlayerForAnimationLifeCycleHandler(effectPlayer), AudioListenerController(),
          ButtonSoundTriggerController(effectPlayer, *menuAudioAssets), SoundEffectTriggerController(effectPlayer),
          MusicEventListener(*levelSessionEvents, *musicAudioAssets, *clientAudioSettings)})
{
}

// Defaulted here because the unique_ptr can only delete Parts where that type is complete, which
// it isn't in the header.
GameAudioSystemComposer::~GameAudioSystemComposer() = default;

void GameAudioSystemComposer::Describe(TypeDescription<GameAudioSystemComposer>& type)
{
    // Types and names pair up by position, both in the order of the constructor's parameters:
    // "effectPlayer" goes with IManagedSoundEffectPlayer, "levelSessionEvents" with
    // ILevelSessionEvents. A change to the constructor has to be repeated here.
    type.Is<SystemComposition::ISystemComposer>()
        .Built<Quobelt::AudioCore::IManagedSoundEffectPlayer, Quobelt::AudioCore::IManagedMusicPlayer,
            AudioSystem::IClientAudioSettings, LevelAbstractions::ILevelSessionEvents>(
            "effectPlayer", "musicPlayer", "clientAudioSettings", "levelSessionEvents")
        .Gives<&GameAudioSystemComposer::musicController>("musicController")
        .Gives<&GameAudioSystemComposer::menuAudioAssets>("menuAudioAssets")
        .Gives<&GameAudioSystemComposer::musicAudioAssets>("musicAudioAssets");
}

} // namespace KorvaneModules::Audio
