/*
 * Turns a tree of parts into a chain of meshes, the finest first, each holding the next coarser
 * one. The parts are baked once roughly to learn how large the mesh is, then once more for each
 * fineness, since that size decides how many corners a small part gets. Each bake walks the tree
 * from the top, hands every shape's matrix down to its inner parts and gathers all triangles in
 * one builder. Scaling comes after baking, so that all measures inside a bake are in the recipe's
 * own units.
 */
#include "engine/render/MeshRecipe.h"

#include "engine/math/Numbers.h"
#include "engine/render/Mesh.h"
#include "engine/render/internal/MeshBuilder.h"
#include "engine/types/TypeDescription.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <fmt/format.h>
#include <stdexcept>

namespace Engine {

namespace {

/// How finely a form of the mesh is made.
struct Fineness {
    int segments; // round a part as large as the mesh
    int ballSegments; // balls have them both ways
    int boxSteps; // of a bevel
    int outlineSteps;
    bool withDetails;
};

// The finest for pictures and graphics cards, the others for small things and machines without a card.
constexpr std::array<Fineness, 4> Forms = {
    {{64, 32, 3, 3, true}, {20, 18, 1, 1, true}, {11, 11, 1, 0, true}, {7, 7, 0, 0, false}}};
// Also holds for a part whose `sides` is 0, so no round shape falls below five.
constexpr int FewestSegments = 5;
// Caps only what a part asks for by `sides`.
constexpr int MostSides = 128;
/// Of the shapes in a mesh, repeats and stripes counted. More come from a slip of the pen, and would eat the memory.
constexpr int64_t MostShapes = 5000;
/// Marks the corners of painted parts: the least that a byte can lack, so nobody sees it.
constexpr float PaintedAlpha = 254.0f / 255.0f;

// Good for one bake: the builder and the count of shapes begin empty and are never reset. It keeps
// a reference to the fineness, which must outlive it.
class Baker {
public:
    Baker(const Fineness& fineness, float meshRadius)
        : fineness(fineness)
        , meshRadius(meshRadius)
    {
    }

    void Add(const MeshPart& part, const Matrix4& surroundings)
    {
        // Leaving here drops the inner parts too. A part with both marks appears in no form.
        if (fineness.withDetails ? part.isStandIn : part.isDetail)
            return;
        const MeshRepeat once;
        const MeshRepeat& repeat = part.repeat ? *part.repeat : once;
        const Matrix4 own = Matrix4::Placement(part.at, Quaternion::Euler(part.turn), Vector3::One);
        for (int i = 0; i < repeat.count; ++i) {
            const auto times = static_cast<float>(i);
            // Copy 0 stays where the part is. With a turn of 90 degrees about y and a count of 4,
            // the copies stand at 0, 90, 180 and 270 degrees.
            const Matrix4 copy =
                Matrix4::Placement(repeat.step * times, Quaternion::Euler(repeat.turn * times), Vector3::One);
            for (const float x : {1.0f, -1.0f}) {
                for (const float z : {1.0f, -1.0f}) {
                    // The unmirrored pass always runs; both flags together give four copies, the
                    // fourth across the corner.
                    if ((x < 0.0f && !part.mirrorX) || (z < 0.0f && !part.mirrorZ))
                        continue;
                    const Matrix4 mirror = Matrix4::Placement(Vector3::Zero, Quaternion::Identity, {x, 1.0f, z});
                    // Read from the right: the part's own place, then the repeat, then the mirror,
                    // then the surroundings. So a whole row of repeats is mirrored, not each copy
                    // in its place.
                    AddOnce(part, surroundings * mirror * copy * own);
                }
            }
        }
    }

    MeshBuilder builder;

private:
    int Segments(const MeshPart& part, int most, float radius) const
    {
        // Small parts show fewer corners.
        const float share = std::sqrt(std::clamp(radius / std::max(meshRadius, 0.001f), 0.05f, 1.0f));
        // A part a quarter as large as the mesh gets half the segments, 32 of 64. `sides` can only
        // raise the number.
        return std::max(
            RoundToInt(static_cast<float>(most) * share), std::clamp(part.sides, FewestSegments, MostSides));
    }

