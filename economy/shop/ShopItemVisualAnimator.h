#pragma once

#include "engine/animation/TimelinePlayer.h"
#include "foundation/EngineNames.h"

namespace Client::Shop {

/// Holds an item in the first pose of its timeline until its turn has come, then steps it.
class ShopItemVisualAnimator final : public Component {
public:
    Handle<Engine::TimelinePlayer> playableDirector;

    /// After that many seconds.
    void StartAnimation(float seconds);

    void Enabled() override;
    void Update() override;

    static void Describe(TypeDescription<ShopItemVisualAnimator>& type);

private:
    float delay = 0.0f;
    bool isStarted = false;
};

} // namespace Client::Shop
