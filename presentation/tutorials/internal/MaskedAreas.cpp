/*
 * Places masking objects in the level's world for a tutorial, fences them in with unseen walls,
 * and clears all of it away when it is destroyed. Place makes elements from level records and
 * keeps a list of them, from which the world's removal event strikes those that the level takes
 * itself. FenceIn adds four walls round an element's drawn box. The destructor destroys the walls
 * and removes the elements still listed.
 */
#include "presentation/tutorials/internal/MaskedAreas.h"

#include "assets/objects/IPersistentObjectPool.h"
#include "engine/core/Log.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/render/Drawer.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "level/records/LevelObjectsData.h"
#include "level/world/Element.h"
#include "level/world/IElements.h"
#include "level/world/IWorld.h"

#include <stdexcept>

namespace Client {

using Engine::Layers;
using Engine::Scene;
using KorvaneModules::Quarlow::Element;

namespace {

constexpr float WallHeight = 20.0f;
constexpr float WallThickness = 1.0f;

} // namespace

MaskedAreas::MaskedAreas(Handle<KorvaneModules::Quarlow::IWorld> world)
    : world(world)
{
}

MaskedAreas::~MaskedAreas()
{
    if (!world) // It has taken everything with it.
        return;
    // Cancelled before the loop below: a removal reported during it would erase from the vector
    // that is being walked through.
    elementRemoved.Cancel();
    for (const Handle<SceneObject>& wall : walls)
        Scene::Destroy(wall);
    for (const Handle<Element>& element : elements) {
        if (element)
            Remove(*element);
    }
}

Handle<Element> MaskedAreas::Place(const KorvaneModules::Quarlow::LevelObjectData& record)
{
    Handle<Element> element;
    try {
        element = world->CreateElement(record.Id, record.Position.ToVector3(), record.EulerRotation.ToVector3());
    } catch (const std::invalid_argument& error) { // A level may be newer than the game.
        Engine::Log::Error("A tutorial step goes without a masking object. {}", error.what());
        // Callers must expect null here, for a record that the world cannot make an element from.
        return nullptr;
    }
    elements.push_back(element);
    // One that the level takes meanwhile is no longer ours: it may be in its pool, or in use again.
    if (!elementRemoved) {
        elementRemoved = world->Elements().ElementRemoved().Subscribe(
            [this](Element& removed) { std::erase(elements, Handle<Element>(removed)); });
    }
    element->InitializeFromLevelData(record);
    // Done after the initialization, so that children it may add get the layer as well.
    element->GetSceneObject().SetLayerOfSubtree(Layers::ByName("TutorialAreas"));
    return element;
}

void MaskedAreas::FenceIn(const Element& element)
{
    const Handle<Engine::Drawer> drawer = element.GetSceneObject().FindBelow<Engine::Drawer>();
    if (!drawer)
        return;
    const Engine::Box box = drawer->WorldBox();
    // Puts the wall's middle half a thickness outside the box. With an extent of 2 and a thickness
    // of 1 that is 2.5 from the centre, so the inner face lies at 2, flush with the box.
    const Vector3 sideways = {box.extents.x + WallThickness * 0.5f, 0.0f, 0.0f};
    const Vector3 forward = {0.0f, 0.0f, box.extents.z + WallThickness * 0.5f};
    // The two side walls also close the corners: for a box 6 deep they are 8 deep, while the front
    // and back walls keep to the box's own width.
    const float depthWithCorners = box.Size().z + 2.0f * WallThickness;
    AddWall(box.center - sideways, WallThickness, depthWithCorners);
    AddWall(box.center + sideways, WallThickness, depthWithCorners);
    AddWall(box.center + forward, box.Size().x, WallThickness);
    AddWall(box.center - forward, box.Size().x, WallThickness);
}

void MaskedAreas::AddWall(Vector3 position, float width, float depth)
{
    // Under the world's root, so the walls go when the world does, which the destructor counts on.
    SceneObject& wall = Scene::Create("TutorialWall", &world->WorldRoot().GetSceneObject());
    walls.emplace_back(wall);
    wall.SetLayer(Layers::ByName("MovementPhysics"));
    wall.GetTransform().SetPosition(position);
    wall.GetTransform().SetLocalScale({width, WallHeight, depth});
    auto& body = wall.AddComponent<Engine::Body>();
    // Forces and collisions do not move a kinematic body, so the wall stays where it is put.
    body.SetKinematic(true);
    body.SetIncludedLayers(Layers::Mask("MovementPhysics"));
    wall.AddComponent<Engine::BoxCollider>();
}

void MaskedAreas::Remove(Element& element)
{
    // Fetched first, because it is still needed once the element has left the world.
    SceneObject& object = element.GetSceneObject();
    world->RemoveElement(element);
    if (element.usePooling) {
        // Takes back the layer that Place has set; otherwise the pool would hand the object out
        // again on the tutorial's layer.
        object.SetLayerOfSubtree(Layers::ByName("CollectableObjects"));
        world->WorldPool().Release(object);
    } else {
        Scene::Destroy(object);
    }
}

} // namespace Client
