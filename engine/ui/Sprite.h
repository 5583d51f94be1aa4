#pragma once

#include "engine/math/Rect.h"
#include "engine/render/Texture.h"
#include "engine/ui/SpriteRecipe.h"

#include <optional>
#include <vector>

namespace Engine {

/// A picture for the interface: a texture, or a part of one, with borders that keep their size when it is stretched.
class Sprite final : public DataAsset {
public:
    Ref<Texture> texture;
    /// In pixels; empty: all of the texture.
    Rect part;
    /// Pixels at the left, bottom, right and top.
    float borderLeft = 0.0f;
    float borderBottom = 0.0f;
    float borderRight = 0.0f;
    float borderTop = 0.0f;

    /// Instead of a texture: what it is drawn from when it is first shown.
    std::optional<SpriteRecipe> recipe;
    /// Instead of either: the shapes of these sprites' recipes over each other, in the size and outline of the first.
    std::vector<Ref<Sprite>> layers;

    /// The authored one, or the drawn one.
    const Ref<Texture>& GetTexture() const;
    /// The part as 0..1 of the texture.
    Rect TextureRect() const;

    static void Describe(TypeDescription<Sprite>& type);

private:
    mutable Ref<Texture> drawn;
};

} // namespace Engine
