#pragma once

#include "engine/ui/Graphic.h"
#include "engine/ui/Sprite.h"

namespace Engine {

enum class ImageKind {
    Simple,
    Sliced, // the sprite's borders keep their size
    Filled, // only the part that `fillAmount` tells
};
enum class FillDirection { Right, Left, Up, Down, Clockwise };

void Describe(TypeDescription<ImageKind>& type);
void Describe(TypeDescription<FillDirection>& type);

/// A sprite, or without one a plain rectangle with round corners.
class Image final : public Graphic {
public:
    ImageKind kind = ImageKind::Simple;
    FillDirection fillDirection = FillDirection::Right;
    /// Radius of the corners when there is no sprite, in canvas units.
    float cornerRadius = 0.0f;
    /// At its lower edge, when it is to run from one colour into another. It fades with `color`.
    std::optional<Color> colorBelow;
    /// Without a sprite: a line round the rectangle, in canvas units.
    float outlineWidth = 0.0f;
    Color outlineColor = Color::Clear;
    /// Without a sprite: canvas units over which the edge fades, for shadows and glows.
    float softness = 0.0f;

    const Ref<Sprite>& GetSprite() const { return sprite; }
    void SetSprite(Ref<Sprite> value);
    float FillAmount() const { return fillAmount; }
    /// Held to 0..1.
    void SetFillAmount(float value);

    Ref<Texture> GetTexture() const override;
    static void Describe(TypeDescription<Image>& type);

protected:
    Ref<Sprite> sprite;
    float fillAmount = 1.0f;

    void Build(UiGeometry& geometry) override;

private:
    void AddShape(UiGeometry& geometry, const Rect& rect, Color color) const;
};

} // namespace Engine
