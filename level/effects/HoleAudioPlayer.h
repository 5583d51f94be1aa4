#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"
#include "presentation/audio/SoundEffectAsset.h"

#include <string>
#include <string_view>
#include <vector>

namespace KorvaneModules::Quarlow {
class ILevelPlayServices;
}

namespace Client {

/// The sounds of the hole; somewhere below the root of the world's template.
class HoleAudioReferences final : public Component {
public:
    struct SoundById {
        /// Of a booster.
        std::string id;
        Ref<Quobelt::AudioCore::SoundEffectAsset> sound;

        static void Describe(TypeDescription<SoundById>& type);
    };

    Ref<Quobelt::AudioCore::SoundEffectAsset> defaultCollect;
    std::vector<SoundById> boosterSounds;

    const Ref<Quobelt::AudioCore::SoundEffectAsset>& DefaultCollect() const { return defaultCollect; }
    /// None for a booster without an entry.
    Ref<Quobelt::AudioCore::SoundEffectAsset> GetBoosterSound(std::string_view id) const;

    static void Describe(TypeDescription<HoleAudioReferences>& type);
};

/// Sounds when something is swallowed and when a booster starts. Listens as long as it lives: the boosters outlive the
/// level, so drop it with the level.
class HoleAudioPlayer final {
public:
    HoleAudioPlayer(
        Handle<HoleAudioReferences> audioReferences, KorvaneModules::Quarlow::ILevelPlayServices& levelPlayServices);

private:
    Subscription elementCollected;
    Subscription boosterStarted;
};

} // namespace Client
