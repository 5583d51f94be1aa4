#pragma once

#include "presentation/audio/MusicAsset.h"

#include <vector>

namespace KorvaneModules::Audio {

/// Which music belongs where.
class FlowMusicDefinitions final : public Engine::DataAsset {
public:
    /// On the main screen.
    Ref<Quobelt::AudioCore::MusicAsset> MainFlowMusic;
    /// Every attempt at a level gets one of them.
    std::vector<Ref<Quobelt::AudioCore::MusicAsset>> levelMusic;

    static void Describe(TypeDescription<FlowMusicDefinitions>& type);
};

class IMusicAudioAssets {
public:
    virtual ~IMusicAudioAssets() = default;
    virtual Ref<FlowMusicDefinitions> GetFlowMusicDefinitions() = 0;
};

class MusicAudioAssets final : public IMusicAudioAssets {
public:
    Ref<FlowMusicDefinitions> GetFlowMusicDefinitions() override;
};

} // namespace KorvaneModules::Audio
