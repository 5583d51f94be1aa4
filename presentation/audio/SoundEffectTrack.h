#pragma once

#include "engine/animation/CueTracks.h"
#include "foundation/EngineNames.h"

namespace Quobelt::AudioCore {
class SoundEffectAsset;
}

namespace KorvaneModules::Audio {

/// One of the game's sounds in a timeline. It heeds the player's switch, as all do that go through `GameAudio`.
class SoundEffectTrack final : public Engine::CueTrack {
public:
    Ref<Quobelt::AudioCore::SoundEffectAsset> sound;
    /// Above 0: instead of the sound's own.
    float pitch = 0.0f;

    static void Describe(TypeDescription<SoundEffectTrack>& type);

protected:
    std::function<void()> CueFor(SceneObject& object) const override;
    bool IsSound() const override { return true; }
};

} // namespace KorvaneModules::Audio
