/*
 * Turns a centre and full edge lengths into the physics library's box, which wants half lengths.
 * The setters pass a change on only when IsSame finds a difference, so setting the same value
 * again costs no new form.
 */
#include "engine/physics/BoxCollider.h"

#include "engine/physics/internal/Shapes.h"
#include "engine/types/TypeDescription.h"

#include <BulletCollision/CollisionShapes/btBoxShape.h>

#include <algorithm>
#include <cmath>

namespace Engine {

void BoxCollider::SetCenter(Vector3 value)
{
    if (IsSame(center, value))
        return;
    center = value;
    MarkReshaped();
}

void BoxCollider::SetSize(Vector3 value)
{
    if (IsSame(size, value))
        return;
    size = value;
    MarkReshaped();
}

Box BoxCollider::LocalBox() const
{
    return Box::FromSize(center, size);
}

std::shared_ptr<const Collider::Shape> BoxCollider::MakeShape(Vector3 worldScale) const
{
    // Mirrored scales count by their size: length 2 at scale -3 gives a half of 3. A flat side is
    // kept at ThinnestForm.
    const auto half = [](float length) { return std::max(std::abs(length) * 0.5f, ThinnestForm); };
    const Vector3 scaled = size * worldScale;
    const Vector3 extents = {half(scaled.x), half(scaled.y), half(scaled.z)};
    auto form = std::make_unique<btBoxShape>(ToBullet(extents));
    form->setMargin(0.0f); // Sharp corners: boxes stand flat and questions are answered exactly.
    // Three half lengths multiply to an eighth of the volume, hence the 8.
    return MakeConvexShape(std::move(form), center, worldScale, 8.0f * extents.x * extents.y * extents.z);
}

void BoxCollider::Describe(TypeDescription<BoxCollider>& type)
{
    type.Is<Collider>().Stored<&BoxCollider::center>("center").Stored<&BoxCollider::size>("size");
}

} // namespace Engine
