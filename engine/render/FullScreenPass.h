#pragma once

#include "engine/core/Ref.h"

#include <array>

namespace Engine {

class Camera;
class Material;
class RenderTexture;

/// Sends a camera's picture through both passes of a material and puts it back, for a blur. Run it from a handler of
/// `Renderer::AfterTransparents`.
class FullScreenPass {
public:
    /// Without one the pass does nothing.
    Ref<Material> material;

    /// Makes the two pictures that it works with, in the camera's size, unless they are there. `Run` does it too.
    void Prepare(const Camera& camera);
    /// None until it is prepared.
    const std::array<Ref<RenderTexture>, 2>& Targets() const { return targets; }
    void Run(const Camera& camera);
    /// Gives back the two pictures, until it runs again.
    void Release() { targets = {}; }

private:
    std::array<Ref<RenderTexture>, 2> targets;
};

} // namespace Engine
