/*
 * Builds the two meshes on which cut-outs are drawn, and a texture of a soft disc from a picture
 * kept in the code. Both meshes are squares of side 1 and differ in the part of the material's
 * texture they show and in their rim. CutoutSurface scales them, so the scale it sets is the size
 * of the cut-out.
 */
#include "presentation/tutorials/cutouts/internal/MeshFactory.h"

#include "engine/render/Mesh.h"
#include "engine/render/Texture.h"
#include "engine/text/Base64.h"
#include "runtime/tools/MeshBuilder.h"

namespace KorvaneModules::CutoutSurfaces {

using Engine::Color;

namespace {

// The quads are given by half their size, so they reach from -0.5 to 0.5 and a placement's
// position is their middle.
constexpr Vector2 HalfOfUnitSquare = {0.5f, 0.5f};

/// A PNG of 64 x 64.
constexpr const char* BlobPicture =
    "iVBORw0KGgoAAAANSUhEUgAAAEAAAABACAYAAACqaXHeAAADTklEQVR42u2bu2tiQRTG44OoYGGjRVJZpEoXbMI2so0Q8hdYpgq2qUQICLbbCIKQ"
    "MmCVUrARtltIs4WdhQhCSBFSWAjig8kZ+AmXxVVD4ms8B77mcu/M+b47c848j4wxRxuETxAQHAvCgggI8yzAOxvzad0VBAVRQUKQFJwLUoIfgrTg"
    "J0jzLMU7Sb6JUsZeCWAdjkHCEsoIsoKcIC8oCX4JyoIKKPOsxDs5vslQRpIyg7ssgG3GJ4ILwbXgVlAUVAVPgqbgWdAStAUdQRd0eNbinSbfVCnj"
    "ljIvqCO8SwKEBKeCS/5aQfAgaAj+QvBdMBCMBVPzf5vyzoBvupTRoMwCdVxSZ2ibAvgFcZpolj9VE/zB8b5gYr5uE8rqUnaNurLUHceXjQpgI/cZ"
    "zdL22Uea7otgaNZnQ+p4ps48Ppzh00YEiKH8DcHrt6C3ZuLzhOhRdxlfUvi2NgF8pCabsu5oii2a57asjw81fErjo++7BfARfW1auhfU6ZMjs30b"
    "4Usd3zL46vsuAWbkr8jTNkW9Lonmm7YpPjXx8WpVEVYRIIGqJfrcm9lde8PHEj4nvipAjH51j7q7TN4rQhOf08sC47JUlyK41Gli+2Kv+HwHh8hn"
    "BfCTW2+IsN0d6/OrxIQuvt/Axf8ZAeIMMMqkmZHZPxvhexku8VUFCNFs8gSUvtlf68MhD6fQKgKcMs5+ZLS179aDSxZuCwUIM9MqMt4eOiDAEC5F"
    "uIUXCXCCUjUmHa7YC5yycJwrQJAFhwLTzqFDAgzhVIBjcJ4AMaLlAynENevC7do7OPIKkGTpqbHnkX9RRmjAMfmvAEHSRJElqImDAkzgVoRr0CtA"
    "lMlD1dHm7+0GVbhGvQIkiJBPLEa6au9wzM5mit7+n2MWNXBYgAEcc7M4MFvwOGe4aAcMY4cFGMMxD2efFSBAUCgxeZg6LMAUjiU4B6wAdlPS7svZ"
    "ram2cd/acLWcj2fj/zTTxs4BCNCBq+Ucnq382B3aiuMp0JsKK3COqADaBTQIaho8+IHQwQ+FdTKk02FdENElMV0UNbosrhsjujVmdHNUt8f1gITR"
    "IzJ6SEqPyRk9KKlHZfWwtNHj8nphQq/MGL00pdfm9OKk0auzenna6evzHyikqg9xgSZnAAAAAElFTkSuQmCC";

Ref<Engine::Mesh> MeshOf(const MeshBuilder& builder)
{
    const auto mesh = MakeRef<Engine::Mesh>();
    builder.ApplyToMesh(*mesh);
    return mesh;
}

} // namespace

Ref<Engine::Mesh> MeshFactory::GetBlobMesh() const
{
    MeshBuilder builder;
    // The texture rectangle from 0 to 1 lays the whole disc over the quad.
    builder.AddQuad(Engine::Matrix4(), HalfOfUnitSquare, {0.0f, 0.0f, 1.0f, 1.0f}, Color::White);
    return MeshOf(builder);
}

Ref<Engine::Mesh> MeshFactory::GetRectMesh() const
{
    // So small a piece has practically one colour: on a picture 64 pixels wide it would cover
    // 0.064 of a pixel. The disc's soft edge therefore stays out of the rectangle.
    constexpr Engine::Rect MiddleOfTexture = {0.5f, 0.5f, 0.001f, 0.001f};
    // White up to 0.99 of the way out, then fading to full transparency at the rim, which softens
    // the border.
    constexpr float SolidPart = 0.99f;
    MeshBuilder builder;
    builder.AddInsetQuad(
        Engine::Matrix4(), HalfOfUnitSquare, MiddleOfTexture, Color::White, Color::White.WithAlpha(0.0f), SolidPart);
    return MeshOf(builder);
}

Ref<Engine::Texture> MeshFactory::GetBlobTexture() const
{
    const auto texture = MakeRef<Engine::Texture>(2, 2);
    // The picture is kept as Base64 text, so it has to become PNG bytes again before the texture
    // can read it.
    texture->Decode(Engine::Base64::Decode(BlobPicture).value());
    return texture;
}

} // namespace KorvaneModules::CutoutSurfaces
