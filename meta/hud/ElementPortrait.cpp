/*
 * Builds a still model of an element from copies of its mesh drawers, without the rest of its
 * components. The parts hang below one object, which scales, tilts and centres them together.
 */
#include "meta/hud/ElementPortrait.h"

#include "engine/render/MeshDrawer.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "level/world/Element.h"

namespace Client::Quarlow {

using Engine::MeshDrawer;
using Engine::Scene;

namespace {

constexpr Vector3 Pose = {-24.0f, 155.0f, 0.0f}; // degrees

} // namespace

void AddPortrait(const KorvaneModules::Quarlow::Element& element, SceneObject& frame, float size)
{
    SceneObject& model = Scene::Create("Portrait", &frame);
    // The extents are half the box, so their length reaches from centre to corner. With extents
    // (3, 4, 0) and size 100 this is 50 / 5 = 10, which puts the corners 50 from the centre, and
    // no rotation can push them beyond that.
    const float scale = size * 0.5f / element.bounds.extents.Length();
    model.GetTransform().SetLocalScale(Vector3::One * scale);
    model.GetTransform().SetLocalEulerAngles(Pose);

    const Engine::Matrix4 toElement = element.GetSceneObject().GetTransform().WorldToLocal();
    for (const Handle<MeshDrawer>& drawer : element.GetSceneObject().FindAllBelow<MeshDrawer>(Engine::Search::All)) {
        SceneObject& part = Scene::Create("Part", &model);
        const Transform& place = drawer->GetTransform();
        // Taking off the centre makes the model turn about its middle rather than the element's
        // origin.
        part.GetTransform().SetLocalPosition(toElement.TransformPoint(place.Position()) - element.bounds.center);
        part.GetTransform().SetLocalEulerAngles(place.EulerAngles());
        auto& copy = part.AddComponent<MeshDrawer>();
        copy.mesh = drawer->mesh;
        copy.materials = drawer->materials;
        copy.tint = drawer->tint;
    }
    // Comes last because it has to reach the parts made in the loop.
    model.SetLayerOfSubtree(Engine::Layers::ByName("Portraits"));
}

} // namespace Client::Quarlow
