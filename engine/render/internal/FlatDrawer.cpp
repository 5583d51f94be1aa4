/*
 * Gathers vertices and indices on the CPU, then uploads and draws them all in one go. The Add
 * methods append to shared arrays and extend the last batch when the look is unchanged, else they
 * open a new one. Draw sends both arrays to the card, issues one call per batch in the order of
 * adding, and empties everything for the next round. Batches hold plain pointers, so materials and
 * textures must stay alive from the adding until Draw.
 */
#include "engine/render/internal/FlatDrawer.h"

#include "engine/math/Numbers.h"
#include "engine/render/Material.h"
#include "engine/render/internal/GpuContext.h"
#include "engine/render/internal/GpuTexture.h"
#include "engine/render/internal/Shaders.h"

#include <GLES3/gl3.h>
#include <algorithm>
#include <array>

namespace Engine {

namespace {

// As in Shaders/World.glsl, so that any shader can draw flat things too.
enum Place : GLuint {
    PositionPlace = 0,
    NormalPlace = 1,
    ColorPlace = 2,
    TexturePlace = 3,
    RowPlace = 4,
    TintPlace = 7,
    EdgePlace = 8,
    MaskPlace = 9
};

const void* Offset(size_t bytes)
{
    return reinterpret_cast<const void*>(bytes);
}

} // namespace

uint32_t FlatDrawer::Vertex::ToBytes(Color color)
{
    // Adding 0.5 rounds to the nearest byte: 0.5 becomes 127.5 + 0.5 = 128. Red sits in the lowest
    // bits, so on a little-endian machine the bytes lie in memory as r, g, b, a, the order in
    // which the colour attribute reads them.
    const auto part = [](float value) { return static_cast<uint32_t>(Clamp01(value) * 255.0f + 0.5f); };
    return part(color.r) | part(color.g) << 8 | part(color.b) << 16 | part(color.a) << 24;
}

FlatDrawer::FlatDrawer(Shaders& shaders)
    : shaders(shaders)
    , lineMaterial(MakeRef<Material>("Interface"))
{
    glGenVertexArrays(1, &vertexArray);
    glGenBuffers(1, &vertexBuffer);
    glGenBuffers(1, &indexBuffer);
    glBindVertexArray(vertexArray);
    glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
    // The vertex array remembers this binding, so it must be bound before. Draw relies on that and
    // never binds the index buffer itself.
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
    const auto attribute = [](GLuint place, GLint size, GLenum type, GLboolean normalized, size_t offset) {
        glEnableVertexAttribArray(place);
        glVertexAttribPointer(place, size, type, normalized, sizeof(Vertex), Offset(offset));
    };
    attribute(PositionPlace, 3, GL_FLOAT, GL_FALSE, offsetof(Vertex, position));
    attribute(ColorPlace, 4, GL_UNSIGNED_BYTE, GL_TRUE, offsetof(Vertex, color));
    attribute(TexturePlace, 2, GL_FLOAT, GL_FALSE, offsetof(Vertex, textureCoordinate));
    attribute(EdgePlace, 1, GL_FLOAT, GL_FALSE, offsetof(Vertex, edge));
    attribute(MaskPlace, 2, GL_FLOAT, GL_FALSE, offsetof(Vertex, maskCoordinate));
}

FlatDrawer::~FlatDrawer()
{
    glDeleteVertexArrays(1, &vertexArray);
    glDeleteBuffers(1, &vertexBuffer);
    glDeleteBuffers(1, &indexBuffer);
}

void FlatDrawer::Add(const Material& material, const Texture* texture, const Texture* mask, bool isLines,
    std::span<const Vertex> added, std::span<const uint32_t> addedIndices)
{
    // Only the last batch is compared, since joining an earlier one would change the drawing
    // order. Materials and textures are compared by address: two equal materials still make two
    // batches.
    const bool continues = !batches.empty() && batches.back().material == &material && batches.back().texture == texture
        && batches.back().mask == mask && batches.back().isLines == isLines;
    // The batch starts at the present end of the indices, so it has to be opened before the new
    // ones are appended.
    if (!continues)
        batches.push_back({&material, texture, mask, indices.size(), 0, isLines});
    // Callers count their indices from 0, while all vertices share one buffer. With 4 vertices
    // already there, indices 0, 1, 2 become 4, 5, 6.
    const auto first = static_cast<uint32_t>(vertices.size());
    vertices.insert(vertices.end(), added.begin(), added.end());
    for (const uint32_t index : addedIndices)
        indices.push_back(first + index);
    batches.back().count += addedIndices.size();
}

void FlatDrawer::AddTriangles(const Material& material, const Texture* texture, std::span<const Vertex> added,
    std::span<const uint32_t> addedIndices, const Texture* mask)
{
    Add(material, texture, mask, false, added, addedIndices);
}

void FlatDrawer::AddSurface(std::span<const Vector3> corners, std::span<const uint32_t> triangles, Color color)
{
    std::vector<Vertex> added;
    for (const Vector3 corner : corners)
        added.push_back({corner, {}, Vertex::ToBytes(color), 0.5f});
    // Surfaces and lines share a material, but the line flag still keeps them in separate batches.
    Add(*lineMaterial, nullptr, nullptr, false, added, triangles);
}

void FlatDrawer::AddLine(Vector3 from, Vector3 to, Color color)
{
    const uint32_t bytes = Vertex::ToBytes(color);
    Add(*lineMaterial, nullptr, nullptr, true, std::array<Vertex, 2>{{{from, {}, bytes, 0.5f}, {to, {}, bytes, 0.5f}}},
        std::array<uint32_t, 2>{0, 1});
}

void FlatDrawer::Draw(bool behindThings, Renderer::Statistics& statistics)
{
    if (batches.empty())
        return;
    glBindVertexArray(vertexArray);
    // Unlike the index buffer, this binding is not part of the vertex array, so it is made again
    // before the upload.
    glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
    glBufferData(
        GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(vertices.size() * sizeof(Vertex)), vertices.data(), GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * sizeof(uint32_t)), indices.data(),
        GL_STREAM_DRAW);
    // One copy, where its corners are.
    glVertexAttrib3f(NormalPlace, 0.0f, 1.0f, 0.0f);
    // These attributes have no array enabled, so each vertex gets the constant value. The
    // comparisons yield 1 or 0: row 0 is (1, 0, 0, 0), row 1 is (0, 1, 0, 0), which together make
    // an identity placement.
    for (GLuint row = 0; row < 3; ++row)
        glVertexAttrib4f(RowPlace + row, row == 0, row == 1, row == 2, 0.0f);
    glVertexAttrib4f(TintPlace, 1.0f, 1.0f, 1.0f, 1.0f);

