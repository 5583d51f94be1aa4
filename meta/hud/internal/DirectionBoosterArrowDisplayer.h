#pragma once

#include "engine/math/Curve.h"
#include "engine/scene/Component.h"
#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

#include <vector>

namespace Engine {
class UiRect;
}

namespace KorvaneModules::Quarlow {
class IHole;
class ILevelCameras;
} // namespace KorvaneModules::Quarlow

namespace Client {

namespace Quarlow {
class IGoalDirectionBooster;
}

/// The arrows of the goal compass, one for each thing that it has found: but none for what the hole touches, and one
/// for things that are close together. The arrow of a thing beyond the boundary waits at its edge.
class DirectionBoosterArrowDisplayer final : public Component {
public:
    /// With its pivot in its middle.
    Handle<Engine::UiRect> arrowBoundary;
    /// Children of the boundary that point to the right.
    std::vector<Handle<Engine::UiRect>> directionArrows;
    /// Seconds.
    float popUpAnimationDuration = 0.2f;
    Engine::Curve popUpAnimationCurve;

    /// Both have to outlive the view.
    void Initialize(
        const KorvaneModules::Quarlow::ILevelCameras& levelCameras, const KorvaneModules::Quarlow::IHole& levelHole);
    /// Lasts as long as the booster. Only as many arrows take part as it has found things at the first step.
    Fibers::Routine VisualizeGoalDirection(const Quarlow::IGoalDirectionBooster* booster);

    static void Describe(TypeDescription<DirectionBoosterArrowDisplayer>& type);

private:
    void PointAt(Engine::UiRect& arrow, const Handle<SceneObject>& target) const;
    /// Whether this arrow would lie on one that comes before it.
    bool IsInTheWay(size_t index) const;
    bool IsTouched(const SceneObject& target) const;
    /// Where a point of the world is seen, from the boundary's middle.
    Vector2 ToBoundary(Vector3 worldPosition) const;
    void HideArrows() const;

    const KorvaneModules::Quarlow::ILevelCameras* cameras = nullptr;
    const KorvaneModules::Quarlow::IHole* hole = nullptr;
    Handle<Engine::UiRect> canvasTransform;
};

} // namespace Client
