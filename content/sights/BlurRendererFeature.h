#pragma once

#include "content/sights/BlurPass.h"
#include "engine/core/Event.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <optional>

/// When a pass runs. The renderer has one such moment for each camera.
enum class RenderPassEvent { AfterRenderingTransparents };
void Describe(Engine::TypeDescription<RenderPassEvent>& type);

/// While it is enabled, it blurs the pictures of all cameras of one pipeline variant.
class BlurRendererFeature final : public Engine::Component {
public:
    struct BlurSettings {
        /// With two passes. Without one nothing is blurred.
        Engine::Ref<Engine::Material> blurMaterial;
        RenderPassEvent renderPassEvent = RenderPassEvent::AfterRenderingTransparents;

        static void Describe(Engine::TypeDescription<BlurSettings>& type);
    };

    BlurSettings settings;
    /// The variant; ordinary cameras have 0.
    int32_t rendererIndex = 1;

    /// Makes the pass anew, from the settings as they are now.
    void Create();
    /// For a camera that has just drawn.
    void AddRenderPasses(const Engine::Camera& camera);
    /// Gives back the pictures that the pass works with.
    void Dispose();

    void Enabled() override;
    void Disabled() override;

    static void Describe(Engine::TypeDescription<BlurRendererFeature>& type);

private:
    std::optional<BlurPass> blurPass;
    Engine::Subscription cameraDrawn;
};
