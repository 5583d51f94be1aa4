#pragma once

#include "engine/math/Color.h"
#include "engine/math/Matrix4.h"
#include "engine/math/Rect.h"
#include "engine/math/Vector2.h"
#include "engine/math/Vector3.h"

#include <cstdint>
#include <span>
#include <vector>

namespace Engine {
class Mesh;
}

/// Collects textured, coloured quads and writes them into a mesh.
class MeshBuilder {
public:
    void Clear();
    void Combine(const MeshBuilder& source);
    void Combine(std::span<const MeshBuilder* const> sources);
    /// Copies the lists into the mesh.
    void ApplyToMesh(Engine::Mesh& mesh) const;

    /// `size` is half the width and height; a flipped quad faces the other way.
    void AddQuad(const Engine::Matrix4& world, Engine::Vector2 size, const Engine::Rect& textureCoords,
        Engine::Color color, bool flip = false);
    /// A quad in `color`, scaled by `edgeWidth`, in a ring of `edgeColor`.
    void AddInsetQuad(const Engine::Matrix4& world, Engine::Vector2 size, const Engine::Rect& textureCoords,
        Engine::Color color, Engine::Color edgeColor, float edgeWidth, bool flip = false);
    void TransformVertices(const Engine::Matrix4& world);

    // One texture coordinate and colour per vertex, three indices per triangle.
    std::vector<Engine::Vector3> vertices;
    std::vector<Engine::Vector2> uvs;
    std::vector<Engine::Color> colors;
    std::vector<uint32_t> triangles;

private:
    void AddCorners(const Engine::Matrix4& world, Engine::Vector2 size, const Engine::Rect& textureCoords,
        Engine::Color color, float scale = 1.0f);
    void AddTriangles(size_t base, std::span<const uint32_t> indices);
};
