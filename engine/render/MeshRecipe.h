#pragma once

#include "engine/core/Ref.h"
#include "engine/math/Color.h"
#include "engine/math/Vector2.h"
#include "engine/math/Vector3.h"
#include "engine/types/TypeInfo.h"

#include <optional>
#include <string>
#include <vector>

namespace Engine {

class Mesh;
class MeshBuilder;
struct Matrix4;

enum class MeshShape {
    Group, // only its own parts
    Box, // `size`, rounded by `bevel`
    Ball, // `size`
    Cylinder, // `size`: width, height, depth; `taper` narrows the top; rounded by `bevel`
    Lathe, // `outline` turned round the y axis; corners rounded by `bevel`
    Tube, // along `path`, `size.x` thick, narrowing by `taper`
};

void Describe(TypeDescription<MeshShape>& type);

/// More copies of a part: each is moved and turned once more round the origin of the part's surroundings.
struct MeshRepeat {
    int32_t count = 1;
    Vector3 step;
    Vector3 turn;

    static void Describe(TypeDescription<MeshRepeat>& type);
};

/// One shape of a mesh, or a group of parts that are placed together.
struct MeshPart {
    MeshShape shape = MeshShape::Group;
    /// Balls lie round this point, everything else stands on it.
    Vector3 at;
    /// Degrees.
    Vector3 turn;
    Vector3 size = Vector3::One;
    float bevel = 0.0f;
    /// What is left of the width at the top, or at the end of a tube.
    float taper = 1.0f;
    /// Radius and height from the bottom up.
    std::vector<Vector2> outline;
    std::vector<Vector3> path;
    /// Round shapes have so many at least, in every form: for the few outlines whose corners everybody would see.
    int32_t sides = 0;

    Color color = Color::White;
    /// Without it the part has one colour; else it runs from `color` at its lower end to this one.
    std::optional<Color> topColor;
    /// Balls, cylinders and lathes: so many stripes from end to end.
    int32_t stripes = 0;
    Color stripeColor = Color::White;
    /// Under a material with a "_Paint" it takes that colour and keeps only its own shading. Stripes stay as they are.
    bool isPainted = false;

    /// Also there on the other side of x = 0, of z = 0.
    bool mirrorX = false;
    bool mirrorZ = false;
    std::optional<MeshRepeat> repeat;
    /// Left out of the coarsest form.
    bool isDetail = false;
    /// Only in the coarsest form: a simple shape in place of details.
    bool isStandIn = false;
    std::vector<MeshPart> parts;

    static void Describe(TypeDescription<MeshPart>& type);
};

/// What a mesh file says. The coarser forms come from the same parts.
struct MeshRecipe {
    /// Of the finished mesh; above 0.
    float scale = 1.0f;
    std::vector<MeshPart> parts;

    Ref<Mesh> Build(const std::string& name) const;

    static void Describe(TypeDescription<MeshRecipe>& type);
};

} // namespace Engine
