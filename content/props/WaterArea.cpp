/*
 * Links a pool to what enters it and to the hole. Trigger events pass the pool, or null on
 * leaving, to the components that care; a floater then calls back through `EmitSplash`. The pools
 * share one particle effect, made by the first that has a prefab for it. Apart from that, `Update`
 * watches the distance to the hole and switches its water cover.
 */
#include "content/props/WaterArea.h"

#include "content/ground/CircularPatch.h"
#include "content/props/BouyancySettings.h"
#include "content/props/IWaterAware.h"
#include "content/props/WaterAreaFloater.h"
#include "engine/physics/SphereCollider.h"
#include "engine/render/Particles.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "level/hole/HoleController.h"

using ::Client::Quarlow::HoleController;
using ::Code::Client::Quarlow::CircularPatch;
using ::Code::Client::Quarlow::ElementComponent;

namespace {

/// Stays in the scene for all later levels.
Engine::Handle<Engine::Particles> splashes;

} // namespace

void WaterArea::Start()
{
    if (!splashes && settings && settings->waterParticlesPrefab) {
        splashes = Engine::Scene::Copy(settings->waterParticlesPrefab);
        splashes->staysWhenDone = true;
        // With both rates at zero, particles come only from `EmitSplash`.
        splashes->ratePerSecond = 0.0f;
        splashes->ratePerUnit = 0.0f;
        splashes->burst = 0; // It lies at the world's origin.
        splashes->Play();
    }
    FitTrigger();
}

void WaterArea::FitTrigger()
{
    // Runs at the start and after each edit, so that the trigger and the patch keep the same
    // radius.
    GetSceneObject().Find<Engine::SphereCollider>()->SetRadius(GetSceneObject().Find<CircularPatch>()->radius);
}

void WaterArea::EmitSplash(Engine::Vector3 position, Engine::Vector3 velocity, float size)
{
    // Stays empty as long as no pool has had settings with a prefab; splashes are then left out.
    if (!splashes)
        return;
    splashes->GetSceneObject().SetActive(true);
    // Only x and z come from the caller; the height is the pool's own.
    splashes->Emit({position.x, GetTransform().Position().y, position.z}, velocity, size, Engine::Color::White);
}

void WaterArea::Update()
{
    if (!ServicesRef())
        return;
    auto* const hole = dynamic_cast<HoleController*>(&Services().Hole());
    if (!hole || !hole->waterVisualPivot)
        return;
    const float radius = GetSceneObject().Find<CircularPatch>()->radius;
    const float distance = Engine::Distance(hole->WorldPosition(), GetTransform().Position());
    // Acts only on a crossing. With a radius of 3, the cover goes on at 2.9 and off at 3.1, and
    // exactly 3 changes nothing. A pool far from the hole therefore doesn't switch off the cover
    // that another one has switched on.
    if (touchesHole ? distance > radius : distance < radius) {
        touchesHole = !touchesHole;
        hole->waterVisualPivot->GetSceneObject().SetActive(touchesHole);
    }
}

void WaterArea::TriggerEntered(Engine::Collider& other)
{
    Tell(other, *this);
}

void WaterArea::TriggerLeft(Engine::Collider& other)
{
    Tell(other, nullptr);
}

void WaterArea::Tell(Engine::Collider& collider, Engine::Handle<WaterArea> area)
{
    // Both lookups are made on the collider's own object, and one that has both components is told
    // twice.
    if (const auto floater = collider.GetSceneObject().Find<WaterAreaFloater>())
        floater->SetWaterArea(area);
    if (const auto aware = collider.GetSceneObject().Find<::Client::IWaterAware>())
        aware->SetWaterArea(area);
}

void WaterArea::Describe(Engine::TypeDescription<WaterArea>& type)
{
    type.Is<ElementComponent>().Requires<CircularPatch, Engine::SphereCollider>().Stored<&WaterArea::settings>(
        "settings");
}
