#pragma once

#include "level/world/ElementComponent.h"
#include "presentation/audio/SoundEffectAsset.h"

namespace Code::Client::Quarlow {

/// Sounds when the element that carries it is collected, on top of the sound that every element has.
class SoundReactions final : public ElementComponent {
public:
    Ref<Quobelt::AudioCore::SoundEffectAsset> collectSound;

    void Initialize() override;

    static void Describe(TypeDescription<SoundReactions>& type);

private:
    Subscription elementCollected;
};

} // namespace Code::Client::Quarlow
