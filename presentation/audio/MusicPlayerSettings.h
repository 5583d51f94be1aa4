#pragma once

#include "engine/resources/DataAsset.h"
#include "presentation/audio/AudioNames.h"

namespace Quobelt::AudioCore {

/// How music comes, goes and steps aside.
class MusicPlayerSettings final : public Engine::DataAsset {
public:
    /// Seconds in which music comes in when nobody says how long.
    float fadeDuration = 0.5f;
    /// What is left of the volume while something else is to be heard.
    float dockMusicVolume = 0.5f;
    /// Seconds to get there, and back.
    float dockFadeDuration = 0.1f;

    float FadeDuration() const { return fadeDuration; }
    float DockMusicVolume() const { return dockMusicVolume; }
    float DockFadeDuration() const { return dockFadeDuration; }

    static void Describe(TypeDescription<MusicPlayerSettings>& type);
};

} // namespace Quobelt::AudioCore
