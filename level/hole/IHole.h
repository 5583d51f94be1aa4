#pragma once

#include "foundation/EngineNames.h"

namespace KorvaneModules::Quarlow {

/// The hole that the player steers. It moves on the ground and never changes its height.
class IHole {
public:
    virtual ~IHole() = default;

    virtual Vector3 WorldPosition() const = 0;
    virtual SceneObject& GetSceneObject() const = 0;
    /// Diameter.
    virtual float Size() const = 0;
    /// Set by the first steering of the level, for good.
    virtual bool HasMoved() const = 0;
    /// Once for each physics step; x to the right, y away from the camera, length 1 for full speed.
    virtual void UpdateMovement(Vector2 joystickValue) = 0;
};

} // namespace KorvaneModules::Quarlow
