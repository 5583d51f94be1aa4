/*
 * Carries out drawing commands one at a time on the screen or on a render texture. Begin resets
 * the target and the matrix, which Clear and DrawMesh then use until they are set anew; Copy uses
 * neither. Each command sets its own target and the states it needs, so it doesn't depend on what
 * the one before left behind.
 */
#include "engine/render/internal/CommandRunner.h"

#include "engine/render/Mesh.h"
#include "engine/render/internal/FrameData.h"
#include "engine/render/internal/GpuTexture.h"
#include "engine/render/internal/Picture.h"
#include "engine/render/internal/WorldDrawer.h"

#include <GLES3/gl3.h>

namespace Engine {

namespace {

CommandRunner* current = nullptr;

} // namespace

CommandRunner::CommandRunner(
    std::function<Picture&()> screen, const FrameBlock& frame, WorldDrawer& world, Renderer::Statistics& statistics)
    : screen(std::move(screen))
    , frame(frame)
    , world(world)
    , statistics(statistics)
{
    current = this;
}

CommandRunner::~CommandRunner()
{
    current = nullptr;
}

CommandRunner* CommandRunner::Current()
{
    return current;
}

void CommandRunner::Begin()
{
    target = nullptr;
    worldToClip = Matrix4();
}

void CommandRunner::DrawInto(const RenderTexture* texture) const
{
    if (texture)
        GpuTexture::DrawInto(*texture);
    else
        screen().Begin();
}

void CommandRunner::Clear(Color color, float depth) const
{
    DrawInto(target);
    glDepthMask(GL_TRUE);
    glClearColor(color.r, color.g, color.b, color.a);
    glClearDepthf(depth);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
    // Put back because the renderer clears the depth for its cameras without setting this value.
    glClearDepthf(1.0f);
}

void CommandRunner::DrawMesh(const Mesh& mesh, const Matrix4& placement, const Material& material)
{
    DrawInto(target);
    frame.Set(worldToClip);
    // Copy switches the test off.
    glEnable(GL_DEPTH_TEST);
    world.DrawOne(mesh, placement, material, {}, statistics);
}

void CommandRunner::Copy(
    const RenderTexture* source, const RenderTexture* destination, const Material* material, int pass)
{
    // Comes before DrawInto, since copying the screen changes the target.
    const RenderTexture& picture = source ? *source : CopyOfScreen();
    DrawInto(destination);
    frame.Set(Matrix4());
    glDisable(GL_DEPTH_TEST);
    // Clip space runs from -1 to 1, so the quad is doubled to cover the whole target.
    const Matrix4 overAll = Matrix4::Placement(Vector3::Zero, Quaternion::Identity, Vector3::One * 2.0f);
    world.DrawOne(*Mesh::Of(Primitive::Quad), overAll, material ? *material : plainCopy, {&picture, pass}, statistics);
}

const RenderTexture& CommandRunner::CopyOfScreen()
{
    const Picture& picture = screen();
    // Kept between calls and remade only when the screen's size changes, which ends earlier
    // references to it.
    if (!screenCopy || screenCopy->Width() != picture.Width() || screenCopy->Height() != picture.Height())
        screenCopy.emplace(picture.Width(), picture.Height());
    // CopyToTarget writes into the target that is set, so this has to come first.
    GpuTexture::DrawInto(*screenCopy);
    picture.CopyToTarget();
    return *screenCopy;
}

} // namespace Engine
