/*
 * Draws a part of a texture as one quad over the object's rectangle, and marks itself dirty only
 * when a different texture is set, so setting the same one again costs nothing.
 */
#include "engine/ui/TextureImage.h"

#include "engine/types/TypeDescription.h"

namespace Engine {

void TextureImage::SetTexture(Ref<Texture> value)
{
    if (texture == value)
        return;
    texture = std::move(value);
    MarkDirty();
}

void TextureImage::Build(UiGeometry& geometry)
{
    geometry.AddQuad(GetUiRect().GetRect(), part, ShownColor());
}

void TextureImage::Describe(TypeDescription<TextureImage>& type)
{
    type.Is<Graphic>().Stored<&TextureImage::texture>("texture", Optional).Stored<&TextureImage::part>("part");
}

} // namespace Engine
