#pragma once

#include "engine/math/Color.h"
#include "engine/scene/Component.h"
#include "fibers/Fiber.h"
#include "meta/hud/internal/HudNames.h"

namespace Engine {
class TimelinePlayer;
}

namespace KorvaneModules::Quarlow {
class ILevelTime;
}

namespace Client::Quarlow {

/// The level's clock. It turns red and ticks through the last seconds, and is iced over while time is frozen. A level
/// without a limit has none.
class VisualTimer final : public Component {
public:
    Handle<TextLabel> timerText;
    Handle<Image> panel;
    Handle<SceneObject> clock;
    Handle<SceneObject> frozenClock;
    /// Shows for a moment the seconds that were added.
    Handle<TextLabel> addedTimeText;
    /// Draws the eye to it.
    Handle<Engine::TimelinePlayer> pulse;
    Engine::Color normalColor;
    Engine::Color warningColor;
    Engine::Color frozenColor;
    Ref<SoundEffectAsset> warningSound;

    /// The time has to outlive the view.
    void Initialize(KorvaneModules::Quarlow::ILevelTime& time);
    void SetFrozen(bool value);

    void LateUpdate() override;

    static void Describe(TypeDescription<VisualTimer>& type);

private:
    int WholeSecondsLeft() const;
    void Show(int seconds);
    Fibers::Routine ShowAddedTime(float seconds);

    const KorvaneModules::Quarlow::ILevelTime* levelTime = nullptr;
    int secondsShown = 0;
    bool isFrozen = false;
    Fibers::Fiber addedTimeFiber;
    Subscription timeWasAdded;
};

} // namespace Client::Quarlow
