#pragma once

#include "presentation/haptics/GameHapticsPlayer.h"

namespace KorvaneModules::Quarlow {
class BaseWorld;
}

namespace Client {

/// Answers each bite of the hole with a pulse.
class CollectionHaptics final : public Component {
public:
    Handle<GameHapticsPlayer> hapticsPlayer;
    Ref<KorvaneModules::HapticFeedback::HapticFeedbackSequence> sequence;
    Handle<KorvaneModules::Quarlow::BaseWorld> world;

    void Start() override;

    static void Describe(TypeDescription<CollectionHaptics>& type);

private:
    Subscription elementCollected;
};

} // namespace Client
