/*
 * Keeps a mesh's copy on the card and draws many instances of it in one call. Of is the way in: it
 * makes the copy when there is none for the current context, uploads when the mesh's revision has
 * moved on, and returns it ready for Draw. Upload packs the vertices, joins the sub-meshes into
 * one index buffer and records the range of each. The instance data is not kept here: the caller
 * binds its buffer before Draw.
 */
#include "engine/render/internal/GpuMesh.h"

#include "engine/math/Numbers.h"
#include "engine/render/Mesh.h"
#include "engine/render/internal/GpuContext.h"

#include <GLES3/gl3.h>
#include <algorithm>

namespace Engine {

namespace {

// Shaders/World.glsl names the same places.
enum Place : GLuint { PositionPlace, NormalPlace, ColorPlace, TexturePlace, RowPlace, TintPlace = RowPlace + 3 };

// One interleaved vertex as the card reads it. The fourth byte of the normal is only padding,
// which keeps the following fields aligned to four bytes.
struct Vertex {
    Vector3 position;
    std::array<int8_t, 4> normal;
    std::array<uint8_t, 4> color;
    Vector2 textureCoordinate;
};

std::array<uint8_t, 4> ToBytes(Color color)
{
    const auto part = [](float value) { return static_cast<uint8_t>(Clamp01(value) * 255.0f + 0.5f); };
    return {part(color.r), part(color.g), part(color.b), part(color.a)};
}

std::array<int8_t, 4> ToSignedBytes(Vector3 normal)
{
    // Scaling by 127 keeps both ends symmetric: 1 becomes 127 and -1 becomes -127. The cast cuts
    // towards zero, so 0.5 gives 63. Without the clamp, a normal longer than 1 could overflow the
    // byte.
    const auto part = [](float value) { return static_cast<int8_t>(std::clamp(value, -1.0f, 1.0f) * 127.0f); };
    return {part(normal.x), part(normal.y), part(normal.z), 0};
}

const void* Offset(size_t bytes)
{
    return reinterpret_cast<const void*>(bytes);
}

} // namespace

MeshInstance MeshInstance::From(const Matrix4& placement, Color tint)
{
    // The matrix is stored column by column, so every fourth element makes a row, with the
    // translation (m[12], m[13], m[14]) at the row ends. The bottom row is not sent, so the
    // placement must be affine.
    const std::array<float, 16>& m = placement.m;
    return {{m[0], m[4], m[8], m[12], m[1], m[5], m[9], m[13], m[2], m[6], m[10], m[14]}, ToBytes(tint)};
}

GpuMesh::GpuMesh()
    : context(GpuContext::Current())
{
    glGenVertexArrays(1, &vertexArray);
    glGenBuffers(1, &vertexBuffer);
    glGenBuffers(1, &indexBuffer);
}

GpuMesh::~GpuMesh()
{
    // Names of a lost context may by now stand for other objects in the new one, and deleting them
    // would destroy those.
    if (context != GpuContext::Current())
        return;
    glDeleteVertexArrays(1, &vertexArray);
    glDeleteBuffers(1, &vertexBuffer);
    glDeleteBuffers(1, &indexBuffer);
}

const GpuMesh& GpuMesh::Of(const Mesh& mesh)
{
    std::unique_ptr<GpuMesh>& present = mesh.onCard;
    // A new copy has an empty revision, which equals no number, so the check below is sure to
    // upload it.
    if (!present || present->context != GpuContext::Current())
        present.reset(new GpuMesh());
    if (present->revision != mesh.Revision())
        present->Upload(mesh);
    return *present;
}

void GpuMesh::Upload(const Mesh& mesh)
{
    std::vector<Vertex> vertices(mesh.Vertices().size());
    for (size_t i = 0; i < vertices.size(); ++i) {
        // Normals, colours and texture coordinates may be missing or shorter than the positions;
        // the gaps are filled with up, white and zero.
        vertices[i] = {mesh.Vertices()[i], ToSignedBytes(i < mesh.Normals().size() ? mesh.Normals()[i] : Vector3::Up),
            ToBytes(i < mesh.Colors().size() ? mesh.Colors()[i] : Color::White),
            i < mesh.TextureCoordinates().size() ? mesh.TextureCoordinates()[i] : Vector2::Zero};
    }
    // With 65535 vertices the highest index is 65534, which fits in 16 bits. From 65536 on, 32-bit
    // indices are used, and Draw must choose the same width.
    wideIndices = vertices.size() > 0xFFFF;
    std::vector<uint32_t> indices;
    ranges.clear();
    for (int i = 0; i < mesh.SubMeshCount(); ++i) {
        // The range starts where the indices of the earlier sub-meshes end, so it is recorded
        // before its own are appended.
        ranges.push_back({indices.size(), mesh.Triangles(i).size()});
        indices.insert(indices.end(), mesh.Triangles(i).begin(), mesh.Triangles(i).end());
    }

    const GLenum usage = mesh.oftenChanged ? GL_DYNAMIC_DRAW : GL_STATIC_DRAW;
    glBindVertexArray(vertexArray);
    glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(vertices.size() * sizeof(Vertex)), vertices.data(), usage);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
    if (wideIndices) {
        glBufferData(
            GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * sizeof(uint32_t)), indices.data(), usage);
    } else {
        const std::vector<uint16_t> narrow(indices.begin(), indices.end());
        glBufferData(
            GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(narrow.size() * sizeof(uint16_t)), narrow.data(), usage);
    }

    const auto attribute = [](GLuint place, GLint size, GLenum type, GLboolean normalized, size_t offset) {
        glEnableVertexAttribArray(place);
        glVertexAttribPointer(place, size, type, normalized, sizeof(Vertex), Offset(offset));
    };
    attribute(PositionPlace, 3, GL_FLOAT, GL_FALSE, offsetof(Vertex, position));
    attribute(NormalPlace, 3, GL_BYTE, GL_TRUE, offsetof(Vertex, normal));
    attribute(ColorPlace, 4, GL_UNSIGNED_BYTE, GL_TRUE, offsetof(Vertex, color));
    attribute(TexturePlace, 2, GL_FLOAT, GL_FALSE, offsetof(Vertex, textureCoordinate));
    // A divisor of 1 moves these attributes on once per instance instead of once per vertex. Their
    // pointers are set in Draw, because they depend on the first instance.
    for (GLuint place = RowPlace; place <= TintPlace; ++place) {
        glEnableVertexAttribArray(place);
        glVertexAttribDivisor(place, 1);
    }
    revision = mesh.Revision();
}

