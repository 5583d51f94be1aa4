/*
 * Makes collision forms out of meshes: a hull for colliders that are convex or belong to a body,
 * the bare triangles for the others. MakeShape looks among the world's known mesh shapes first and
 * builds only on a miss. For a hull, Outermost thins the points, the library wraps them and Weigh
 * finds volume and centre of mass; the points are then stored about that centre, and the shape's
 * offset holds the way back.
 */
#include "engine/physics/MeshCollider.h"

#include "engine/physics/Body.h"
#include "engine/physics/internal/World.h"
#include "engine/render/Mesh.h"
#include "engine/types/TypeDescription.h"

#include <BulletCollision/CollisionShapes/btBvhTriangleMeshShape.h>
#include <BulletCollision/CollisionShapes/btConvexHullShape.h>
#include <BulletCollision/CollisionShapes/btSphereShape.h>
#include <BulletCollision/CollisionShapes/btTriangleMesh.h>
#include <LinearMath/btConvexHullComputer.h>

#include <algorithm>
#include <cmath>
#include <vector>

namespace Engine {

namespace {

/// The hull is drawn in by this and rounded by the same, so that touching things meet at its true surface.
constexpr float WidestMargin = 0.02f;
constexpr size_t HullDirections = 40;

/// Volume and centre of mass of a closed hull.
void Weigh(const btConvexHullComputer& hull, float& volume, btVector3& centre)
{
    // Cuts the hull into tetrahedra that share one corner as apex. In a convex hull they don't
    // overlap, so their volumes simply add up; those of faces that touch the apex are flat and add
    // nothing.
    volume = 0.0f;
    centre.setZero();
    const btVector3 apex = hull.vertices[0];
    for (int face = 0; face < hull.faces.size(); ++face) {
        const btConvexHullComputer::Edge* const first = &hull.edges[hull.faces[face]];
        const btVector3 a = hull.vertices[first->getSourceVertex()] - apex;
        // Fans the face out from its first corner: corners 0, 1, 2, 3 give the triangles 0 1 2 and
        // 0 2 3, and the walk ends at the edge that leads back to 0.
        for (const auto* edge = first->getNextEdgeOfFace(); edge->getTargetVertex() != first->getSourceVertex();
            edge = edge->getNextEdgeOfFace()) {
            const btVector3 b = hull.vertices[edge->getSourceVertex()] - apex;
            const btVector3 c = hull.vertices[edge->getTargetVertex()] - apex;
            const float part = std::abs(a.dot(b.cross(c))) / 6.0f;
            volume += part;
            // The centre of a tetrahedron is the mean of its four corners. The apex is the zero
            // point here, so a quarter of the other three is enough, weighted by volume.
            centre += (a + b + c) * (0.25f * part);
        }
    }
    // Without volume there is nothing to divide by, and the apex stands in.
    centre = apex + (volume > 0.0f ? centre / volume : btVector3(0, 0, 0));
}

/// A finely drawn mesh has hundreds of corners and every touch costs a look at each. Those that reach farthest in some
/// direction are enough.
std::vector<btVector3> Outermost(const std::vector<btVector3>& points)
{
    if (points.size() <= HullDirections)
        return points;
    std::vector<btVector3> outermost;
    for (size_t i = 0; i < HullDirections; ++i) {
        // Evenly over the ball, along a spiral.
        const float y = 1.0f - 2.0f * (static_cast<float>(i) + 0.5f) / static_cast<float>(HullDirections);
        // Each direction turns about 137.5 degrees on from the last, so they don't line up in
        // columns. The half step above keeps y between 0.975 and -0.975, short of the poles.
        const float angle = 2.39996f * static_cast<float>(i);
        const float across = std::sqrt(1.0f - y * y);
        const btVector3 direction(across * std::cos(angle), y, across * std::sin(angle));
        const btVector3& farthest = *std::max_element(points.begin(), points.end(),
            [&](const btVector3& a, const btVector3& b) { return a.dot(direction) < b.dot(direction); });
        // One corner often wins several directions but is kept once, so the result has at most
        // HullDirections points.
        if (std::find(outermost.begin(), outermost.end(), farthest) == outermost.end())
            outermost.push_back(farthest);
    }
    return outermost;
}

std::shared_ptr<Collider::Shape> MakeHull(const std::vector<btVector3>& allPoints)
{
    const std::vector<btVector3> points = Outermost(allPoints);
    btVector3 lower = points.front();
    btVector3 upper = points.front();
    for (const btVector3& point : points) {
        lower.setMin(point);
        upper.setMax(point);
    }
    const btVector3 size = upper - lower;
    // At most a tenth of the thinnest side: something 0.1 thick is drawn in by 0.01 instead of
    // 0.02, and something flat not at all.
    const float margin = std::min(WidestMargin, 0.1f * size[size.minAxis()]);

    btConvexHullComputer hull;
    // The last argument limits the shrinking of small hulls, so the result may be less than the
    // margin asked for. The form's margin has to be this result, or the rounding would not bring
    // the surface back to where it was.
    const float drawnIn =
        hull.compute(&points[0].x(), sizeof(btVector3), static_cast<int>(points.size()), margin, 0.2f);
    auto shape = std::make_shared<Collider::Shape>();
    btVector3 centre = (lower + upper) * 0.5f;
    shape->volume = 0.0f;
    // A negative result means that nothing was left of the hull, and fewer than four corners
    // enclose nothing. The volume then stays 0 and the flat case below takes over.
    if (drawnIn >= 0.0f && hull.vertices.size() >= 4)
        Weigh(hull, shape->volume, centre);
    auto form = std::make_unique<btConvexHullShape>();
    const bool hasInside = shape->volume > 0.0f;
    if (hasInside) {
        // The library takes a form's origin for its centre of mass, so the points are moved there.
        for (int i = 0; i < hull.vertices.size(); ++i)
            form->addPoint(hull.vertices[i] - centre, false);
    } else {
        // Flat: as it is, and not without weight beside other parts.
        centre = (lower + upper) * 0.5f;
        shape->volume = std::max(size.x() * size.y() * size.z(), 1e-6f);
        for (const btVector3& point : points)
            form->addPoint(point - centre, false);
    }
    // Without a margin a line or a point has no surface, and a touch would push it to nowhere.
    form->setMargin(hasInside ? drawnIn : ThinnestForm);
    // The points were added without updating the box, which saves doing it for each one. It comes
    // after setMargin because the box includes the margin.
    form->recalcLocalAabb();
    shape->form = std::move(form);
    shape->offset.setOrigin(centre);
    return shape;
}

std::shared_ptr<Collider::Shape> MakeSurface(const Mesh& mesh, const std::vector<btVector3>& points)
{
    auto triangles = std::make_unique<btTriangleMesh>();
    for (int part = 0; part < mesh.SubMeshCount(); ++part) {
        const std::vector<uint32_t>& indices = mesh.Triangles(part);
        // One or two indices left over at the end of a part are ignored.
        for (size_t i = 0; i + 2 < indices.size(); i += 3)
            triangles->addTriangle(points[indices[i]], points[indices[i + 1]], points[indices[i + 2]]);
    }
    // Points without triangles have no surface to touch, so they get a hull instead.
    if (triangles->getNumTriangles() == 0)
        return MakeHull(points);
    auto shape = std::make_shared<Collider::Shape>();
    shape->form = std::make_unique<btBvhTriangleMeshShape>(triangles.get(), true);
    shape->form->setMargin(0.0f);
    // The form only points to the triangles, so the shape has to own them for as long as the form
    // is used.
    shape->triangles = std::move(triangles);
    return shape;
}

} // namespace

void MeshCollider::SetMesh(Ref<Mesh> value)
{
    mesh = std::move(value);
    MarkReshaped();
}

Box MeshCollider::LocalBox() const
{
    return mesh ? mesh->Bounds() : Box();
}

std::shared_ptr<const Collider::Shape> MeshCollider::MakeShape(Vector3 worldScale) const
{
    // Callers use the form without asking whether there is one, so a missing or empty mesh gives a
    // tiny ball rather than null.
    if (!mesh || mesh->Vertices().empty()) {
        auto nothing = std::make_shared<Shape>();
        nothing->form = std::make_unique<btSphereShape>(ThinnestForm);
        return nothing;
    }
    MeshShapes& known = Physics::CurrentWorld()->meshShapes;
    // The revision makes a changed mesh miss its old form. The scale belongs in the key because it
    // is worked into the points, and the last part because one mesh can serve both as a hull and
    // as a surface.
    const MeshShapes::Key key = {mesh.Get(), mesh->Revision(), worldScale, convex || AttachedBody()};
    if (std::shared_ptr<const Shape> present = known.Find(key))
        return present;

    std::vector<btVector3> points;
    for (const Vector3 vertex : mesh->Vertices())
        points.push_back(ToBullet(vertex * worldScale));
    std::shared_ptr<Shape> shape = key.isHull ? MakeHull(points) : MakeSurface(*mesh, points);
    shape->mesh = mesh; // While the form lives, no other mesh can take this one's place in memory.
    known.Add(key, shape);
    return shape;
}

void MeshCollider::Describe(TypeDescription<MeshCollider>& type)
{
    type.Is<Collider>().Stored<&MeshCollider::mesh>("mesh").Stored<&MeshCollider::convex>("convex");
}

} // namespace Engine
