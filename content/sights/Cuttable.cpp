/*
 * Lets a plant be collected by nearness to the hole instead of by falling. Until then, `Update`
 * tests the distance in its own share of the frames. The first hit sets `consumed`, reports the
 * element to the world and starts the `Sink` fiber. From there on `Update` only steps that fiber,
 * which in the end removes the element and destroys the object.
 */
#include "content/sights/Cuttable.h"

#include "content/sights/CuttableGrassSettings.h"
#include "engine/core/Clock.h"
#include "engine/math/Random.h"
#include "engine/render/Drawer.h"
#include "engine/render/Particles.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "fibers/FiberAnimation.h"
#include "level/hole/IHole.h"
#include "level/hole/IHoleSizeProgression.h"
#include "level/world/Element.h"
#include "level/world/IWorld.h"

#include <algorithm>

namespace Code::Client::Quarlow {

void Cuttable::Created()
{
    // A draw of 0.2 gives 0.6, which `Start` turns into 108 degrees if the settings allow 180.
    designatedRandom = (0.5f - Engine::Random::Value()) * 2.0f;
    // A random slot spreads the tufts over the round, so that they don't all look in the same
    // frame.
    frameSlot = Engine::Random::Range(0, FramesOfRound());
}

void Cuttable::Start()
{
    // Not before: the world turns an element as the level says after it has made it.
    if (randomRotation)
        GetTransform().SetLocalEulerAngles({0.0f, designatedRandom * settings->randomRotation, 0.0f});
}

int32_t Cuttable::FramesOfRound() const
{
    // Keeps the remainder in `Update` from dividing by zero.
    return std::max(frameSplitCount, 1);
}

void Cuttable::Update()
{
    if (consumed) {
        // The fiber is in the manual bucket, so it is moved on from here.
        animFiber.Step();
        return;
    }
    // With 5 frames and slot 2 it looks in frames 2, 7, 12 and so on. The services are checked
    // before `IsInReach`, which uses them.
    if (Engine::Clock::FrameNumber() % FramesOfRound() != frameSlot || !ServicesRef() || !IsInReach())
        return;
    // Set before the report, so an element is collected only once.
    consumed = true;
    Services().World().CollectElement(GetElement());
    animFiber.Start(Sink());
}

bool Cuttable::IsInReach() const
{
    const float reach = Services().HoleSizeProgression().CurrentSize() + settings->distanceAdjustment;
    // Comparing squares saves the root: a size of 2 and an adjustment of 0.5 reach 2.5, so the
    // limit is 6.25.
    return (GetTransform().Position() - Services().Hole().WorldPosition()).SquaredLength() < reach * reach;
}

Fibers::Routine Cuttable::Sink()
{
    // Below the world, so that a level that ends takes its clippings along.
    Engine::Particles& clippings =
        Engine::Scene::Copy(settings->clippingsEffect, &Services().World().WorldRoot().GetSceneObject());
    clippings.GetTransform().SetPositionAndRotation(GetTransform().Position(), Engine::Quaternion::Identity);
    clippings.startColors = particleColor;
    clippings.Play();

    const Vector3 place = GetTransform().LocalPosition();
    // Sinks by one unit in the parent's space; what follows waits until the move is done.
    co_yield FiberAnimation::MoveLocalTransform(GetTransform(), place, place - Vector3::Up, settings->sinkCurve, 0.0f);
    // The world lets go of the element before its object is destroyed. Destroying comes last,
    // because the running fiber belongs to this component.
    Services().World().RemoveElement(GetElement());
    Engine::Scene::Destroy(GetSceneObject());
}

void Cuttable::DrawOverlayWhenSelected()
{
    Engine::Overlay::WireBox({GetTransform().Position(), {0.5f, 0.05f, 0.5f}});
}

void Cuttable::Describe(TypeDescription<Cuttable>& type)
{
    type.Is<ElementComponent, ICollectableForHole>()
        .Stored<&Cuttable::randomRotation>("randomRotation")
        .Stored<&Cuttable::settings>("settings")
        .Stored<&Cuttable::particleColor>("particleColor")
        .Stored<&Cuttable::renderer>("renderer", Engine::Optional)
        .Stored<&Cuttable::sizePoints>("sizePoints")
        .Stored<&Cuttable::frameSplitCount>("frameSplitCount");
}

} // namespace Code::Client::Quarlow
