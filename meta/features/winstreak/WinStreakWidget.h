#pragma once

#include "engine/math/Curve.h"
#include "engine/scene/Component.h"
#include "fibers/Fiber.h"
#include "foundation/EngineNames.h"
#include "meta/mainflow/IOpensAtLevel.h"

#include <vector>

namespace Engine {
class TextLabel;
class UiRect;
} // namespace Engine

namespace Client::WinStreak {

class IWinStreak;

/// The streak as a bar, on the root of a view. It climbs through the tiers that the player hasn't seen yet.
class WinStreakWidget final : public Component, public MainFlow::IOpensAtLevel {
public:
    /// All of it: a streak that is switched off promises nothing.
    Handle<SceneObject> pivot;
    Handle<Engine::TextLabel> label;
    /// Fills its parent; its right edge is moved.
    Handle<Engine::UiRect> bar;
    Handle<SceneObject> lockedPivot;
    Handle<Engine::TextLabel> unlocksAtLabel;
    /// From tier 0 up, at least one. The last stands for all higher tiers.
    std::vector<Handle<SceneObject>> tierVisuals;
    // Curves run over the time of one step from 0 to 1; durations are seconds.
    Engine::Curve progressionCurve;
    float progressionCurveDuration = 1.0f;
    Engine::Curve tierVisualScaleCurve;
    float tierVisualScaleDuration = 0.5f;

    void Initialize(Ref<IWinStreak> playersStreak);
    void FollowProgress() override;

    /// Shared by all widgets, and kept on the device.
    static int LastShownTier();

    void Update() override { updateTierFiber.Step(); }

    static void Describe(TypeDescription<WinStreakWidget>& type);

private:
    Fibers::Routine AnimateTiers(int lastTier, int currentTier);
    Fibers::Routine AnimateStep(int tier, int currentTier);

    void ShowCount(int tier);
    /// `tier` may lie between two.
    void MoveBar(float tier);
    Transform& ShowTierVisual(int tier);

    Ref<IWinStreak> winStreak;
    int maxTier = 0;
    Fibers::Fiber updateTierFiber{Fibers::FiberBucket::Manual};
};

} // namespace Client::WinStreak