    if (behindThings)
        glEnable(GL_DEPTH_TEST);
    else
        glDisable(GL_DEPTH_TEST);
    // Flat things are tested against depth at most, but never write it, so one does not hide
    // another that is added later. Both sides of a triangle show. These settings stay in force
    // after the return.
    glDepthMask(GL_FALSE);
    glDisable(GL_CULL_FACE);
    glEnable(GL_BLEND);
    for (const Batch& batch : batches) {
        const ShaderProgram* const program = shaders.Find(
            batch.material->shader, {.withTexture = batch.texture != nullptr, .withMask = batch.mask != nullptr});
        // Without a program the batch is left out of this picture and is cleared below with the
        // rest.
        if (!program)
            continue;
        SetBlending(batch.material->blending);
        program->Use();
        program->SetProperties(*batch.material);
        if (batch.texture)
            program->SetMainTexture(*batch.texture);
        if (batch.mask)
            program->SetMaskTexture(*batch.mask);
        glBindVertexArray(vertexArray);
        // The last argument is a byte offset into the index buffer: a batch that starts at index 6
        // begins at byte 24.
        glDrawElements(batch.isLines ? GL_LINES : GL_TRIANGLES, static_cast<GLsizei>(batch.count), GL_UNSIGNED_INT,
            Offset(batch.first * sizeof(uint32_t)));
        ++statistics.drawCalls;
        statistics.triangles += batch.isLines ? 0 : batch.count / 3;
    }
    // Clearing keeps the vectors' memory, so later pictures of similar size need no new
    // allocation.
    vertices.clear();
    indices.clear();
    batches.clear();
}

} // namespace Engine
