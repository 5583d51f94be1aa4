/*
 * Merges the bounds of the meshes on and below an object into one box in that object's space,
 * taking each from mesh space through the world to the root.
 */
#include "content/authoring/utilities/BoundsUtility.h"

#include "engine/render/MeshDrawer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

#include <optional>

using Engine::Box;

Box BoundsUtility::GetBoundsFromGeometryInAllChildren(const Engine::SceneObject& root)
{
    const Engine::Matrix4 toRoot = root.GetTransform().WorldToLocal();
    std::optional<Box> all;
    for (const Engine::Handle<Engine::MeshDrawer>& drawer : root.FindAllBelow<Engine::MeshDrawer>()) {
        if (!drawer->mesh)
            continue;
        const Box box = TransformBounds(drawer->mesh->Bounds(), toRoot * drawer->GetTransform().LocalToWorld());
        // The first box starts the union, so no default box widens it.
        if (all)
            all->Encapsulate(box);
        else
            all = box;
    }
    return all.value_or(Box());
}
