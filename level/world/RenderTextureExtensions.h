#pragma once

#include "engine/render/RenderTexture.h"

namespace KorvaneModules::Quarlow {

class RenderTextureExtensions {
public:
    /// A copy of its picture. The active render texture stays the one that it was.
    static Engine::Ref<Engine::Texture> ToTexture2D(const Engine::Ref<Engine::RenderTexture>& renderTexture);
};

} // namespace KorvaneModules::Quarlow
