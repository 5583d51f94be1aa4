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

    void Run(const Camera& camera);
    /// Gives back the two pictures that it works with, until it runs again.
    void Release() { targets = {}; }

private:
    std::array<Ref<RenderTexture>, 2> targets;
};

} // namespace Engine
