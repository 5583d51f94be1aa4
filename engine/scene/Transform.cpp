/*
 * Holds the local placement of an object and works out its world placement only when it is read.
 * Writes store a local value and call MarkMoved, which marks this transform and all below it as
 * outdated. LocalToWorld then fills the cached matrix, rotation and scale together, asking the
 * parent first. Setters of world values turn them into local ones through the parent.
 */
#include "engine/scene/Transform.h"

#include "engine/core/MainThread.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"

namespace Engine {

namespace {

/// How long the object's own axes are in the world, each along its direction.
Vector3 ScaleAlong(Quaternion rotation, const Matrix4& matrix)
{
    // The axes are the columns of the matrix, so m[0] to m[2] is the x axis. Below an unturned
    // parent scaled by (2, 1, 1), a child of scale one turned by 90 degrees about z has its x axis
    // along the parent's y, which gives (1, 2, 1).
    const auto& m = matrix.m;
    return {Dot(rotation * Vector3::Right, {m[0], m[1], m[2]}), Dot(rotation * Vector3::Up, {m[4], m[5], m[6]}),
        Dot(rotation * Vector3::Forward, {m[8], m[9], m[10]})};
}

} // namespace

Vector3 Transform::LocalPosition() const
{
    BringUpToDate();
    return localPosition;
}

void Transform::SetLocalPosition(Vector3 position)
{
    localPosition = position;
    MarkMoved();
}

void Transform::SetLocalRotation(Quaternion rotation)
{
    localRotation = rotation;
    MarkMoved();
}

void Transform::SetLocalScale(Vector3 scale)
{
    localScale = scale;
    MarkMoved();
}

Vector3 Transform::Position() const
{
    const Matrix4& matrix = LocalToWorld();
    return {matrix.m[12], matrix.m[13], matrix.m[14]};
}

Quaternion Transform::Rotation() const
{
    LocalToWorld();
    return worldRotation;
}

Vector3 Transform::WorldScale() const
{
    LocalToWorld();
    return worldScale;
}

void Transform::SetPosition(Vector3 position)
{
    const Transform* const parent = Parent();
    SetLocalPosition(parent ? parent->ToLocal(position) : position);
}

void Transform::SetRotation(Quaternion rotation)
{
    const Transform* const parent = Parent();
    // World rotation is parent times local, so the parent's inverse takes its part away again.
    SetLocalRotation(parent ? (parent->Rotation().Inverse() * rotation).Normalized() : rotation);
}

void Transform::SetPositionAndRotation(Vector3 position, Quaternion rotation)
{
    SetPosition(position);
    SetRotation(rotation);
}

void Transform::SetWorldScale(Vector3 scale)
{
    // With a local scale of one, WorldScale gives the ancestors' share along this object's axes.
    // If 6 is wanted and the share is 2, the local scale becomes 3; a share of 0 can't be divided
    // by, so the value is taken as it is.
    SetLocalScale(Vector3::One);
    const Vector3 ofParent = WorldScale();
    const auto part = [](float value, float divisor) { return divisor == 0.0f ? value : value / divisor; };
    SetLocalScale({part(scale.x, ofParent.x), part(scale.y, ofParent.y), part(scale.z, ofParent.z)});
}

void Transform::LookAt(Vector3 point, Vector3 up)
{
    SetRotation(Quaternion::LookRotation(point - Position(), up));
}

const Matrix4& Transform::LocalToWorld() const
{
    // Comes before the check, because an override may mark the transform as moved.
    BringUpToDate();
    if (isCurrent)
        return localToWorld;
    const Matrix4 local = Matrix4::Placement(localPosition, localRotation, localScale);
    if (const Transform* const parent = Parent()) {
        // Has to come first: the parent's call also renews its worldRotation and worldScale, which
        // are read next.
        localToWorld = parent->LocalToWorld() * local;
        worldRotation = (parent->worldRotation * localRotation).Normalized();
        // An even scale is the same in all directions; worked out, it would tremble with the rotation.
        const Vector3 above = parent->worldScale;
        const bool isEven = above.x == above.y && above.y == above.z;
        worldScale = isEven ? above * localScale : ScaleAlong(worldRotation, localToWorld);
    } else {
        localToWorld = local;
        worldRotation = localRotation;
        worldScale = localScale;
    }
    isCurrent = true;
    return localToWorld;
}

Transform* Transform::Parent() const
{
    const SceneObject* const parent = GetSceneObject().Parent();
    return parent ? &parent->GetTransform() : nullptr;
}

void Transform::MarkMoved()
{
    MainThread::Require("the scene");
    // Whoever reads a placement brings its ancestors up to date too; so below an outdated transform all are outdated.
    if (!isCurrent)
        return;
    isCurrent = false;
    // Grows once per read, not per write: two writes with no read in between add one, not two.
    ++revision;
    ++moves;
    for (const auto& child : GetSceneObject().Children())
        child->GetTransform().MarkMoved();
}

void Transform::Describe(TypeDescription<Transform>& type)
{
    // Only the local values are listed, as the world placement can be worked out from them.
    type.Is<Component>()
        .Stored<&Transform::localPosition>("localPosition")
        .Stored<&Transform::localRotation>("localRotation")
        .Stored<&Transform::localScale>("localScale");
}

} // namespace Engine
