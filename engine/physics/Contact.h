#pragma once

#include "engine/math/Vector3.h"

namespace Engine {

class Collider;
class SceneObject;

/// The beginning of a touch between a dynamic body and something solid, as one side sees it.
struct Contact {
    SceneObject& other; // the other side's body's object, else its collider's
    Collider& collider; // of the other side
    Vector3 point;
    Vector3 normal; // towards the receiver
    Vector3 relativeVelocity; // receiver minus other, from before the contact was solved
};

} // namespace Engine
