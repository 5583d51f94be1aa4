#pragma once

#include "engine/math/Matrix4.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/internal/DrawingOrder.h"

#include <vector>

namespace Engine {

/// What masks leave of geometry. Edges are cut here, so that they hold for every shader and at any angle; a sprite is
/// left to the shader.
class MaskCut {
public:
    explicit MaskCut(const DrawingOrder::Masks& masks);

    /// Whether all that lies within `bounds` is cut away.
    bool Hides(const Rect& bounds, const Matrix4& placement) const;
    /// Of geometry whose positions are in the world.
    void Cut(UiGeometry& geometry) const;

    /// The sprite's, or null.
    const Texture* Picture() const { return picture; }
    Vector2 PictureCoordinate(Vector3 worldPoint) const;

private:
    struct Edge {
        Vector3 point;
        Vector3 inwards;

        /// Below 0 outside.
        float Side(Vector3 position) const { return Dot(position - point, inwards); }
    };

    void Add(const Mask& mask);
    static void CutAt(const Edge& edge, UiGeometry& geometry);

    std::vector<Edge> edges;
    const Texture* picture = nullptr;
    Matrix4 worldToPicture;
};

} // namespace Engine
