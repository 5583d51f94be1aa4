#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

#include <vector>

namespace Engine {
class Camera;
}

namespace Client::MainFlow {

/// The little world behind the main view, with a hole at its origin. The camera swings slowly round it, and some toys
/// take turns to hop into the hole and grow again where they stood. Only a picture: it has no physics.
class ToyIsland final : public Component {
public:
    Handle<Engine::Camera> camera;
    /// Carries the camera, and is turned.
    Handle<Transform> crane;
    /// Its children are the toys that hop, in their order.
    Handle<SceneObject> hoppers;

    void Start() override;
    void Update() override;

    static void Describe(TypeDescription<ToyIsland>& type);

private:
    struct Hopper {
        Handle<Transform> transform;
        Vector3 home;
        float heading; // degrees
        Vector3 scale;

        /// So many seconds after its turn began.
        void Pose(float seconds) const;
    };

    /// Widens the camera's angle on screens too narrow for the island.
    void FitCamera() const;

    std::vector<Hopper> toys;
    float authoredFieldOfView = 0.0f;
    double age = 0.0; // seconds
};

} // namespace Client::MainFlow
