#pragma once

#include "engine/scene/Component.h"
#include "meta/hud/internal/HudNames.h"

#include <vector>

namespace Engine {
class Camera;
}

namespace Client::Quarlow {

class IGoalDirectionBooster;

/// The arrows of the goal compass, one for each thing that it has found. They stay inside the displayer's rectangle:
/// the arrow of a thing beyond it waits at the edge.
class DirectionBoosterArrowDisplayer final : public Component {
public:
    /// Points to the right.
    Ref<SceneObject> arrowPrefab;

    void Initialize(Handle<Engine::Camera> camera) { worldCamera = camera; }
    /// Null takes the arrows away. Boosters outlive the level.
    void Follow(const IGoalDirectionBooster* booster) { compass = booster; }

    void LateUpdate() override;

    static void Describe(TypeDescription<DirectionBoosterArrowDisplayer>& type);

private:
    void PointAt(Transform& arrow, Vector3 worldPosition) const;

    Handle<Engine::Camera> worldCamera;
    const IGoalDirectionBooster* compass = nullptr;
    std::vector<Handle<SceneObject>> arrows;
};

} // namespace Client::Quarlow
