#pragma once

#include "engine/render/Texture.h"

namespace Engine {

/// A texture that cameras draw into. It keeps its picture when a camera does not clear.
class TargetTexture final : public Texture {
public:
    /// `depthBits` 0 or 16.
    TargetTexture(int width, int height, int depthBits = 16);

    int DepthBits() const { return depthBits; }

    /// The one whose pixels can be read; may be none.
    static Ref<TargetTexture> Active();
    static void SetActive(Ref<TargetTexture> target);

private:
    int depthBits;
};

} // namespace Engine
