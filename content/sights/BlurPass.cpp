/*
 * Prepares and runs a full-screen pass with a replaceable material; `Configure` has to come before
 * `Execute`.
 */
#include "content/sights/BlurPass.h"

#include "engine/render/Material.h"
#include "engine/render/RenderTexture.h"

#include <utility>

BlurPass::BlurPass(std::string tag, Engine::Ref<Engine::Material> material)
    : profilerTag(std::move(tag))
{
    SetMaterial(std::move(material));
}

void BlurPass::SetMaterial(Engine::Ref<Engine::Material> material)
{
    pass.material = std::move(material);
}

void BlurPass::Configure(const Engine::Camera& camera)
{
    pass.Prepare(camera);
    // The targets are set up after `Prepare`, which provides them.
    for (const Engine::Ref<Engine::RenderTexture>& target : pass.Targets()) {
        target->SetName("_TempBlurRT");
        // Samples past one edge come from the opposite one.
        target->wrap = Engine::TextureWrap::Repeat;
    }
}
