/*
 * Gives out a sprite's texture, drawn from its recipe at the first request and kept from then on,
 * and loads sprites from authored files. Loading merges the recipes of all layers into one, so
 * that drawing needs to know nothing of layers.
 */
#include "engine/ui/Sprite.h"

#include "engine/resources/internal/AssetKinds.h"
#include "engine/types/TypeDescription.h"
#include "engine/types/Types.h"

#include <algorithm>

namespace Engine {

const Ref<Texture>& Sprite::GetTexture() const
{
    // A recipe wins over an authored texture.
    if (recipe && !drawn)
        drawn = recipe->Draw();
    return recipe ? drawn : texture;
}

Rect Sprite::TextureRect() const
{
    const Ref<Texture>& whole = GetTexture();
    if (!whole || part.width <= 0.0f || part.height <= 0.0f)
        return {0.0f, 0.0f, 1.0f, 1.0f};
    const auto width = static_cast<float>(whole->Width());
    const auto height = static_cast<float>(whole->Height());
    // A part that starts at 64 and is 32 wide, in a texture of 256, becomes 0.25 and 0.125.
    return {part.x / width, part.y / height, part.width / width, part.height / height};
}

void Sprite::Describe(TypeDescription<Sprite>& type)
{
    type.Is<DataAsset>()
        .Stored<&Sprite::texture>("texture", Optional)
        .Stored<&Sprite::recipe>("recipe", Optional)
        .Stored<&Sprite::layers>("layers")
        .Stored<&Sprite::part>("part")
        .Stored<&Sprite::borderLeft>("borderLeft")
        .Stored<&Sprite::borderBottom>("borderBottom")
        .Stored<&Sprite::borderRight>("borderRight")
        .Stored<&Sprite::borderTop>("borderTop");
}

AnyRef LoadSprite(const AuthoredFile& file)
{
    const Ref<Sprite> sprite = MakeRef<Sprite>();
    file.ReadFields(*Types::Find(typeid(Sprite)), sprite.Get(), file.Content(), "sprite");
    // The first recipe is copied whole and so sets size and outline; later layers only add their
    // shapes on top. The layers' own sprites stay unchanged.
    for (const Ref<Sprite>& layer : sprite->layers) {
        if (!layer || !layer->recipe)
            file.Report("sprite", "layers", "each needs a recipe");
        else if (!sprite->recipe)
            sprite->recipe = layer->recipe;
        else
            std::ranges::copy(layer->recipe->shapes, std::back_inserter(sprite->recipe->shapes));
    }
    if (!sprite->texture && !sprite->recipe)
        file.Report("sprite", "texture", "a sprite needs a texture or a recipe");
    return sprite;
}

} // namespace Engine
