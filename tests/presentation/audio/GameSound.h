/*
 * Builds the complete sound system for tests and offers silent, named clips with which they can
 * tell what is playing. The tests start sounds through the static GameAudio or the players in
 * core, then read the engine's list of playing sources through Playing and LastSource. A TestHost
 * has to exist before a GameSound and outlive it.
 */
#pragma once

#include "assets/loading/SystemContentLoaderSystemComposer.h"
#include "engine/audio/Audio.h"
#include "engine/audio/AudioSource.h"
#include "engine/testing/TestHost.h"
#include "level/session/ILevelSessionEvents.h"
#include "presentation/audio/AudioCoreComposer.h"
#include "presentation/audio/ClientAudioSystem.h"
#include "presentation/audio/GameAudio.h"
#include "presentation/audio/GameAudioSystemComposer.h"
#include "presentation/audio/IAudioSettings.h"
#include "presentation/audio/IAudioSourcePool.h"
#include "presentation/audio/IClientAudioSettings.h"
#include "presentation/audio/IManagedSoundEffectPlayer.h"
#include "presentation/audio/IMusicPlayer.h"
#include "presentation/audio/LoadedSoundData.h"
#include "presentation/audio/QuarlowAudioComposer.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <string>
#include <vector>

/// All that the game has for its sounds, as the start-up builds it.
struct GameSound {
    // Members are built in the order of their declaration, whatever the order here: session and
    // tasks, then client, which needs tasks, then core, which needs client, and last scenes and
    // facade, which share core's players. Moving a declaration up can hand over a member that is
    // not built yet.
    GameSound()
        : core(client.audioCoreSettings, client.audioAssetLoader)
        , scenes(core.effectPlayer, core.musicPlayer, client.clientAudioSettings, session)
        , facade(core.effectPlayer, core.musicPlayer, client.clientAudioSettings)
    {
    }
    // Runs before any member is destroyed, so the static GameAudio lets go of its state while the
    // players still exist. Without this the next test would start with what this one left.
    ~GameSound() { Client::Quarlow::GameAudio::ResetStaticState(); }

    Engine::Ref<KorvaneModules::LevelAbstractions::LevelSessionEvents> session =
        Engine::MakeRef<KorvaneModules::LevelAbstractions::LevelSessionEvents>();
    // Lets background tasks run at all times, so that loading never waits for a pause to end.
    struct NeverPaused final : KorvaneModules::SystemContentLoader::IBackgroundTaskControl {
        bool IsPaused() const override { return false; }
    };
    KorvaneModules::SystemContentLoader::SystemContentLoaderSystemComposer tasks{
        Engine::MakeRef<KorvaneModules::SystemContentLoader::SystemContentLoaderConfiguration>(),
        Engine::MakeRef<NeverPaused>()};
    KorvaneModules::Audio::ClientAudioSystem client{tasks.backgroundTaskRunner,
        Engine::MakeRef<KorvaneModules::Autogeneration::GeneratedAssets>(), tasks.systemContentLoader, nullptr,
        nullptr};
    Quobelt::AudioCore::AudioCoreComposer core;
    KorvaneModules::Audio::GameAudioSystemComposer scenes;
    Code::Client::Audio::HoleAudio::QuarlowAudioComposer facade;
};

inline Engine::Ref<Engine::AudioClip> Silence(const std::string& name, float seconds)
{
    // The samples are all zero and their number is rounded down: half a second gives half of Rate.
    const auto clip = Engine::MakeRef<Engine::AudioClip>(
        std::vector<float>(static_cast<size_t>(seconds * Engine::AudioClip::Rate)), 1);
    clip->SetName(name);
    return clip;
}

/// An asset with one clip of that many seconds for each name; an empty name is a clip that is missing.
template <class Asset> Engine::Ref<Asset> MakeAsset(const std::vector<std::string>& clips, float seconds = 1.0f)
{
    const auto asset = Engine::MakeRef<Asset>();
    for (const std::string& name : clips) {
        // The entry is added even for an empty name, so that the order of clips stays as listed:
        // {"", "Good"} gives two entries, the first without a clip.
        Quobelt::AudioCore::ClipEntry& entry = asset->audioData.emplace_back();
        entry.isLocal = true;
        if (!name.empty())
            entry.localAudioClip = Silence(name, seconds);
    }
    return asset;
}

/// The names of the clips that play, in the order in which they began.
inline std::vector<std::string> Playing()
{
    std::vector<std::string> names;
    for (const Engine::AudioSource* source : Engine::Audio::Current().PlayingSources())
        names.push_back(source->Clip()->Name());
    return names;
}
/// What began last.
inline const Engine::AudioSource& LastSource()
{
    // With nothing playing, size() - 1 is no valid index and at() throws, so a test fails here
    // instead of reading a source that does not exist.
    return *Engine::Audio::Current().PlayingSources().at(Engine::Audio::Current().PlayingSources().size() - 1);
}
