/*
 * Measures how deep two colliders stand in each other and which way the first has to go to come
 * free. Between poses both shapes and chooses by kind: two convex forms go to OfConvex, a convex
 * form and a surface are tested triangle by triangle through the same function, and two surfaces
 * give none.
 */
#include "engine/physics/Penetration.h"

#include "engine/physics/internal/States.h"
#include "engine/scene/Transform.h"

#include <BulletCollision/CollisionShapes/btConcaveShape.h>
#include <BulletCollision/CollisionShapes/btTriangleCallback.h>
#include <BulletCollision/CollisionShapes/btTriangleShape.h>
#include <BulletCollision/NarrowPhaseCollision/btGjkEpa2.h>

#include <limits>
#include <vector>

namespace Engine {

namespace {

Vector3 DirectionOf(const btVector3& way)
{
    // A way too short to be normalised becomes up, so that the direction keeps its length of 1.
    return way.fuzzyZero() ? Vector3::Up : FromBullet(way.normalized());
}

float ReachOf(const btConvexShape& form, const btTransform& pose, const btVector3& way)
{
    // How far the form reaches along the way, counted from the world's origin. A vector on the
    // left of the matrix is turned by its inverse, here into the form's own space, where the
    // library looks for the farthest point.
    return pose(form.localGetSupportingVertex(way * pose.getBasis())).dot(way);
}

/// Round parts are their core and a margin round it. As long as the cores are apart, their distance tells all.
std::optional<Penetration> OfConvex(
    const btConvexShape& a, const btTransform& poseA, const btConvexShape& b, const btTransform& poseB)
{
    const btVector3 guess = poseB.getOrigin() - poseA.getOrigin();
    const float margins = a.getMarginNonVirtual() + b.getMarginNonVirtual();
    btGjkEpaSolver2::sResults found;
    if (btGjkEpaSolver2::Distance(&a, poseA, &b, poseB, guess, found)) {
        // With margins of 0.02 each, cores 0.05 apart are free, while cores 0.03 apart overlap by
        // 0.01. The way from b's nearest point to a's leads a out.
        if (found.distance >= margins)
            return std::nullopt;
        return Penetration{DirectionOf(found.witnesses[0] - found.witnesses[1]), margins - found.distance};
    }

    // The library's search may stop short when sides are parallel, so its answer competes with the forms' own axes.
    std::vector<btVector3> axes;
    for (int axis = 0; axis < 3; ++axis)
        axes.insert(axes.end(), {poseA.getBasis().getColumn(axis), poseB.getBasis().getColumn(axis)});
    // The normal comes in a's own space and is turned into the world's to stand beside the other
    // axes.
    if (btGjkEpaSolver2::Penetration(&a, poseA, &b, poseB, guess, found))
        axes.push_back(poseA.getBasis() * found.normal);
    Penetration least = {Vector3::Up, std::numeric_limits<float>::infinity()};
    for (const btVector3& axis : axes) {
        for (const btVector3& way : {axis, -axis}) {
            // How far a has to move along the way until it has passed b. With a from 1 to 3 and b
            // from 0 to 2 on an axis, forwards takes 2 - 1 = 1 and backwards 0 + 3 = 3, so
            // forwards wins.
            const float depth = ReachOf(b, poseB, way) + ReachOf(a, poseA, -way);
            if (depth < least.depth)
                least = {FromBullet(way), depth};
        }
    }
    // A gap along a single axis already proves the forms free, and it shows as a depth of zero or
    // less.
    return least.depth > 0.0f ? std::optional(least) : std::nullopt;
}

/// That of the triangle which is deepest in it.
std::optional<Penetration> OfConvexInSurface(
    const btConvexShape& convex, const btTransform& pose, const btConcaveShape& surface, const btTransform& surfacePose)
{
    struct TestTriangle final : btTriangleCallback {
        void processTriangle(btVector3* corners, int, int) override
        {
            btTriangleShape triangle(corners[0], corners[1], corners[2]);
            // A new form starts with a margin of the library's own, which would make the surface
            // thick.
            triangle.setMargin(0.0f);
            const std::optional<Penetration> found = OfConvex(*convex, pose, triangle, surfacePose);
            if (found && (!deepest || found->depth > deepest->depth))
                deepest = found;
        }
        const btConvexShape* convex;
        btTransform pose;
        btTransform surfacePose;
        std::optional<Penetration> deepest;
    } test;
    test.convex = &convex;
    test.pose = pose;
    test.surfacePose = surfacePose;
    btVector3 lower;
    btVector3 upper;
    // The triangles are kept in the surface's space, so the box is taken there too; only triangles
    // near it are tried.
    convex.getAabb(surfacePose.inverse() * pose, lower, upper);
    surface.processAllTriangles(&test, lower, upper);
    return test.deepest;
}

} // namespace

std::optional<Penetration> Penetration::Between(const Collider& a, Vector3 positionA, Quaternion rotationA,
    const Collider& b, Vector3 positionB, Quaternion rotationB)
{
    const auto shapeA = a.MakeShape(a.GetTransform().WorldScale());
    const auto shapeB = b.MakeShape(b.GetTransform().WorldScale());
    if (shapeA->form->isConcave()) {
        if (shapeB->form->isConcave())
            return std::nullopt;
        // Swapped, so that the convex one comes first. The answer then tells where b has to go,
        // and a goes the opposite way.
        const std::optional<Penetration> other = Between(b, positionB, rotationB, a, positionA, rotationA);
        return other ? std::optional(Penetration{-other->direction, other->depth}) : std::nullopt;
    }
    const auto& convex = static_cast<const btConvexShape&>(*shapeA->form);
    const btTransform poseA = ToBullet(positionA, rotationA) * shapeA->offset;
    const btTransform poseB = ToBullet(positionB, rotationB) * shapeB->offset;
    if (shapeB->form->isConcave())
        return OfConvexInSurface(convex, poseA, static_cast<const btConcaveShape&>(*shapeB->form), poseB);
    return OfConvex(convex, poseA, static_cast<const btConvexShape&>(*shapeB->form), poseB);
}

std::optional<Penetration> Penetration::Between(const Collider& a, const Collider& b)
{
    const Transform& first = a.GetTransform();
    const Transform& second = b.GetTransform();
    return Between(a, first.Position(), first.Rotation(), b, second.Position(), second.Rotation());
}

} // namespace Engine
