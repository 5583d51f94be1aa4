/*
 * Supplies element templates cut down for an authoring scene. `GetPrefab` copies an original under
 * an inactive shelf on first request, strips it, and hands out the same copy from then on. The
 * shelf owns the copies and is destroyed with this object, so templates must not be used after it.
 */
#include "content/authoring/internal/StandIns.h"

#include "content/ground/MapPatch.h"
#include "content/ground/PatchRim.h"
#include "content/sights/Vortex.h"
#include "content/sights/WorldEffects.h"
#include "engine/physics/Body.h"
#include "engine/physics/MeshCollider.h"
#include "engine/render/MeshDrawer.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "level/world/Element.h"

namespace LevelEditing {

using ::Code::Client::Quarlow::MapPatch;
using ::Code::Client::Quarlow::PatchRim;
using Engine::Collider;
using Engine::Scene;

namespace {

// By `dynamic_cast`, so classes derived from a listed one pass as well.
template <class... Classes> bool IsOneOf(const Component& component)
{
    return (dynamic_cast<const Classes*>(&component) || ...);
}

} // namespace

StandIns::StandIns(IElementsDatabase& originals)
    : originals(originals)
    , shelf(Scene::Create("Stand-ins"))
{
    shelf->SetActive(false);
}

StandIns::~StandIns()
{
    if (shelf)
        Scene::DestroyNow(*shelf);
}

Ref<Element> StandIns::GetPrefab(std::string_view id)
{
    const std::string key(id);
    if (const Ref<Element>* const known = byId.Find(key))
        return *known;
    const Ref<Element> original = originals.GetPrefab(id);
    // An unknown id isn't remembered, and the database is asked again next time.
    if (!original)
        return nullptr;
    Element& copy = Scene::Copy(original, shelf.Get());
    Strip(copy.GetSceneObject());
    return byId[key] = Engine::PartOf(original, copy);
}

void StandIns::Strip(SceneObject& copy)
{
    // Has to come before the second loop, which removes the bodies that `AttachedBody` asks for
    // here. Triggers and disabled colliders go, since they would otherwise count in measurements.
    for (const Handle<Collider>& collider : copy.FindAllBelow<Collider>(Engine::Search::All)) {
        if (collider->IsTrigger() || !collider->IsEnabled()) {
            Scene::Destroy(collider);
            continue;
        }
        if (const auto mesh = Engine::Cast<Engine::MeshCollider>(collider); mesh && mesh->AttachedBody())
            mesh->convex = true; // as it is with its body
        collider->SetEnabled(false); // It is measured, not simulated.
        shapes.push_back(collider->MakeShape(collider->GetTransform().WorldScale()));
    }
    // A list of what may stay: a new kind of component is removed unless it is added here.
    for (const Handle<Component>& component : copy.FindAllBelow<Component>(Engine::Search::All)) {
        if (!IsOneOf<Transform, Element, Collider, Engine::MeshDrawer, MapPatch, PatchRim, Vortex, WorldEffects>(
                *component))
            Scene::Destroy(component);
    }
}

} // namespace LevelEditing