void GpuMesh::Draw(int subMesh, size_t first, size_t count) const
{
    const Range& range = ranges[static_cast<size_t>(subMesh)];
    if (range.count == 0 || count == 0)
        return;
    glBindVertexArray(vertexArray);
    // The first instance is chosen by shifting the attribute pointers. An instance takes 52 bytes,
    // so with first = 10 the data starts at byte 520 and row 1 at byte 536.
    const size_t start = first * sizeof(MeshInstance);
    for (GLuint row = 0; row < 3; ++row) {
        // This call captures the buffer bound to GL_ARRAY_BUFFER at this moment, so the instance
        // buffer has to be bound before Draw.
        glVertexAttribPointer(RowPlace + row, 4, GL_FLOAT, GL_FALSE, sizeof(MeshInstance),
            Offset(start + offsetof(MeshInstance, rows) + row * 4 * sizeof(float)));
    }
    glVertexAttribPointer(
        TintPlace, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(MeshInstance), Offset(start + offsetof(MeshInstance, tint)));
    glDrawElementsInstanced(GL_TRIANGLES, static_cast<GLsizei>(range.count),
        wideIndices ? GL_UNSIGNED_INT : GL_UNSIGNED_SHORT,
        Offset(range.first * (wideIndices ? sizeof(uint32_t) : sizeof(uint16_t))), static_cast<GLsizei>(count));
}

} // namespace Engine
