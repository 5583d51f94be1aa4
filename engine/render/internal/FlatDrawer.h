#pragma once

#include "engine/core/Ref.h"
#include "engine/math/Color.h"
#include "engine/math/Vector2.h"
#include "engine/math/Vector3.h"
#include "engine/render/Renderer.h"

#include <cstdint>
#include <span>
#include <vector>

namespace Engine {

class Material;
class Shaders;
class Texture;

/// Draws flat things that are made anew for each picture: the interface and lines for developers. What follows with the
/// same look goes into one call.
class FlatDrawer {
public:
    explicit FlatDrawer(Shaders& shaders);
    ~FlatDrawer();
    FlatDrawer(const FlatDrawer&) = delete;

    struct Vertex {
        Vector3 position;
        Vector2 textureCoordinate;
        uint32_t color;
        float edge; // see `UiVertex`
        Vector2 maskCoordinate;

        static uint32_t ToBytes(Color color);
    };

    /// `mask`: a picture by whose alpha they are cut.
    void AddTriangles(const Material& material, const Texture* texture, std::span<const Vertex> vertices,
        std::span<const uint32_t> indices, const Texture* mask = nullptr);
    void AddSurface(std::span<const Vector3> corners, std::span<const uint32_t> triangles, Color color);
    void AddLine(Vector3 from, Vector3 to, Color color);
    /// Draws what was added, in order, through the camera whose frame data is bound. `behindThings`: what is nearer
    /// covers it.
    void Draw(bool behindThings, Renderer::Statistics& statistics);

private:
    struct Batch {
        const Material* material;
        const Texture* texture;
        const Texture* mask;
        size_t first;
        size_t count;
        bool isLines;
    };
    void Add(const Material& material, const Texture* texture, const Texture* mask, bool isLines,
        std::span<const Vertex> added, std::span<const uint32_t> addedIndices);

    Shaders& shaders;
    Ref<Material> lineMaterial;
    std::vector<Vertex> vertices;
    std::vector<uint32_t> indices;
    std::vector<Batch> batches;

    unsigned vertexArray = 0;
    unsigned vertexBuffer = 0;
    unsigned indexBuffer = 0;
};

} // namespace Engine
