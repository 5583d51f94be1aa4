/*
 * Declares the surface that draws cut-outs for one camera, and the factory that makes it with the
 * material from an asset model. Users add handles to the list that Cutouts gives out, and the next
 * drawing picks them up.
 */
#pragma once

#include "presentation/tutorials/cutouts/ICutoutSurface.h"

#include <vector>

namespace Engine {
class Material;
class Mesh;
} // namespace Engine

namespace KorvaneModules::CutoutSurfaces {

class IAssetModel {
public:
    virtual ~IAssetModel() = default;

    /// What cut-outs are drawn with.
    virtual Ref<Engine::Material> GetCutout() const = 0;
};

class AssetModel final : public IAssetModel {
public:
    Ref<Engine::Material> GetCutout() const override;
};

class CutoutSurface final : public ICutoutSurface {
public:
    CutoutSurface(Handle<Engine::Camera> camera, const IAssetModel& assetModel);

    std::vector<Handle<ICutout>>& Cutouts() override { return cutouts; }
    Ref<Engine::RenderTexture> Texture() const override { return renderTexture; }
    void Destroy() override;

private:
    void Draw() const;

    const Handle<Engine::Camera> camera;
    const Ref<Engine::Material> cutoutMaterial;
    Ref<Engine::Mesh> blobMesh;
    Ref<Engine::Mesh> rectMesh;
    // Null after Destroy, and so is what Texture returns from then on.
    Ref<Engine::RenderTexture> renderTexture;
    std::vector<Handle<ICutout>> cutouts;
    // Last, so that drawing is subscribed only when everything Draw uses has been set up.
    Subscription frameBegins;
};

class CutoutSurfaceFactory final : public ICutoutSurfaceFactory {
public:
    explicit CutoutSurfaceFactory(Ref<IAssetModel> assetModel);

    Ref<ICutoutSurface> Create(Handle<Engine::Camera> camera) const override;

private:
    const Ref<IAssetModel> assetModel;
};

} // namespace KorvaneModules::CutoutSurfaces
