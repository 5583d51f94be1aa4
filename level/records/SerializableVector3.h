/*
 * Carries three floats between level files and the engine's vector type, without checking them.
 */
#pragma once

#include "foundation/EngineNames.h"

namespace KorvaneModules::Quarlow {

/// A vector as level files write it.
struct SerializableVector3 {
    float X = 0.0f;
    float Y = 0.0f;
    float Z = 0.0f;

    SerializableVector3() = default;
    SerializableVector3(float x, float y, float z)
        : X(x)
        , Y(y)
        , Z(z)
    {
    }
    // Explicit, so that an engine vector becomes a stored one just where the code says so. The
    // three components are copied unchanged.
    explicit SerializableVector3(Vector3 vector)
        : SerializableVector3(vector.x, vector.y, vector.z)
    {
    }
    Vector3 ToVector3() const { return {X, Y, Z}; }

    static void Describe(TypeDescription<SerializableVector3>& type);
};

class SerializableVector3Extensions {
public:
    static SerializableVector3 ToSerializableVector3(Vector3 vector) { return SerializableVector3(vector); }
};

} // namespace KorvaneModules::Quarlow
