/*
 * Ties a blur pass to the moment after a camera's transparents. Enabling makes the pass and
 * subscribes; each matching camera then configures and executes it, and disabling ends both.
 */
#include "content/sights/BlurRendererFeature.h"

#include "engine/render/Camera.h"
#include "engine/render/Material.h"
#include "engine/render/Renderer.h"
#include "engine/types/TypeDescription.h"

void BlurRendererFeature::Create()
{
    // Replaces an earlier pass. A new material in the settings reaches the pass only through here.
    blurPass.emplace("BlurPass", settings.blurMaterial);
}

void BlurRendererFeature::AddRenderPasses(const Engine::Camera& camera)
{
    // The material is checked for each camera, so clearing it stops the blur at once.
    if (!blurPass || !settings.blurMaterial || camera.pipelineVariant != rendererIndex)
        return;
    blurPass->Configure(camera);
    blurPass->Execute(camera);
}

void BlurRendererFeature::Dispose()
{
    if (blurPass)
        blurPass->Release();
}

void BlurRendererFeature::Enabled()
{
    Create();
    // The callback holds `this`, so the subscription must not outlive the component.
    cameraDrawn = Engine::Renderer::AfterTransparents().Subscribe(
        [this](const Engine::Camera& camera) { AddRenderPasses(camera); });
}

void BlurRendererFeature::Disabled()
{
    // Ends the callbacks before the pictures are released.
    cameraDrawn = {};
    Dispose();
}

void BlurRendererFeature::Describe(Engine::TypeDescription<BlurRendererFeature>& type)
{
    type.Is<Engine::Component>()
        .Stored<&BlurRendererFeature::settings>("settings")
        .Stored<&BlurRendererFeature::rendererIndex>("rendererIndex");
}

void BlurRendererFeature::BlurSettings::Describe(Engine::TypeDescription<BlurSettings>& type)
{
    type.Stored<&BlurSettings::blurMaterial>("blurMaterial", Engine::Optional)
        .Stored<&BlurSettings::renderPassEvent>("renderPassEvent");
}

void Describe(Engine::TypeDescription<RenderPassEvent>& type)
{
    type.Value(RenderPassEvent::AfterRenderingTransparents, "AfterRenderingTransparents");
}
