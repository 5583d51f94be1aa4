/*
 * Turns the particles that are alive into one mesh, either as a copy of a look for each or as a
 * band along each trail. Both ways collect vertices and indices in a Baking while they walk the
 * particles. Its lists go to the caller's mesh at the end and replace what that held.
 */
#include "engine/math/Numbers.h"
#include "engine/render/Camera.h"
#include "engine/render/Particles.h"
#include "engine/scene/Transform.h"

namespace Engine {

namespace {

struct Baking {
    uint32_t Next() const { return static_cast<uint32_t>(positions.size()); }
    void Add(Vector3 position, Color color, Vector2 coordinate)
    {
        positions.push_back(position);
        colors.push_back(color);
        coordinates.push_back(coordinate);
    }
    // Gives the lists away, so it has to be the last call on a Baking.
    void MoveInto(Mesh& mesh)
    {
        mesh.Clear();
        mesh.SetVertices(std::move(positions));
        mesh.SetColors(std::move(colors));
        mesh.SetTextureCoordinates(std::move(coordinates));
        mesh.SetTriangles(std::move(indices));
    }

    std::vector<Vector3> positions;
    std::vector<Color> colors;
    std::vector<Vector2> coordinates;
    std::vector<uint32_t> indices;
};

} // namespace

void Particles::BakeMesh(Mesh& baked, const Camera& camera) const
{
    const Ref<Mesh> look = mesh ? mesh : Mesh::Of(Primitive::Quad);
    const Quaternion toCamera = camera.GetTransform().Rotation();
    Baking baking;
    for (const Particle& particle : alive) {
        const Quaternion rotation = RotationOf(particle, toCamera);
        const float size = SizeOf(particle);
        const Color color = ColorOf(particle);
        // Comes before the vertices are added, while Next is still the number of this particle's
        // first one. With a look of 4 vertices, index 2 of the second particle becomes 4 + 2 = 6.
        for (const uint32_t index : look->Triangles())
            baking.indices.push_back(baking.Next() + index);
        for (size_t i = 0; i < look->Vertices().size(); ++i) {
            baking.Add(particle.position + rotation * (look->Vertices()[i] * size),
                look->Colors().empty() ? color : color * look->Colors()[i],
                look->TextureCoordinates().empty() ? Vector2::Zero : look->TextureCoordinates()[i]);
        }
    }
    baking.MoveInto(baked);
}

void Particles::BakeTrails(Mesh& baked, const Camera& camera) const
{
    const Vector3 forward = camera.GetTransform().Forward();
    Baking baking;
    for (const Particle& particle : alive) {
        const Color color = ColorOf(particle);
        std::vector<std::pair<Vector3, float>> places = particle.trail;
        // The present place ends the band at full width. With no trail it is the only place, has
        // no direction, and the loop draws nothing.
        places.emplace_back(particle.position, particle.age);
        for (size_t i = 0; places.size() > 1 && i < places.size(); ++i) {
            // It narrows and fades towards its end.
            const float left = 1.0f - InverseLerp(0.0f, trailSeconds, particle.age - places[i].second);
            const Vector3 way = i == 0 ? places[1].first - places[0].first : places[i].first - places[i - 1].first;
            // At right angles to the path and to the view, so the band turns its flat side to the
            // camera.
            const Vector3 side = Cross(way, forward).Normalized() * (SizeOf(particle) * 0.5f * left);
            // Next is read before this pair is added: at the second place of the first trail it is
            // 2, giving the triangles 0, 1, 3 and 0, 3, 2. The first place joins nothing, which
            // keeps the trails of different particles apart.
            if (const uint32_t next = baking.Next(); i > 0)
                baking.indices.insert(baking.indices.end(), {next - 2, next - 1, next + 1, next - 2, next + 1, next});
            baking.Add(places[i].first - side, color.WithAlpha(color.a * left), {0.5f, 0.0f});
            baking.Add(places[i].first + side, color.WithAlpha(color.a * left), {0.5f, 1.0f});
        }
    }
    baking.MoveInto(baked);
}

} // namespace Engine
