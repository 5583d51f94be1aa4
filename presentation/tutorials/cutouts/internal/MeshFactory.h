#pragma once

#include "foundation/EngineNames.h"

namespace Engine {
class Mesh;
class Texture;
} // namespace Engine

namespace KorvaneModules::CutoutSurfaces {

/// The shapes of cut-outs, a new one each time. Both meshes are white squares of side 1 round the origin.
class IMeshFactory {
public:
    virtual ~IMeshFactory() = default;

    /// Shows the whole of its material's disc.
    virtual Ref<Engine::Mesh> GetBlobMesh() const = 0;
    /// Shows only the middle of the disc, and fades at its very edge.
    virtual Ref<Engine::Mesh> GetRectMesh() const = 0;
    /// A white disc with a feathered edge, for a material whose shader draws none.
    virtual Ref<Engine::Texture> GetBlobTexture() const = 0;
};

class MeshFactory final : public IMeshFactory {
public:
    Ref<Engine::Mesh> GetBlobMesh() const override;
    Ref<Engine::Mesh> GetRectMesh() const override;
    Ref<Engine::Texture> GetBlobTexture() const override;
};

} // namespace KorvaneModules::CutoutSurfaces
