#pragma once

#include "engine/ui/Graphic.h"

namespace Engine {

/// Any texture, also one that a camera draws into, or a part of it.
class TextureImage final : public Graphic {
public:
    void SetTexture(Ref<Texture> value);
    /// As parts 0..1 of the texture from the bottom left.
    Rect part = {0.0f, 0.0f, 1.0f, 1.0f};

    Ref<Texture> GetTexture() const override { return texture; }
    static void Describe(TypeDescription<TextureImage>& type);

    Ref<Texture> texture;

protected:
    void Build(UiGeometry& geometry) override;
};

} // namespace Engine
