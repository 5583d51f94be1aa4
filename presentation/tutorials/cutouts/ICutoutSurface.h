#pragma once

#include "foundation/EngineNames.h"

#include <vector>

namespace Engine {
class Camera;
class RenderTexture;
} // namespace Engine

namespace KorvaneModules::CutoutSurfaces {

/// A component that marks a hole. It is asked before every picture.
class ICutout {
public:
    virtual ~ICutout() = default;

    /// Of its middle, in the world.
    virtual Vector3 Position() const = 0;
    /// Half its width and height, in the world.
    virtual Vector2 Size() const = 0;
    /// A soft disc, or else a rectangle.
    virtual bool Oval() const = 0;
};

/// A small picture of what a camera sees: dark grey, and white where the cut-outs lie. It is drawn anew in each frame.
class ICutoutSurface {
public:
    virtual ~ICutoutSurface() = default;

    /// Add to it; those that are gone are passed over.
    virtual std::vector<Handle<ICutout>>& Cutouts() = 0;
    virtual Ref<Engine::RenderTexture> Texture() const = 0;
    /// It draws no more, and has no texture.
    virtual void Destroy() = 0;
};

class ICutoutSurfaceFactory {
public:
    virtual ~ICutoutSurfaceFactory() = default;

    /// For an orthographic camera that looks along +z, as those of views do.
    virtual Ref<ICutoutSurface> Create(Handle<Engine::Camera> camera) const = 0;
};

} // namespace KorvaneModules::CutoutSurfaces
