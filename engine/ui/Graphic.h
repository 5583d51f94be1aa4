#pragma once

#include "engine/core/Color.h"
#include "engine/core/Rect.h"
#include "engine/core/Vector3.h"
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

    /// Geometry is asked for again before the next picture.
    void MarkDirty() { dirty = true; }
    /// Brings the geometry up to date now.
    const UiGeometry& Geometry();
    virtual Ref<Texture> GetTexture() const { return nullptr; }
    /// Whether it is drawn with the text shader, which reads its texture as distances to the outline.
    virtual bool IsText() const { return false; }

    static void Describe(TypeDescription<Graphic>& type);

    Color color = Color::White;

protected:
    virtual void Build(UiGeometry& geometry) = 0;

private:
    UiGeometry geometry;
    bool dirty = true;
    Vector2 builtSize;
};

} // namespace Engine
