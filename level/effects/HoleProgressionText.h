#pragma once

#include "level/world/HoleAwareComponent.h"
#include "presentation/audio/SoundEffectAsset.h"

namespace CLient::Quarlow {
class SimpleTextCurveWarp;
}

namespace Client::Quarlow {

/// The label on the hole that names its size, and sounds at every change above the first.
class HoleProgressionText final : public KorvaneModules::Quarlow::HoleAwareComponent {
public:
    Handle<CLient::Quarlow::SimpleTextCurveWarp> progressionText;
    Ref<Quobelt::AudioCore::SoundEffectAsset> soundEffect;

    void OnHoleReceived(KorvaneModules::Quarlow::IHole& hole,
        KorvaneModules::Quarlow::IHoleSizeProgression& holeSizeProgression) override;

    static void Describe(TypeDescription<HoleProgressionText>& type);

private:
    void OnSizeLevelChanged(int level);

    Subscription sizeLevelChanged;
};

} // namespace Client::Quarlow
