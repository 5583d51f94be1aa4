#pragma once

#include "engine/math/Color.h"
#include "engine/math/Rect.h"
#include "engine/math/Vector3.h"
#include "engine/render/Material.h"
#include "engine/scene/Component.h"
#include "engine/ui/UiRect.h"

#include <cstdint>
#include <vector>

namespace Engine {

struct UiVertex {
    Vector3 position; // in the object's own space
    Color color;
    Vector2 textureCoordinate;
    /// Text only: the distance value at which the ink ends, 0.5 for the letter as drawn, less for its outline.
    float edge = 0.5f;
};

struct UiGeometry {
    std::vector<UiVertex> vertices;
    std::vector<uint32_t> indices;

    void AddQuad(const Rect& rect, const Rect& textureRect, Color color);
};

/// Base of everything that a canvas shows. Later siblings cover earlier ones, children cover parents.
class Graphic : public Component {
public:
    Color GetColor() const { return color; }
    void SetColor(Color value);
    /// Whether it takes touches; off: they pass.
    bool isTouchTarget = true;
    /// None: the usual one of its kind.
    Ref<Material> material;

    UiRect& GetUiRect() const;
    /// For states such as pressed, which leave the own colour alone: how much of the colour turns grey, 0..1, and what
    /// it is multiplied with then.
    void SetTint(Color value, float greyness = 0.0f);

    /// Geometry is asked for again before the next picture.
    void MarkDirty();
    /// How often it was marked dirty.
    uint32_t Changes() const { return changes; }
    /// Brings the geometry up to date now.
    const UiGeometry& Geometry();
    /// The same for one who knows how large a pixel is on its canvas.
    const UiGeometry& Geometry(float pixelSize);
    /// Round the geometry as it was built last, in the object's own space.
    const Rect& GeometryBounds() const { return geometryBounds; }
    virtual Ref<Texture> GetTexture() const { return nullptr; }
    /// Whether it is drawn with the text shader, which reads the alpha of its texture as distances to the letter's
    /// edge.
    virtual bool IsText() const { return false; }

    /// All that no canvas carries: cameras draw them like other things of the world, by layer.
    static std::vector<Graphic*> InWorld();

    void Enabled() override;
    void Disabled() override;

    static void Describe(TypeDescription<Graphic>& type);

protected:
    Color color = Color::White;

    virtual void Build(UiGeometry& geometry) = 0;
    /// Grows when the geometry has to be built again for a reason outside the graphic.
    virtual uint32_t SourceRevision() const { return 0; }
    /// A colour as the tint lets it appear.
    Color Tinted(Color own) const;
    Color ShownColor() const { return Tinted(color); }
    /// One pixel of the screen in the object's own units; what lies in the world counts as sharp.
    float PixelSize() const { return builtPixelSize; }

    UiGeometry geometry;

private:
    bool dirty = true;
    uint32_t changes = 0;
    Rect geometryBounds;
    Color tint = Color::White;
    float greyness = 0.0f;
    Rect builtRect;
    float builtPixelSize = 0.0f;
    uint32_t builtRevision = 0;
};

} // namespace Engine
