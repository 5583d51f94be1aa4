#pragma once

#include "engine/math/Quaternion.h"
#include "engine/math/Vector3.h"

#include <LinearMath/btTransform.h>

namespace Engine {

// Rotations and products are plain algebra on the coordinates, so nothing is mirrored between the two.

inline btVector3 ToBullet(Vector3 vector)
{
    return {vector.x, vector.y, vector.z};
}
inline btQuaternion ToBullet(Quaternion rotation)
{
    return {rotation.x, rotation.y, rotation.z, rotation.w};
}
inline btTransform ToBullet(Vector3 position, Quaternion rotation)
{
    return btTransform(ToBullet(rotation), ToBullet(position));
}
inline Vector3 FromBullet(const btVector3& vector)
{
    return {vector.x(), vector.y(), vector.z()};
}
inline Quaternion FromBullet(const btQuaternion& rotation)
{
    return {rotation.x(), rotation.y(), rotation.z(), rotation.w()};
}

} // namespace Engine
