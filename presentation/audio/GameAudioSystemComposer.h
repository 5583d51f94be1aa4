/*
 * Declares the composer that ties audio to scenes and levels, and the small interface through
 * which others start and stop music. Services and asset providers are only declared ahead, and the
 * working parts stay behind a pointer, so including this pulls in none of their headers.
 */
#pragma once

#include "composition/ISystemComposer.h"
#include "foundation/EngineNames.h"

#include <memory>

namespace Quobelt::AudioCore {
class IManagedMusicPlayer;
class IManagedSoundEffectPlayer;
class IMusicAsset;
} // namespace Quobelt::AudioCore

namespace KorvaneModules::AudioSystem {
class IClientAudioSettings;
}

namespace KorvaneModules::LevelAbstractions {
class ILevelSessionEvents;
}

namespace KorvaneModules::Audio {

class IMenuAudioAssets;
class IMusicAudioAssets;

class IMusicController {
public:
    virtual ~IMusicController() = default;
    virtual void Play(const Ref<Quobelt::AudioCore::IMusicAsset>& musicAsset, float fadeDuration) = 0;
    virtual void Stop() = 0;
};

/// Connects sounds and music with the game: triggers in scenes, the one listener, the music of levels, the switches.
class GameAudioSystemComposer final : public SystemComposition::ISystemComposer {
public:
    GameAudioSystemComposer(const Ref<Quobelt::AudioCore::IManagedSoundEffectPlayer>& effectPlayer,
        const Ref<Quobelt::AudioCore::IManagedMusicPlayer>& musicPlayer,
        const Ref<AudioSystem::IClientAudioSettings>& clientAudioSettings,
        const Ref<LevelAbstractions::ILevelSessionEvents>& levelSessionEvents);
    ~GameAudioSystemComposer() override;

    // These three are set in the constructor and published by Describe under the same names.
    Ref<IMusicController> musicController;
    Ref<IMenuAudioAssets> menuAudioAssets;
    Ref<IMusicAudioAssets> musicAudioAssets;

    static void Describe(TypeDescription<GameAudioSystemComposer>& type);

private:
    struct Parts;
    // Declared last, so it is destroyed first, while the composer still holds the asset providers
    // that the parts were built with.
    std::unique_ptr<Parts> parts;
};

} // namespace KorvaneModules::Audio
