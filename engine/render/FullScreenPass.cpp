/*
 * Copies the camera's picture through pass 0 into the first texture, through pass 1 into the
 * second, and back unchanged.
 */
#include "engine/render/FullScreenPass.h"

#include "engine/render/Camera.h"
#include "engine/render/CommandBuffer.h"
#include "engine/render/RenderTexture.h"

namespace Engine {

void FullScreenPass::Prepare(const Camera& camera)
{
    for (Ref<RenderTexture>& target : targets) {
        // Pictures of the right size are kept from frame to frame; a resized target replaces them.
        if (!target || target->Width() != camera.PixelWidth() || target->Height() != camera.PixelHeight())
            target = MakeRef<RenderTexture>(camera.PixelWidth(), camera.PixelHeight());
    }
}

void FullScreenPass::Run(const Camera& camera)
{
    if (!material)
        return;
    Prepare(camera);
    CommandBuffer commands;
    commands.Copy(camera.targetTexture, targets[0], material, 0);
    commands.Copy(targets[0], targets[1], material, 1);
    commands.Copy(targets[1], camera.targetTexture);
    commands.Execute();
}

} // namespace Engine
