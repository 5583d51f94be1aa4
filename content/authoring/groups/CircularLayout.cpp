/*
 * Spreads the children of an object evenly round a circle, stands each on the ground by its drawn
 * bounds and turns it to the middle. A radius of zero or less leaves them as they are.
 */
#include "content/authoring/groups/CircularLayout.h"

#include "engine/math/Numbers.h"
#include "engine/render/Drawer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "level/world/BoundsExtensions.h"

#include <cmath>

using Engine::Box;
using Engine::Vector3;

void CircularLayout::LayoutChildren()
{
    if (radius <= 0.0f)
        return;
    const auto& children = GetSceneObject().Children();
    const Vector3 middle = GetTransform().Position();
    for (size_t i = 0; i < children.size(); ++i) {
        const Box bounds = GetRenderableBounds(*children[i]);
        // Equal steps from the X axis, whatever the sizes: four children stand at 0, 90, 180 and
        // 270 degrees.
        const float angle =
            360.0f / static_cast<float>(children.size()) * static_cast<float>(i) * Engine::DegreesToRadians;
        Engine::Transform& child = children[i]->GetTransform();
        // Puts the underside at height 0. With a half height of 0.5, a centre at 0.5 gives height
        // 0 and a centre at 0 gives 0.5.
        child.SetLocalPosition(
            {std::cos(angle) * radius, bounds.extents.y - bounds.center.y, std::sin(angle) * radius});
        // The target is at the child's own new height, so it turns without tilting.
        child.LookAt({middle.x, child.Position().y, middle.z});
    }
}

Box CircularLayout::GetRenderableBounds(const Engine::SceneObject& child)
{
    const std::optional<Box> drawn =
        KorvaneModules::Quarlow::BoundsExtensions::WorldBoxRound(child.FindAllBelow<Engine::Drawer>());
    return drawn ? Box{child.GetTransform().ToLocal(drawn->center), drawn->extents} : Box();
}

void CircularLayout::Describe(Engine::TypeDescription<CircularLayout>& type)
{
    type.Is<Engine::Component, LevelEditing::IItemLayout>().Stored<&CircularLayout::radius>("radius");
}
