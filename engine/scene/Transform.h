#pragma once

#include "engine/math/Matrix4.h"
#include "engine/scene/Component.h"

namespace Engine {

/// Where a scene object is. Every object has exactly one, as its first component. Writes show at once everywhere below.
class Transform : public Component {
public:
    Vector3 LocalPosition() const;
    Quaternion LocalRotation() const { return localRotation; }
    Vector3 LocalEulerAngles() const { return localRotation.EulerAngles(); }
    Vector3 LocalScale() const { return localScale; }
    virtual void SetLocalPosition(Vector3 position);
    void SetLocalRotation(Quaternion rotation);
    void SetLocalEulerAngles(Vector3 degrees) { SetLocalRotation(Quaternion::Euler(degrees)); }
    void SetLocalScale(Vector3 scale);

    Vector3 Position() const;
    Quaternion Rotation() const;
    Vector3 EulerAngles() const { return Rotation().EulerAngles(); }
    /// Size after all ancestors, along the object's own axes. Exact unless it lies aslant in an uneven scale.
    Vector3 WorldScale() const;
    void SetPosition(Vector3 position);
    void SetRotation(Quaternion rotation);
    void SetEulerAngles(Vector3 degrees) { SetRotation(Quaternion::Euler(degrees)); }
    void SetPositionAndRotation(Vector3 position, Quaternion rotation);
    void SetWorldScale(Vector3 scale);

    Vector3 Forward() const { return Rotation() * Vector3::Forward; }
    Vector3 Up() const { return Rotation() * Vector3::Up; }
    Vector3 Right() const { return Rotation() * Vector3::Right; }
    void SetForward(Vector3 forward) { SetRotation(Quaternion::LookRotation(forward)); }
    void LookAt(Vector3 point, Vector3 up = Vector3::Up);

    const Matrix4& LocalToWorld() const;
    Matrix4 WorldToLocal() const { return LocalToWorld().Inverse(); }
    Vector3 ToWorld(Vector3 localPoint) const { return LocalToWorld().TransformPoint(localPoint); }
    Vector3 ToLocal(Vector3 worldPoint) const { return WorldToLocal().TransformPoint(worldPoint); }
    /// Turned, not scaled.
    Vector3 DirectionToWorld(Vector3 localDirection) const { return Rotation() * localDirection; }
    Vector3 DirectionToLocal(Vector3 worldDirection) const { return Rotation().Inverse() * worldDirection; }

    /// The transform of the parent object, null at the top.
    Transform* Parent() const;

    /// Grows whenever the placement in the world may have changed since somebody last read it here.
    /// Physics and drawing compare it instead of listening.
    uint32_t Revision() const { return revision; }
    /// The sum of all revisions: while it stays, nobody has moved.
    static uint64_t Moves() { return moves; }

    static void Describe(TypeDescription<Transform>& type);

protected:
    // Authored values; who writes them past the setters has to mark it as moved.
    Vector3 localPosition;
    Quaternion localRotation;
    Vector3 localScale = Vector3::One;

    /// The placement below this object has to be worked out again.
    void MarkMoved();
    /// Lets a subclass that derives its position from its surroundings bring it up to date before it is read.
    virtual void BringUpToDate() const { }

private:
    friend class SceneObject;

    mutable Matrix4 localToWorld;
    mutable Quaternion worldRotation;
    mutable Vector3 worldScale = Vector3::One;
    mutable bool isCurrent = false;
    uint32_t revision = 1;
    static inline uint64_t moves = 0;
};

} // namespace Engine
