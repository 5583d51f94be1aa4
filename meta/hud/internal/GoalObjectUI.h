#pragma once

#include "engine/scene/Component.h"
#include "fibers/Fiber.h"
#include "meta/hud/internal/HudNames.h"

namespace Engine {
class TimelinePlayer;
}

namespace Client::Quarlow {

/// The icon of one goal. Its number changes when an item lands on it, a moment after the goal's own.
class GoalObjectUI final : public Component {
public:
    Handle<Engine::TextureImage> icon;
    Handle<TextLabel> amountText;
    Handle<Engine::TimelinePlayer> collect;
    Handle<Engine::TimelinePlayer> complete;

    void Initialize(Ref<Engine::Texture> texture, int amount);
    int AmountDisplayed() const { return amountDisplayed; }
    void SetAmount(int amount);
    void StartCollectedAnimation();
    /// A tick takes the place of the number.
    void StartCompletedAnimation();

    static void Describe(TypeDescription<GoalObjectUI>& type);

private:
    int amountDisplayed = 0;
    Fibers::Fiber animationFiber;
};

} // namespace Client::Quarlow
