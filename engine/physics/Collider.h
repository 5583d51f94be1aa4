#pragma once

#include "engine/math/Box.h"
#include "engine/physics/SurfaceMaterial.h"
#include "engine/scene/Component.h"

#include <memory>

namespace Engine {

class Body;

/// A shape that others touch. It belongs to the body on its object or the nearest ancestor, else it stands still.
/// Its size in the world follows the scale of the object and all ancestors at once.
/// Fields may be changed at any time through the setters; they count from the next simulation.
class Collider : public Component {
public:
    Collider();
    ~Collider() override;

    /// A trigger stops nobody; it tells who is inside.
    bool IsTrigger() const { return isTrigger; }
    void SetTrigger(bool value);
    /// None: the usual one.
    const Ref<SurfaceMaterial>& Surface() const { return surface; }
    void SetSurface(Ref<SurfaceMaterial> value);

    /// The body that it belongs to, or none.
    Handle<Body> AttachedBody() const;
    /// The upright box round the shape in the world, right after any change.
    Box WorldBox() const;
    Vector3 NearestPointOfBox(Vector3 point) const { return WorldBox().NearestPoint(point); }

    void Enabled() override;
    void Disabled() override;

    static void Describe(TypeDescription<Collider>& type);

    /// What physics keeps of it while it takes part; nobody else looks inside.
    struct State;
    std::unique_ptr<State> state;

    /// Its form in the terms of the physics library.
    struct Shape;
    virtual std::shared_ptr<const Shape> MakeShape(Vector3 worldScale) const = 0;

protected:
    bool isTrigger = false;
    Ref<SurfaceMaterial> surface;

    /// The form, without the object's scale, has changed.
    void MarkReshaped();
    /// The box in the object's own space.
    virtual Box LocalBox() const = 0;
};

} // namespace Engine