    void AddOnce(const MeshPart& part, const Matrix4& placement)
    {
        // Groups and mirrored copies count as well, and 9 stripes make 10. The check comes before
        // the builder gets the shape, so an absurd number of stripes is never built.
        shapeCount += 1 + static_cast<int64_t>(std::max(part.stripes, 0));
        if (shapeCount > MostShapes)
            throw std::length_error(fmt::format("has more than {} shapes, repeats and stripes", MostShapes));
        MeshBuilder::Paint paint = {
            part.color, part.topColor.value_or(part.color), std::max(part.stripes, 0), part.stripeColor};
        // Only the two ends are marked; the stripe colour keeps its alpha.
        if (part.isPainted)
            paint.bottom.a = paint.top.a = PaintedAlpha;
        const Vector3 size = part.size;
        const auto raised = [&](float height) {
            return placement * Matrix4::Placement({0.0f, height, 0.0f}, Quaternion::Identity, Vector3::One);
        };
        switch (part.shape) {
        case MeshShape::Group:
            break;
        // The box is built round its middle, so it is raised by half its height to stand on the
        // part's origin.
        case MeshShape::Box:
            // A bevel that nobody can see at this size costs 32 triangles.
            builder.AddBox(raised(size.y * 0.5f), size, part.bevel,
                part.bevel < meshRadius * 0.04f ? std::min(fineness.boxSteps, 1) : fineness.boxSteps, paint);
            break;
        case MeshShape::Ball:
            builder.AddEllipsoid(placement, size,
                Segments(part, fineness.ballSegments, std::max({size.x, size.y, size.z}) * 0.5f), paint);
            break;
        case MeshShape::Cylinder: {
            // A lathe is round, so depth comes from squeezing z: width 2 and depth 1 give a factor
            // of 0.5.
            const Matrix4 flattened =
                placement * Matrix4::Placement(Vector3::Zero, Quaternion::Identity, {1.0f, 1.0f, size.z / size.x});
            const float radius = size.x * 0.5f;
            // The outline starts and ends on the axis, which closes both ends. A width of 2, a
            // height of 3 and a taper of 0.5 give (0,0), (1,0), (0.5,3), (0,3).
            builder.AddLathe(flattened, {{0, 0}, {radius, 0}, {radius * part.taper, size.y}, {0, size.y}}, part.bevel,
                fineness.outlineSteps, Segments(part, fineness.segments, radius), 50.0f, paint);
            break;
        }
        case MeshShape::Lathe: {
            // The widest point of the outline decides how finely it is turned.
            float radius = 0.0f;
            for (const Vector2 point : part.outline)
                radius = std::max(radius, point.x);
            builder.AddLathe(placement, part.outline, part.bevel, fineness.outlineSteps,
                Segments(part, fineness.segments, radius), 50.0f, paint);
            break;
        }
        case MeshShape::Tube:
            builder.AddTube(placement, part.path, size.x * 0.5f, size.x * 0.5f * part.taper,
                Segments(part, fineness.segments, size.x * 0.5f), paint);
            break;
        }
        // The placement holds this copy's repeat and mirror, so inner parts are added again for
        // each copy: a count of 4 with `mirrorX` adds them 8 times.
        for (const MeshPart& inner : part.parts)
            Add(inner, placement);
    }

    const Fineness& fineness;
    float meshRadius;
    int64_t shapeCount = 0;
};

// Normals can stay as they are, because one factor for all axes does not tilt a surface.
// SetVertices renews the bounds.
void Resize(Mesh& mesh, float scale)
{
    std::vector<Vector3> vertices = mesh.Vertices();
    for (Vector3& vertex : vertices)
        vertex *= scale;
    mesh.SetVertices(std::move(vertices));
}

} // namespace

Ref<Mesh> MeshRecipe::Build(const std::string& name) const
{
    const auto bake = [this](const Fineness& fineness, float radius) {
        Baker baker(fineness, radius);
        for (const MeshPart& part : parts)
            baker.Add(part, {});
        return baker.builder.Build();
    };
    // The 0.5 is only a first assumption: it affects how finely shapes are cut, and hardly their
    // extent. The result is half the diagonal of the bounds.
    const float radius = bake(Forms.back(), 0.5f)->Bounds().extents.Length();
    Ref<Mesh> finest;
    Ref<Mesh> last;
    for (const Fineness& fineness : Forms) {
        const Ref<Mesh> form = bake(fineness, radius);
        form->SetName(name);
        if (scale != 1.0f)
            Resize(*form, scale);
        if (!finest) {
            finest = form;
        } else {
            // Forms that save next to nothing only cost memory.
            if (form->Triangles().size() * 5 > last->Triangles().size() * 4 || form->Triangles().empty())
                continue;
            // All forms share the finest one's bounds, so the box does not jump when a coarser
            // form takes over. This must follow Resize, which sets the bounds anew.
            form->SetBounds(finest->Bounds());
            last->coarser = form;
        }
        // Skipped forms don't get here, so the next one is compared with the last that was kept:
        // after 900 indices, 720 are few enough and 723 are not.
        last = form;
    }
    return finest;
}

void MeshRepeat::Describe(TypeDescription<MeshRepeat>& type)
{
    type.Stored<&MeshRepeat::count>("count").Stored<&MeshRepeat::step>("step").Stored<&MeshRepeat::turn>("turn");
}

// `parts` holds this same type, which is how parts nest to any depth.
void MeshPart::Describe(TypeDescription<MeshPart>& type)
{
    type.Stored<&MeshPart::shape>("shape")
        .Stored<&MeshPart::at>("at")
        .Stored<&MeshPart::turn>("turn")
        .Stored<&MeshPart::size>("size")
        .Stored<&MeshPart::bevel>("bevel")
        .Stored<&MeshPart::taper>("taper")
        .Stored<&MeshPart::outline>("outline")
        .Stored<&MeshPart::path>("path")
        .Stored<&MeshPart::sides>("sides")
        .Stored<&MeshPart::color>("color")
        .Stored<&MeshPart::topColor>("topColor")
        .Stored<&MeshPart::stripes>("stripes")
        .Stored<&MeshPart::stripeColor>("stripeColor")
        .Stored<&MeshPart::isPainted>("isPainted")
        .Stored<&MeshPart::mirrorX>("mirrorX")
        .Stored<&MeshPart::mirrorZ>("mirrorZ")
        .Stored<&MeshPart::repeat>("repeat")
        .Stored<&MeshPart::isDetail>("isDetail")
        .Stored<&MeshPart::isStandIn>("isStandIn")
        .Stored<&MeshPart::parts>("parts");
}

void MeshRecipe::Describe(TypeDescription<MeshRecipe>& type)
{
    type.Stored<&MeshRecipe::scale>("scale").Stored<&MeshRecipe::parts>("parts");
}

// A new shape needs its name here and its case in AddOnce.
void Describe(TypeDescription<MeshShape>& type)
{
    type.Value(MeshShape::Group, "Group")
        .Value(MeshShape::Box, "Box")
        .Value(MeshShape::Ball, "Ball")
        .Value(MeshShape::Cylinder, "Cylinder")
        .Value(MeshShape::Lathe, "Lathe")
        .Value(MeshShape::Tube, "Tube");
}

} // namespace Engine
