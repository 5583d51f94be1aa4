/*
 * Drives one engine audio source and reports when it falls silent, by comparing its state between
 * updates. The factory puts each wrapper on a scene object of its own that outlives scene changes.
 */
#include "presentation/audio/internal/AudioSourceWrapper.h"

#include "engine/scene/Scene.h"
#include "engine/types/TypeDescription.h"

namespace Quobelt::AudioCore {

float AudioSourceWrapper::Progress() const
{
    // 3 seconds into a 12-second clip gives 0.25. A source that isn't playing counts as finished.
    return IsPlaying() ? audioSource->Time() / audioSource->Clip()->Length() : 1.0f;
}

void AudioSourceWrapper::Play(float delay)
{
    audioSource->Play(delay);
    lastPlayingState |= IsPlaying(); // A click in a long frame is over before `Update` has seen it.
}

void AudioSourceWrapper::Destroy(float delayed)
{
    // Set at once even if the destruction is delayed, so that the pool passes over the source in
    // the meantime.
    isDoomed = true;
    if (delayed > 0.0f)
        Engine::Scene::Destroy(GetSceneObject(), delayed);
    else
        Engine::Scene::Destroy(GetSceneObject());
}

void AudioSourceWrapper::Release()
{
    // The engine source may be gone already, and then there is nothing to reset.
    if (!IsActive())
        return;
    audioSource->Stop();
    audioSource->SetClip(nullptr);
    audioSource->SetVolume(1.0f);
    maxVolume = 1.0f;
}

void AudioSourceWrapper::Created()
{
    audioSource = GetSceneObject().AddComponent<Engine::AudioSource>();
}

void AudioSourceWrapper::Update()
{
    const bool isPlaying = IsPlaying();
    if (lastPlayingState && !isPlaying)
        ended.Raise();
    lastPlayingState = isPlaying;
}

void AudioSourceWrapper::Describe(TypeDescription<AudioSourceWrapper>& type)
{
    type.Is<Component, IAudioSource>();
}

Handle<IAudioSource> AudioSourceFactory::CreateAudioSource()
{
    Engine::SceneObject& object = Engine::Scene::Create("[AudioSource]");
    object.KeepAcrossScenes();
    return object.AddComponent<AudioSourceWrapper>();
}

} // namespace Quobelt::AudioCore
