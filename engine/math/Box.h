#pragma once

#include "engine/math/Matrix4.h"
#include "engine/math/Vector3.h"

namespace Engine {

/// An upright box in space, by centre and half size.
struct Box {
    Vector3 center;
    Vector3 extents;

    static Box FromSize(Vector3 center, Vector3 size) { return {center, size * 0.5f}; }
    static Box FromMinMax(Vector3 min, Vector3 max) { return {(min + max) * 0.5f, (max - min) * 0.5f}; }

    Vector3 Min() const { return center - extents; }
    Vector3 Max() const { return center + extents; }
    Vector3 Size() const { return extents * 2.0f; }

    void Encapsulate(Vector3 point);
    void Encapsulate(const Box& other);
    bool Contains(Vector3 point) const;
    bool Intersects(const Box& other) const;
    /// The point of the box that is nearest to `point`; itself when inside.
    Vector3 NearestPoint(Vector3 point) const;
    /// The smallest upright box round this one after the matrix.
    Box Transformed(const Matrix4& matrix) const;
};

} // namespace Engine
