/*
 * Draws the win streak as a number, a bar and a picture, or as locked with the level that unlocks
 * it. The tier shown last is kept in the preferences, so on its next showing the widget starts
 * from there and a fiber plays the tiers won since, one step each. `Initialize` sets everything up
 * anew and ends a running animation; `FollowProgress` calls it only when the widget's state no
 * longer fits.
 */
#include "meta/features/winstreak/WinStreakWidget.h"

#include "assets/localization/L.h"
#include "engine/core/Clock.h"
#include "engine/math/Numbers.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/TextLabel.h"
#include "engine/ui/UiRect.h"
#include "meta/features/winstreak/IWinStreak.h"
#include "runtime/preferences/KorvanePlayerPrefs.h"

#include <algorithm>
#include <fmt/format.h>

namespace Client::WinStreak {

namespace {

constexpr const char* LastShownTierKey = "last_shown_win_streak_tier";

// The values of the two curves from which a step shows its new number, and its new picture.
constexpr float ProgressOfNewCount = 0.975f;
constexpr float ScaleOfNewVisual = 0.05f;

/// A picture that pulses. It comes to rest however the pulse ends.
struct Pulse {
    Handle<Transform> visual;
    Vector3 restingScale;

    Pulse() = default;
    // A copy would put the picture back to rest when it is destroyed, in the middle of the pulse.
    Pulse(const Pulse&) = delete;
    ~Pulse()
    {
        // Empty if the step ended before the new picture was shown.
        if (visual)
            visual->SetLocalScale(restingScale);
    }
};

} // namespace

// A negative stored value counts as 0, which also keeps it from becoming a huge index in
// `ShowTierVisual`.
int WinStreakWidget::LastShownTier()
{
    return std::max(KorvanePlayerPrefs::GetInt(LastShownTierKey), 0);
}

void WinStreakWidget::Initialize(Ref<IWinStreak> playersStreak)
{
    winStreak = std::move(playersStreak);
    // Ended before anything is drawn, or the old animation would write over the new state.
    updateTierFiber.Terminate();
    // Needed before the count and the bar are drawn, since both divide by or show it.
    maxTier = winStreak->MaxTier();
    const bool isAvailable = winStreak->IsAvailable();
    pivot->SetActive(winStreak->IsEnabled());
    lockedPivot->SetActive(!isAvailable);
    label->GetSceneObject().SetActive(isAvailable);
    if (!isAvailable) {
        unlocksAtLabel->SetText(L::Format("Unlocks at level {0}", winStreak->GetUnlockLevelNumber()));
        MoveBar(0.0f);
        return;
    }

    const int currentTier = winStreak->CurrentTier();
    // A lost streak is shown without animation: last shown 4 and now 0 gives 0. Last shown 1 and
    // now 3 plays the steps from 1 to 3.
    const int lastTier = std::min(LastShownTier(), currentTier);
    // Stored before the animation runs, so one that is cut short isn't played again.
    KorvanePlayerPrefs::SetInt(LastShownTierKey, currentTier);
    ShowCount(lastTier);
    MoveBar(static_cast<float>(lastTier));
    ShowTierVisual(lastTier);
    if (lastTier < currentTier)
        updateTierFiber.Start(AnimateTiers(lastTier, currentTier));
}

// While the widget is open, the streak available and the number of tiers unchanged, this does
// nothing, so a running animation goes on.
void WinStreakWidget::FollowProgress()
{
    const bool wasOpen = pivot->IsActive() && !lockedPivot->IsActive();
    if (!wasOpen || !winStreak->IsAvailable() || winStreak->MaxTier() != maxTier)
        Initialize(winStreak);
}

Fibers::Routine WinStreakWidget::AnimateTiers(int lastTier, int currentTier)
{
    for (int tier = lastTier; tier < currentTier; ++tier)
        co_yield AnimateStep(tier, currentTier);
}

/// The bar goes all the way in every step; number and picture go one tier.
Fibers::Routine WinStreakWidget::AnimateStep(int tier, int currentTier)
{
    ShowTierVisual(tier);
    ShowCount(tier);
    bool isCounted = false;
    Pulse pulse;

    // The step lasts as long as the longer curve; the shorter one holds its end value. If both
    // durations are 0, the loop is skipped and the lines after it show the result.
    const float duration = std::max(progressionCurveDuration, tierVisualScaleDuration);
    for (float timer = 0.0f; timer < duration;) {
        const float progress = progressionCurve.Evaluate(Engine::Clamp01(timer / progressionCurveDuration));
        // The flag is only set once the threshold is passed, so the number changes once in a step.
        if (progress > ProgressOfNewCount && !std::exchange(isCounted, true))
            ShowCount(tier + 1);
        MoveBar(Engine::LerpFree(static_cast<float>(tier), static_cast<float>(currentTier), progress));

        const float scale = tierVisualScaleCurve.Evaluate(Engine::Clamp01(timer / tierVisualScaleDuration));
        if (scale > ScaleOfNewVisual && !pulse.visual) {
            // The resting scale is read before the first change, and each frame multiplies that
            // value, so the scaling doesn't build up.
            pulse.visual = ShowTierVisual(tier + 1);
            pulse.restingScale = pulse.visual->LocalScale();
        }
        if (pulse.visual)
            pulse.visual->SetLocalScale(pulse.restingScale * scale);
        timer += Engine::Clock::FrameTime();
        co_yield Fibers::NextFrame;
    }

    // The last frame usually falls short of the full duration, and a curve may not have passed its
    // threshold, so the end state is set outright.
    ShowCount(tier + 1);
    MoveBar(static_cast<float>(currentTier));
    ShowTierVisual(tier + 1);
}

void WinStreakWidget::ShowCount(int tier)
{
    label->SetText(fmt::format("{}/{}", tier, maxTier));
}

// Moves the right edge in from the parent's: with width 200 and 3 of 4 tiers, 0.75 is filled and
// the offset is -50. Without tiers the bar is empty.
void WinStreakWidget::MoveBar(float tier)
{
    const float width = bar->GetSceneObject().Parent()->Find<Engine::UiRect>()->Size().x;
    const float filled = maxTier > 0 ? tier / static_cast<float>(maxTier) : 0.0f;
    bar->SetOffsets(bar->OffsetMin(), {-width * (1.0f - filled), bar->OffsetMax().y});
}

Transform& WinStreakWidget::ShowTierVisual(int tier)
{
    // Tiers beyond the pictures share the last one: tier 5 with three pictures takes index 2. At
    // least one picture is needed, since `at` throws on an empty list.
    const Handle<SceneObject> shown = tierVisuals.at(std::min(static_cast<size_t>(tier), tierVisuals.size() - 1));
    for (const Handle<SceneObject>& visual : tierVisuals)
        visual->SetActive(visual == shown);
    return shown->GetTransform();
}

void WinStreakWidget::Describe(TypeDescription<WinStreakWidget>& type)
{
    type.Is<Component>()
        .Stored<&WinStreakWidget::pivot>("pivot")
        .Stored<&WinStreakWidget::label>("label")
        .Stored<&WinStreakWidget::bar>("bar")
        .Stored<&WinStreakWidget::lockedPivot>("lockedPivot")
        .Stored<&WinStreakWidget::unlocksAtLabel>("unlocksAtLabel")
        .Stored<&WinStreakWidget::tierVisuals>("tierVisuals")
        .Stored<&WinStreakWidget::progressionCurve>("progressionCurve")
        .Stored<&WinStreakWidget::progressionCurveDuration>("progressionCurveDuration")
        .Stored<&WinStreakWidget::tierVisualScaleCurve>("tierVisualScaleCurve")
        .Stored<&WinStreakWidget::tierVisualScaleDuration>("tierVisualScaleDuration")
        .InjectOnShown<&WinStreakWidget::Initialize>();
}

} // namespace Client::WinStreak
