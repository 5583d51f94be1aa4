/*
 * Turns the fields of an image into vertices. The setters mark it dirty only on a real change;
 * `Build` then lays down the outline, hands the body to `AddShape`, and recolours that body when
 * it runs into a second colour. `AddShape` picks the cheapest form that will do: nine quads for a
 * sliced sprite, one quad for a full shape with sharp corners, and an `Outline` for what is round
 * or partly filled.
 */
#include "engine/ui/Image.h"

#include "engine/math/Numbers.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/internal/Outline.h"

#include <algorithm>
#include <array>
#include <span>

namespace Engine {

namespace {

// The way in which the filled part grows. `Clockwise` has no such way and is dealt with before
// this is asked, so the default serves `Down`.
Vector2 FillStep(FillDirection direction)
{
    switch (direction) {
    case FillDirection::Right:
        return {1.0f, 0.0f};
    case FillDirection::Left:
        return {-1.0f, 0.0f};
    case FillDirection::Up:
        return {0.0f, 1.0f};
    default:
        return {0.0f, -1.0f};
    }
}

// Cuts rectangle and texture at the borders into three columns and three rows, and pairs them cell
// by cell. Corners keep their size, edges stretch on one axis and the middle on both.
void AddSliced(UiGeometry& geometry, const Rect& rect, const Sprite& sprite, Color color)
{
    const Rect all = sprite.TextureRect();
    const Ref<Texture>& texture = sprite.GetTexture();
    // Borders are given in pixels, texture coordinates run from 0 to 1. Without a texture the
    // inner cuts fall onto the outer ones.
    const float pixelWidth = texture ? 1.0f / static_cast<float>(texture->Width()) : 0.0f;
    const float pixelHeight = texture ? 1.0f / static_cast<float>(texture->Height()) : 0.0f;
    // Borders give way when the rectangle is smaller than both together.
    const auto fit = [](float first, float second, float length) {
        // Borders of 30 and 50 in a length of 40 give 0.5, so they shrink to 15 and 25 and leave
        // no middle. Only the positions shrink; the texture is still cut at the full borders.
        const float sum = first + second;
        return sum > length && sum > 0.0f ? std::max(length, 0.0f) / sum : 1.0f;
    };
    const float fitX = fit(sprite.borderLeft, sprite.borderRight, rect.width);
    const float fitY = fit(sprite.borderBottom, sprite.borderTop, rect.height);
    const std::array<float, 4> x = {
        rect.XMin(), rect.XMin() + sprite.borderLeft * fitX, rect.XMax() - sprite.borderRight * fitX, rect.XMax()};
    const std::array<float, 4> y = {
        rect.YMin(), rect.YMin() + sprite.borderBottom * fitY, rect.YMax() - sprite.borderTop * fitY, rect.YMax()};
    const std::array<float, 4> u = {all.XMin(), all.XMin() + sprite.borderLeft * pixelWidth,
        all.XMax() - sprite.borderRight * pixelWidth, all.XMax()};
    const std::array<float, 4> v = {all.YMin(), all.YMin() + sprite.borderBottom * pixelHeight,
        all.YMax() - sprite.borderTop * pixelHeight, all.YMax()};
    for (size_t row = 0; row < 3; ++row) {
        for (size_t column = 0; column < 3; ++column) {
            // Leaves out cells without area, such as those of a border of 0 or a middle that the
            // borders have used up.
            if (x[column + 1] > x[column] && y[row + 1] > y[row]) {
                geometry.AddQuad(Rect::FromMinMax({x[column], y[row]}, {x[column + 1], y[row + 1]}),
                    Rect::FromMinMax({u[column], v[row]}, {u[column + 1], v[row + 1]}), color);
            }
        }
    }
}

} // namespace

void Image::SetSprite(Ref<Sprite> value)
{
    if (sprite == value)
        return;
    sprite = std::move(value);
    MarkDirty();
}

void Image::SetFillAmount(float value)
{
    // Held before it is compared, so that 1.5 on a full image changes nothing and costs no
    // rebuild.
    const float held = Clamp01(value);
    if (fillAmount == held)
        return;
    fillAmount = held;
    MarkDirty();
}

Ref<Texture> Image::GetTexture() const
{
    return sprite ? sprite->GetTexture() : nullptr;
}

void Image::Build(UiGeometry& geometry)
{
    const Rect rect = GetUiRect().GetRect();
    const Color color = ShownColor();
    if (color.a <= 0.0f || rect.width <= 0.0f || rect.height <= 0.0f)
        return; // Invisible ones still take touches.
    // The line is a larger shape laid under the image, not a ring, so it must be added first. With
    // a radius of 8 and a width of 2 the larger shape has a radius of 10, which keeps the line
    // equally wide round the corners. Its alpha is multiplied by the image's, so both fade
    // together.
    if (!sprite && outlineWidth > 0.0f) {
        const Vector2 width = Vector2::One * outlineWidth;
        const Rect grown = Rect::FromMinMax(rect.Min() - width, rect.Max() + width);
        Outline::RoundRect(grown, cornerRadius + outlineWidth, PixelSize())
            .AddTo(geometry, PixelSize(), grown, {}, Tinted(outlineColor.WithAlpha(outlineColor.a * GetColor().a)));
    }
    // Remembers where the body begins, so that the run of colours below leaves the outline's
    // vertices alone.
    const size_t first = geometry.vertices.size();
    AddShape(geometry, rect, color);
    if (!colorBelow)
        return;
    const Color below = Tinted(colorBelow->WithAlpha(colorBelow->a * GetColor().a));
    for (UiVertex& vertex : std::span(geometry.vertices).subspan(first)) {
        const Color mixed = Lerp(below, color, InverseLerp(rect.YMin(), rect.YMax(), vertex.position.y));
        // The vertex's alpha over the full alpha tells how far the edge has faded: 0.4 of 0.8
        // halves the mixed alpha. The division needs an alpha above 0, which the early return
        // grants.
        vertex.color = mixed.WithAlpha(mixed.a * vertex.color.a / color.a); // A soft edge stays soft.
    }
}

void Image::AddShape(UiGeometry& geometry, const Rect& rect, Color color) const
{
    // Without a sprite there are no borders to keep, so a sliced image goes on as a plain shape.
    if (sprite && kind == ImageKind::Sliced) {
        AddSliced(geometry, rect, *sprite, color);
        return;
    }
    const Rect textureRect = sprite ? sprite->TextureRect() : Rect{0.0f, 0.0f, 1.0f, 1.0f};
    // The field is also stored directly, past the setter, so it is held to 0..1 here once more.
    // Other kinds disregard it and count as full.
    const float amount = kind == ImageKind::Filled ? Clamp01(fillAmount) : 1.0f;
    const bool isPlainQuad = sprite || cornerRadius <= 0.0f;
    if (amount >= 1.0f && isPlainQuad) {
        geometry.AddQuad(rect, textureRect, color);
        return;
    }
    if (amount <= 0.0f)
        return;
    Outline outline = Outline::RoundRect(rect, sprite ? 0.0f : cornerRadius, PixelSize());
    // Drawn pictures have soft edges of their own.
    const float fading = isPlainQuad ? 0.0f : std::max(PixelSize(), softness);
    if (amount < 1.0f && fillDirection == FillDirection::Clockwise) {
        outline.AddSector(geometry, amount, fading, rect, textureRect, color);
        return;
    }
    if (amount < 1.0f) {
        // What is full ends as round as the whole shape does.
        const Vector2 empty = FillStep(fillDirection) * (rect.Size() * (1.0f - amount));
        // The filled part is what the shape shares with a copy of itself moved back by the empty
        // length. At 0.3 of a width of 100, filling to the right, the copy moves 70 to the left
        // and the leftmost 30 remain.
        outline = outline.CommonWith(outline.Moved(-empty));
    }
    outline.AddTo(geometry, fading, rect, textureRect, color);
}

void Image::Describe(TypeDescription<Image>& type)
{
    type.Is<Graphic>()
        .Stored<&Image::sprite>("sprite", Optional)
        .Stored<&Image::kind>("kind")
        .Stored<&Image::cornerRadius>("cornerRadius")
        .Stored<&Image::colorBelow>("colorBelow", Optional)
        .Stored<&Image::outlineWidth>("outlineWidth")
        .Stored<&Image::outlineColor>("outlineColor")
        .Stored<&Image::softness>("softness")
        .Stored<&Image::fillAmount>("fillAmount")
        .Stored<&Image::fillDirection>("fillDirection");
}

void Describe(TypeDescription<ImageKind>& type)
{
    type.Value(ImageKind::Simple, "Simple").Value(ImageKind::Sliced, "Sliced").Value(ImageKind::Filled, "Filled");
}

void Describe(TypeDescription<FillDirection>& type)
{
    type.Value(FillDirection::Right, "Right")
        .Value(FillDirection::Left, "Left")
        .Value(FillDirection::Up, "Up")
        .Value(FillDirection::Down, "Down")
        .Value(FillDirection::Clockwise, "Clockwise");
}

} // namespace Engine
