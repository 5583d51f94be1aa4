/*
 * Passes the static audio calls on to one shared IGameAudio, which sits in a holder that Instance
 * returns by reference. At first that is a NullAudio, so callers need not know whether start-up is
 * done. Initialize puts another one in the holder, and the reset hook that Describe registers puts
 * a new NullAudio back. Each call reaches only the instance installed at that moment.
 */
#include "presentation/audio/GameAudio.h"

#include "engine/StartHooks.h"
#include "engine/types/TypeDescription.h"

namespace Client::Quarlow {

class GameAudio::NullAudio final : public IGameAudio {
public:
    bool MusicEnabled() const override { return musicEnabled; }
    void SetMusicEnabled(bool value) override { musicEnabled = value; }
    bool SoundEnabled() const override { return soundEnabled; }
    void SetSoundEnabled(bool value) override { soundEnabled = value; }
    void PlaySound(const Ref<Quobelt::AudioCore::SoundEffectAsset>&,
        const Quobelt::AudioCore::ISoundEffectPlayer::PlayParameters&) override
    {
    }
    void PlayMusic(const Ref<Quobelt::AudioCore::MusicAsset>&) override { }
    void StopMusic() override { }
    void ResumeMusic() override { }

private:
    bool musicEnabled = false;
    bool soundEnabled = false;
};

// Returns the holder itself, not a copy, because Initialize and ResetStaticState assign to it. It
// is built on the first call, whichever method makes it.
static Ref<IGameAudio>& Instance()
{
    // Never freed: what it plays with ends before the process does.
    static auto* const instance = new Ref<IGameAudio>(MakeRef<GameAudio::NullAudio>());
    return *instance;
}

void GameAudio::PlaySound(const Ref<Quobelt::AudioCore::SoundEffectAsset>& soundEffect, float pitchOverride)
{
    // Every other parameter keeps its default. A pitch of 1.5 arrives with delay 0, pan 0 and
    // musicDockingEnabled false.
    Instance()->PlaySound(soundEffect, {.pitchOverride = pitchOverride});
}

void GameAudio::PlayMusic(const Ref<Quobelt::AudioCore::MusicAsset>& musicAsset)
{
    Instance()->PlayMusic(musicAsset);
}

void GameAudio::StopMusic()
{
    Instance()->StopMusic();
}

void GameAudio::ResumeMusic()
{
    Instance()->ResumeMusic();
}

bool GameAudio::MusicEnabled()
{
    return Instance()->MusicEnabled();
}

void GameAudio::SetMusicEnabled(bool value)
{
    Instance()->SetMusicEnabled(value);
}

bool GameAudio::SoundEnabled()
{
    return Instance()->SoundEnabled();
}

void GameAudio::SetSoundEnabled(bool value)
{
    Instance()->SetSoundEnabled(value);
}

void GameAudio::Initialize(const Ref<IGameAudio>& instance)
{
    // Nothing is carried over from the former instance, neither switches nor music, so the new one
    // has to be set up beforehand. It must not be empty, as each forwarding method dereferences it
    // unchecked.
    Instance() = instance;
}

void GameAudio::ResetStaticState()
{
    // A new object rather than a kept one, so both switches are off again.
    Instance() = MakeRef<NullAudio>();
}

void GameAudio::Describe(TypeDescription<GameAudio>& type)
{
    type.Static().Attribute(Engine::ResetHook{&GameAudio::ResetStaticState});
}

} // namespace Client::Quarlow
