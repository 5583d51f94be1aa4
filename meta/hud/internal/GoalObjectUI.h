#pragma once

#include "engine/scene/Component.h"
#include "fibers/Fiber.h"
#include "meta/hud/internal/HudNames.h"

#include <string>

namespace Engine {
class TimelinePlayer;
}

namespace Client::Quarlow {

/// The icon of one goal. Its number changes when an item lands on it, a moment after the goal's own.
class GoalObjectUI final : public Component {
public:
    Handle<Engine::TextureImage> icon;
    /// For what flies to it: in front of the picture, behind the number.
    Handle<Transform> flightsParent;
    Handle<TextLabel> amountText;
    Handle<Engine::TimelinePlayer> collect;
    Handle<Engine::TimelinePlayer> complete;

    /// Without a texture it shows only the number.
    void Initialize(Ref<Engine::Texture> texture, int amount, std::string goalId);
    const std::string& Id() const { return id; }
    int AmountDisplayed() const { return amountDisplayed; }
    void SetAmount(int amount);

    // Each ends the animation before.
    void StartCollectedAnimation();
    /// At its end the icon leaves its row and is destroyed.
    void StartCompletedAnimation();

    void Update() override { animationFiber.Step(); }

    static void Describe(TypeDescription<GoalObjectUI>& type);

private:
    Fibers::Routine Complete();

    std::string id;
    int amountDisplayed = 0;
    Fibers::Fiber animationFiber{Fibers::FiberBucket::Manual};
};

} // namespace Client::Quarlow
