/*
 * Declares the composer that makes the audio core from settings and an asset loader; its
 * constructor fills the four members that Describe gives out.
 */
#pragma once

#include "composition/ISystemComposer.h"
#include "presentation/audio/AudioNames.h"

namespace Quobelt::AudioCore {

class IAudioAssetLoader;
class IAudioPlayerFactory;
class IAudioSettings;
class IAudioSourcePool;
class IManagedMusicPlayer;
class IManagedSoundEffectPlayer;

/// What plays sounds and music, whatever game it is in.
class AudioCoreComposer final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    AudioCoreComposer(const Ref<IAudioSettings>& audioSettings, const Ref<IAudioAssetLoader>& audioAssetLoader);

    // Both managed players are built on this factory, and its players take their sources from the
    // pool below.
    Ref<IAudioPlayerFactory> playerFactory;
    Ref<IManagedSoundEffectPlayer> effectPlayer;
    Ref<IAudioSourcePool> audioSourcePool;
    Ref<IManagedMusicPlayer> musicPlayer;

    static void Describe(TypeDescription<AudioCoreComposer>& type);
};

} // namespace Quobelt::AudioCore
