#pragma once

#include "fibers/EnumeratorResult.h"
#include "fibers/Routine.h"
#include "presentation/audio/MusicAsset.h"
#include "presentation/audio/SoundEffectAsset.h"

namespace KorvaneModules::Audio {

/// Whole sounds and pieces of music from audio bundles, by GUID. What can't be found leaves the result as it is.
/// Whoever runs one of its routines holds it.
class ISoundAssetLoader {
public:
    using SoundResult = Fibers::EnumeratorResult<Ref<Quobelt::AudioCore::SoundEffectAsset>>;
    using MusicResult = Fibers::EnumeratorResult<Ref<Quobelt::AudioCore::MusicAsset>>;

    virtual ~ISoundAssetLoader() = default;

    virtual Fibers::Routine LoadSoundEffectAsset(std::string assetId, Ref<SoundResult> result) = 0;
    virtual Fibers::Routine LoadMusicAsset(std::string assetId, Ref<MusicResult> result) = 0;
    virtual Fibers::Routine EnsureBundleReady(std::string soundAssetGuid) = 0;
};

} // namespace KorvaneModules::Audio
