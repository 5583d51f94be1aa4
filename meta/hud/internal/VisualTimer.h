#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

#include <chrono>
#include <optional>
#include <vector>

namespace Engine {
class Image;
class Sprite;
class TextLabel;
class TimelinePlayer;
class UiRect;
} // namespace Engine

namespace KorvaneModules::Quarlow {
class ILevelTime;
}

namespace Quobelt::AudioCore {
class SoundEffectAsset;
}

namespace Client {

/// The level's clock, on a bar that runs out with it. It ticks through the last seconds, and is iced over while time
/// is frozen. A level without a limit has none.
class VisualTimer final : public Component {
public:
    struct BarSprite {
        Ref<Engine::Sprite> sprite;
        /// It shows while more than this part of the time is left, 0..1.
        float minPercentageLeft = 0.0f;

        static void Describe(TypeDescription<BarSprite>& type);
    };

    Handle<Engine::TextLabel> timerText;
    Handle<SceneObject> frozenOverlay;
    /// Fills a mask, out of which it slides to the left.
    Handle<Engine::UiRect> timerBar;
    Handle<Engine::Image> timerBarImage;
    Ref<Engine::Sprite> frozenTimerSprite;
    Handle<SceneObject> frozenClock;
    /// In falling order; the first one that fits is taken, else the very first.
    std::vector<BarSprite> timerBarSprites;
    // For the last seconds; the other two come once with each.
    Handle<SceneObject> warningOverlay;
    Handle<Engine::TimelinePlayer> warningPulse;
    Ref<Quobelt::AudioCore::SoundEffectAsset> warningSound;

    /// The time has to outlive the view.
    void Initialize(const KorvaneModules::Quarlow::ILevelTime& time);
    /// With control it shows the time left by itself; without, what it is told.
    void AcquireControl() { isInControl = true; }
    void ReleaseControl() { isInControl = false; }
    /// The bar goes by the true time, whatever the digits say.
    void SetTime(int minutes, int seconds);
    /// In whole seconds, never below none.
    void SetTime(std::chrono::milliseconds timeLeft);
    void Freeze() { SetFrozen(true); }
    void Unfreeze() { SetFrozen(false); }

    void LateUpdate() override;

    static void Describe(TypeDescription<VisualTimer>& type);

private:
    void SetFrozen(bool value);
    void ShowBar();
    const Ref<Engine::Sprite>& BarSpriteFor(float partLeft) const;

    const KorvaneModules::Quarlow::ILevelTime* levelTime = nullptr;
    float timerBarWidth = 0.0f;
    bool isFrozen = false;
    bool isInControl = false;
    std::optional<int> secondsShown;
};

} // namespace Client
