#pragma once

#include "engine/core/Ref.h"
#include "engine/math/Quaternion.h"

namespace Engine {
class SceneObject;
class Texture;
} // namespace Engine

namespace Thumbnails {

/// Takes pictures of things for icons, each with a camera and a light of its own.
class ThumbnailGenerator {
public:
    /// The scene layer on which a thing stands while its picture is taken.
    static constexpr int ThumbnailLayer = 31;
    /// From the front, a little from the side and from above.
    static const Engine::Quaternion STANDARD_ROTATION;

    /// A square picture on a clear ground. A `HoleObjectRotationForGoalIcon` on the template goes before `rotation`.
    /// All clear for a template that draws nothing, and without graphics.
    static Engine::Ref<Engine::Texture> CreateThumbnailForTemplate(
        const Engine::SceneObject& objectTemplate, Engine::Quaternion rotation, int textureSize);
};

} // namespace Thumbnails
