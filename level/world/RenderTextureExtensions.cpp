/*
 * Copies a render texture into a plain texture of the same size by making it active for the length
 * of the read.
 */
#include "level/world/RenderTextureExtensions.h"

namespace KorvaneModules::Quarlow {

using Engine::Ref;
using Engine::RenderTexture;
using Engine::Texture;

Ref<Texture> RenderTextureExtensions::ToTexture2D(const Ref<RenderTexture>& renderTexture)
{
    const auto copy = Engine::MakeRef<Texture>(renderTexture->Width(), renderTexture->Height());
    const Ref<RenderTexture> before = RenderTexture::Active();
    // ReadPixels is given no source: it reads what is active.
    RenderTexture::SetActive(renderTexture);
    copy->ReadPixels();
    RenderTexture::SetActive(before);
    copy->Apply();
    return copy;
}

} // namespace KorvaneModules::Quarlow
