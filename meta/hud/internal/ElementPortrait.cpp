/*
 * Draws a small picture of an object on the CPU. The triangles of its meshes are posed and lit at
 * their vertices, scaled to fit a square grid of samples, and painted one by one, with the nearest
 * surface winning at each sample. The grid is finer than the texture; at the end each block of
 * samples is mixed into one pixel, whose alpha is the part that was covered. Fitting must come
 * before painting, which indexes the grid by position without checking bounds.
 */
#include "meta/hud/internal/ElementPortrait.h"

#include "engine/math/Numbers.h"
#include "engine/render/MeshDrawer.h"
#include "engine/render/MeshRecipe.h"
#include "engine/render/Texture.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "level/world/HoleObjectRotationForGoalIcon.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <limits>

namespace Client::Quarlow {

using Engine::Quaternion;

namespace {

constexpr float PosePitch = -24.0f; // degrees
constexpr float PoseYaw = 145.0f;
// Left, up and back towards the eye. Its length is about 1, so its dot product with a unit normal
// is the cosine of the angle between them.
constexpr Vector3 TowardsLight = {-0.42f, 0.64f, -0.64f};
constexpr float BrightnessInShade = 0.62f;
// Above 1, so full light can push a colour over the top; `MixPixel` clamps it after averaging.
constexpr float BrightnessInLight = 1.08f;
constexpr float FilledPart = 0.94f; // of the side
/// Along each side of a pixel, for soft edges.
constexpr int SamplesPerPixel = 2;
// Also marks a sample that no triangle has reached.
constexpr float Far = std::numeric_limits<float>::infinity();

/// A lit point; the eye looks along z.
struct Point {
    Vector3 position;
    Vector3 color;
};

struct Sample {
    float depth = Far;
    Vector3 color;
};

/// Three corners for each triangle.
std::vector<Point> PoseTriangles(const SceneObject& objectTemplate)
{
    const auto own = objectTemplate.Find<KorvaneModules::Quarlow::HoleObjectRotationForGoalIcon>();
    // An object's own rotation replaces the usual pose entirely. Otherwise the yaw, as the
    // right-hand factor, acts first, and the pitch then tips the turned object.
    const Quaternion pose =
        own ? own->Rotation() : Quaternion::Euler({PosePitch, 0.0f, 0.0f}) * Quaternion::Euler({0.0f, PoseYaw, 0.0f});
    std::vector<Point> corners;
    for (const auto& drawer : objectTemplate.FindAllBelow<Engine::MeshDrawer>(Engine::Search::All)) {
        if (!drawer->mesh || !drawer->GetSceneObject().IsActive())
            continue;
        const Engine::Mesh& mesh = *drawer->mesh;
        const Transform& place = drawer->GetTransform();
        // Normals take only the rotations, while positions below go through the whole transform.
        const Quaternion turn = pose * place.Rotation();
        std::vector<Point> vertices;
        for (size_t i = 0; i < mesh.Vertices().size(); ++i) {
            // A mesh without normals gets an even, middling light: halfway between 0.62 and 1.08,
            // so 0.85.
            const float facing = mesh.Normals().empty() ? 0.5f : Dot(turn * mesh.Normals()[i], TowardsLight);
            Engine::Color color = mesh.Colors().empty() ? Engine::Color::White : mesh.Colors()[i];
            // The first material colours the whole mesh, even if it has several submeshes.
            if (!drawer->materials.empty())
                color = Engine::PaintedColor(color, *drawer->materials.front());
            color = color * drawer->tint;
            vertices.push_back({pose * place.ToWorld(mesh.Vertices()[i]),
                Vector3{color.r, color.g, color.b} * Engine::Lerp(BrightnessInShade, BrightnessInLight, facing)});
        }
        for (int subMesh = 0; subMesh < mesh.SubMeshCount(); ++subMesh) {
            // Indices are resolved here, so the result no longer depends on which mesh a corner
            // came from: each run of three is a triangle.
            for (const uint32_t index : mesh.Triangles(subMesh))
                corners.push_back(vertices[index]);
        }
    }
    return corners;
}

/// Into the middle of the square from 0 to `side`.
void Fit(std::vector<Point>& corners, float side)
{
    // Starts inside out, so that the first corner sets both bounds.
    Vector2 min = {Far, Far};
    Vector2 max = {-Far, -Far};
    for (const Point& corner : corners) {
        min = {std::min(min.x, corner.position.x), std::min(min.y, corner.position.y)};
        max = {std::max(max.x, corner.position.x), std::max(max.y, corner.position.y)};
    }
    const Vector2 center = (min + max) * 0.5f;
    // One scale for both axes keeps the proportions. With a side of 255 and an extent of 2 by 1 it
    // is 255 * 0.94 / 2 = 119.85, so the longer extent fills 94 percent. The tiny lower bound
    // prevents a division by 0 when all corners coincide. Depth stays unscaled, as it is only
    // compared.
    const float scale = side * FilledPart / std::max({max.x - min.x, max.y - min.y, 1e-6f});
    for (Point& corner : corners) {
        corner.position.x = (corner.position.x - center.x) * scale + side * 0.5f;
        corner.position.y = (corner.position.y - center.y) * scale + side * 0.5f;
    }
}

/// Twice the area of the triangle; above 0 when it runs clockwise, as one that faces the eye does.
float Area(Vector3 a, Vector3 b, Vector3 c)
{
    // For (0, 0), (0, 1), (1, 0), with y upwards, this is 1 * 1 - 0 * 0 = 1: clockwise, with an
    // area of one half.
    return (b.y - a.y) * (c.x - a.x) - (b.x - a.x) * (c.y - a.y);
}

void PaintTriangle(const Point& a, const Point& b, const Point& c, std::vector<Sample>& samples, int side)
{
    const float area = Area(a.position, b.position, c.position);
    // Drops triangles that face away or are seen edge-on, so the divisions below never meet 0.
    // Written as a negation, it also rejects a NaN.
    if (!(area > 0.0f))
        return;
    const auto [left, right] = std::minmax({a.position.x, b.position.x, c.position.x});
    const auto [bottom, top] = std::minmax({a.position.y, b.position.y, c.position.y});
    // Visits only whole positions within the triangle's bounding box. The margin that `Fit` leaves
    // keeps them inside the grid.
    for (int y = static_cast<int>(std::ceil(bottom)); y <= static_cast<int>(top); ++y) {
        for (int x = static_cast<int>(std::ceil(left)); x <= static_cast<int>(right); ++x) {
            const Vector3 here = {static_cast<float>(x), static_cast<float>(y), 0.0f};
            // Each weight is the share of the triangle opposite that corner: 1 at the corner
            // itself, 0 on the far side. Together they make 1, and a negative one means the sample
            // lies outside. Samples right on an edge count as inside, so neighbouring triangles
            // leave no gap.
            const float ofA = Area(b.position, c.position, here) / area;
            const float ofB = Area(c.position, a.position, here) / area;
            const float ofC = Area(a.position, b.position, here) / area;
            if (ofA < 0.0f || ofB < 0.0f || ofC < 0.0f)
                continue;
            const float depth = a.position.z * ofA + b.position.z * ofB + c.position.z * ofC;
            // A smaller z is nearer to the eye. At equal depth the triangle painted first stays.
            if (Sample& sample = samples[y * side + x]; depth < sample.depth)
                sample = {depth, a.color * ofA + b.color * ofB + c.color * ofC};
        }
    }
}

Engine::Color MixPixel(const std::vector<Sample>& samples, int side, int pixelX, int pixelY)
{
    Vector3 sum;
    float covered = 0.0f;
    for (int y = pixelY * SamplesPerPixel; y < (pixelY + 1) * SamplesPerPixel; ++y) {
        for (int x = pixelX * SamplesPerPixel; x < (pixelX + 1) * SamplesPerPixel; ++x) {
            if (const Sample& sample = samples[y * side + x]; sample.depth < Far) {
                sum = sum + sample.color;
                covered += 1.0f;
            }
        }
    }
    if (covered == 0.0f)
        return Engine::Color::Clear;
    // The colour is averaged over the covered samples alone, so the empty background doesn't
    // darken the edges. With 3 of 4 covered, the colour is a third of the sum and alpha is 0.75.
    return {Engine::Clamp01(sum.x / covered), Engine::Clamp01(sum.y / covered), Engine::Clamp01(sum.z / covered),
        covered / (SamplesPerPixel * SamplesPerPixel)};
}

} // namespace

Ref<Engine::Texture> PaintPortrait(const SceneObject& objectTemplate, int pixels)
{
    const int side = pixels * SamplesPerPixel;
    std::vector<Point> corners = PoseTriangles(objectTemplate);
    // The samples are numbered from 0 to `side - 1`, so that is the span to fit into. Without any
    // triangles nothing is painted and the texture stays clear.
    Fit(corners, static_cast<float>(side - 1));
    std::vector<Sample> samples(side * side);
    for (size_t i = 0; i + 2 < corners.size(); i += 3)
        PaintTriangle(corners[i], corners[i + 1], corners[i + 2], samples, side);

    const auto portrait = MakeRef<Engine::Texture>(pixels, pixels, true);
    for (int y = 0; y < pixels; ++y) {
        for (int x = 0; x < pixels; ++x)
            portrait->SetPixel(x, y, MixPixel(samples, side, x, y));
    }
    portrait->Apply();
    return portrait;
}

} // namespace Client::Quarlow
