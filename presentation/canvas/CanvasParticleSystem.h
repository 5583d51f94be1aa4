#pragma once

#include "engine/render/Particles.h"
#include "engine/ui/Graphic.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::CanvasUtils {

/// Draws particles as a graphic: in the order of its canvas, and under its masks. Their lengths are canvas units.
class CanvasParticleSystem final : public Engine::Graphic {
public:
    /// None: the one on its own object.
    Handle<Engine::Particles> particleSystem;
    /// Stretches the shape that they start in to its rectangle.
    bool setShapeToRectSize = false;

    Ref<Engine::Texture> GetTexture() const override { return currentTexture; }
    void LateUpdate() override;

    static void Describe(TypeDescription<CanvasParticleSystem>& type);

protected:
    void Build(Engine::UiGeometry& built) override;

private:
    void TakeOverDrawing();
    void AppendMesh(Engine::UiGeometry& built) const;

    Ref<Engine::Mesh> mesh; // none until it has taken over
    Ref<Engine::Texture> currentTexture;
};

} // namespace KorvaneModules::CanvasUtils
