#pragma once

#include "engine/math/Matrix4.h"
#include "engine/render/Material.h"
#include "engine/render/RenderTexture.h"
#include "engine/render/Renderer.h"

#include <functional>
#include <optional>

namespace Engine {

class FrameBlock;
class Mesh;
class Picture;
class WorldDrawer;

/// Carries out what a `CommandBuffer` has noted. A render texture that is null means the screen. The renderer holds
/// one as long as it draws.
class CommandRunner {
public:
    CommandRunner(std::function<Picture&()> screen, const FrameBlock& frame, WorldDrawer& world,
        Renderer::Statistics& statistics);
    ~CommandRunner();
    CommandRunner(const CommandRunner&) = delete;

    /// Null without graphics.
    static CommandRunner* Current();

    /// Nothing is left of the buffer before.
    void Begin();
    void SetTarget(const RenderTexture* value) { target = value; }
    void SetWorldToClip(const Matrix4& value) { worldToClip = value; }
    void Clear(Color color, float depth) const;
    void DrawMesh(const Mesh& mesh, const Matrix4& placement, const Material& material);
    void Copy(const RenderTexture* source, const RenderTexture* destination, const Material* material, int pass);

    /// What is drawn from here on goes there.
    void DrawInto(const RenderTexture* texture) const;

private:
    /// Shaders can't read the screen itself.
    const RenderTexture& CopyOfScreen();

    const std::function<Picture&()> screen;
    const FrameBlock& frame;
    WorldDrawer& world;
    Renderer::Statistics& statistics;
    const Material plainCopy{"Unlit"};
    std::optional<RenderTexture> screenCopy;

    const RenderTexture* target = nullptr;
    Matrix4 worldToClip;
};

} // namespace Engine
