#pragma once

#include "engine/core/Ref.h"
#include "engine/math/Color.h"
#include "engine/math/Matrix4.h"

#include <functional>
#include <vector>

namespace Engine {

class CommandRunner;
class Material;
class Mesh;
class RenderTexture;

/// Drawing by hand, noted down and then carried out in order. The places for it are `Renderer::BeginFrame` and
/// `Renderer::AfterTransparents`. Wherever a render texture is asked for, none means the screen; so a camera's picture
/// is its `targetTexture`. Without graphics nothing happens.
class CommandBuffer {
public:
    /// The screen, until this is called.
    void SetTarget(Ref<RenderTexture> target);
    /// The target's colour, and its depth from 0, nearest, to 1.
    void Clear(Color color, float depth = 1.0f);
    /// As a camera's `WorldToCamera` and `Projection`. Until this is called, the target reaches from -1 to 1.
    void SetViewProjection(const Matrix4& view, const Matrix4& projection);
    /// All sub-meshes; no light shines on them.
    void DrawMesh(Ref<Mesh> mesh, const Matrix4& placement, Ref<Material> material);
    /// Stretches one picture over another: as it is, or through a material, whose shader gets it as `_MainTexture` and
    /// is compiled with `PASS` defined as that number. Target and matrices stay as they were.
    void Copy(Ref<RenderTexture> source, Ref<RenderTexture> target, Ref<Material> material = nullptr, int pass = 0);

    /// May be done again and again.
    void Execute() const;

private:
    std::vector<std::function<void(CommandRunner&)>> commands;
};

} // namespace Engine
