/*
 * Builds placement and projection matrices, applies them to vectors, and multiplies and inverts
 * them. All of it relies on the column-by-column layout: m[12] to m[14] hold the translation, and
 * the fourth row, m[3], m[7], m[11] and m[15], yields w. TransformPoint leaves that row out, so a
 * perspective matrix needs Project.
 */
#include "engine/math/Matrix4.h"

#include "engine/math/Numbers.h"

#include <cmath>
#include <utility>

namespace Engine {

Matrix4 Matrix4::Placement(Vector3 position, Quaternion rotation, Vector3 scale)
{
    // Each column is where a scaled axis ends up after the rotation, so scale acts first, then
    // rotation, then the translation in the last column.
    const Vector3 x = rotation * Vector3{scale.x, 0.0f, 0.0f};
    const Vector3 y = rotation * Vector3{0.0f, scale.y, 0.0f};
    const Vector3 z = rotation * Vector3{0.0f, 0.0f, scale.z};
    return {{x.x, x.y, x.z, 0, y.x, y.y, y.z, 0, z.x, z.y, z.z, 0, position.x, position.y, position.z, 1}};
}

Matrix4 Matrix4::Perspective(float verticalDegrees, float aspect, float near, float far)
{
    // At 90 degrees the tangent of the half angle is 1, so `focus` is 1; a narrower angle gives a
    // larger one and magnifies.
    const float focus = 1.0f / std::tan(verticalDegrees * DegreesToRadians * 0.5f);
    Matrix4 result;
    // A new matrix is the identity; its last 1 would otherwise be added to w.
    result.m.fill(0.0f);
    result.At(0, 0) = focus / aspect;
    result.At(1, 1) = focus;
    // With near 1 and far 3 these two terms are -2 and -3: z = -1 gives (2 - 3) / 1 = -1, and z =
    // -3 gives (6 - 3) / 3 = 1.
    result.At(2, 2) = (far + near) / (near - far);
    result.At(2, 3) = 2.0f * far * near / (near - far);
    // Makes w equal to -z, the distance in front of the eye; it is negative for points behind.
    result.At(3, 2) = -1.0f;
    return result;
}

Matrix4 Matrix4::Orthographic(float left, float right, float bottom, float top, float near, float far)
{
    // The identity's last row stays, so w remains 1. With left 0 and right 800, x = 0 goes to -1
    // and x = 800 to 1.
    Matrix4 result;
    result.At(0, 0) = 2.0f / (right - left);
    result.At(1, 1) = 2.0f / (top - bottom);
    result.At(2, 2) = -2.0f / (far - near);
    result.At(0, 3) = -(right + left) / (right - left);
    result.At(1, 3) = -(top + bottom) / (top - bottom);
    result.At(2, 3) = -(far + near) / (far - near);
    return result;
}

Vector3 Matrix4::TransformPoint(Vector3 p) const
{
    return {m[0] * p.x + m[4] * p.y + m[8] * p.z + m[12], m[1] * p.x + m[5] * p.y + m[9] * p.z + m[13],
        m[2] * p.x + m[6] * p.y + m[10] * p.z + m[14]};
}

Vector3 Matrix4::TransformDirection(Vector3 d) const
{
    return {m[0] * d.x + m[4] * d.y + m[8] * d.z, m[1] * d.x + m[5] * d.y + m[9] * d.z,
        m[2] * d.x + m[6] * d.y + m[10] * d.z};
}

Vector3 Matrix4::Project(Vector3 p, float* w) const
{
    const float divisor = m[3] * p.x + m[7] * p.y + m[11] * p.z + m[15];
    if (w)
        *w = divisor;
    return TransformPoint(p) / divisor;
}

Matrix4 Matrix4::Inverse() const
{
    // Gauss-Jordan in double precision; matrices are inverted a few times a frame at most.
    std::array<std::array<double, 8>, 4> rows{};
    // The left four columns take this matrix and the right four the identity; each step below
    // changes both halves alike.
    for (int row = 0; row < 4; ++row) {
        for (int column = 0; column < 4; ++column)
            rows[row][column] = At(row, column);
        rows[row][4 + row] = 1.0;
    }
    for (int column = 0; column < 4; ++column) {
        // The largest entry left in the column becomes the pivot, which avoids a zero on the
        // diagonal and keeps rounding errors small.
        int pivot = column;
        for (int row = column + 1; row < 4; ++row) {
            if (std::abs(rows[row][column]) > std::abs(rows[pivot][column]))
                pivot = row;
        }
        // Negated so that not-a-number also counts as having no inverse.
        if (!(std::abs(rows[pivot][column]) > 1e-30))
            return {};
        std::swap(rows[pivot], rows[column]);
        // Copied first, because the loop overwrites the very cell it comes from; `factor` below is
        // copied for the same reason.
        const double divisor = rows[column][column];
        for (double& value : rows[column])
            value /= divisor;
        for (int row = 0; row < 4; ++row) {
            if (row == column)
                continue;
            const double factor = rows[row][column];
            for (int i = 0; i < 8; ++i)
                rows[row][i] -= factor * rows[column][i];
        }
    }
    // The left half is now the identity, so the right half holds the inverse.
    Matrix4 result;
    for (int row = 0; row < 4; ++row) {
        for (int column = 0; column < 4; ++column)
            result.At(row, column) = static_cast<float>(rows[row][4 + column]);
    }
    return result;
}

Matrix4 operator*(const Matrix4& a, const Matrix4& b)
{
    // Entry by entry, row of `a` times column of `b`, so for column vectors `b` acts first.
    Matrix4 result;
    for (int column = 0; column < 4; ++column) {
        for (int row = 0; row < 4; ++row) {
            result.At(row, column) = a.At(row, 0) * b.At(0, column) + a.At(row, 1) * b.At(1, column)
                + a.At(row, 2) * b.At(2, column) + a.At(row, 3) * b.At(3, column);
        }
    }
    return result;
}

} // namespace Engine
