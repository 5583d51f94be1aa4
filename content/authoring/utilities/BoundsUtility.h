#pragma once

#include "engine/math/Box.h"

namespace Engine {
class SceneObject;
}

class BoundsUtility {
public:
    static Engine::Vector2 GetXZ(Engine::Vector3 pos3D) { return {pos3D.x, pos3D.z}; }
    /// On the ground.
    static Engine::Vector3 GetXYZ(Engine::Vector2 xzPos) { return {xzPos.x, 0.0f, xzPos.y}; }
    static Engine::Box TransformBounds(const Engine::Box& bounds, const Engine::Matrix4& matrix)
    {
        return bounds.Transformed(matrix);
    }
    /// Round all active meshes on and below it, in its own space; empty when there is none.
    static Engine::Box GetBoundsFromGeometryInAllChildren(const Engine::SceneObject& root);
};
