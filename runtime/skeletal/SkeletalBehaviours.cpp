/*
 * Tints a skeleton, lets its slots pulse and shifts the start of its animation, through components
 * beside an AnimatedSkeleton. The pulsator doesn't reach the skeleton itself: it keeps a handle to
 * the colorizer, works out a blend in each Update and passes it to SetSlotsColor. The colorizer
 * looks its skeleton up anew on each call.
 */
#include "runtime/skeletal/SkeletalBehaviours.h"

#include "engine/animation/AnimatedSkeleton.h"
#include "engine/core/Clock.h"
#include "engine/math/Numbers.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"

#include <cmath>

namespace KorvaneModules::Skeletal {

using Engine::AnimatedSkeleton;
using Engine::Color;
using Engine::NeedsBeside;

namespace {

Ref<Engine::Skeleton> SkeletonBeside(const Component& behaviour)
{
    const Handle<AnimatedSkeleton> component = behaviour.GetSceneObject().Find<AnimatedSkeleton>();
    return component ? component->GetSkeleton() : nullptr;
}

} // namespace

void SkeletalColorizer::SetColor(Color value)
{
    if (const Ref<Engine::Skeleton> skeleton = SkeletonBeside(*this))
        skeleton->color = value;
}

void SkeletalColorizer::SetSlotsColor(Color value, const SlotFilter& filter)
{
    const Ref<Engine::Skeleton> skeleton = SkeletonBeside(*this);
    if (!skeleton)
        return;
    // Takes off what SetColor put on the whole skeleton, so that from here the slots alone carry
    // the tint.
    skeleton->color = Color::White;
    for (Engine::Slot& slot : skeleton->Slots())
        slot.color = !filter || filter(slot) ? value : color;
}

void SkeletalColorizer::Describe(TypeDescription<SkeletalColorizer>& type)
{
    type.Is<Component>().Stored<&SkeletalColorizer::color>("color");
    type.Attribute(NeedsBeside{typeid(AnimatedSkeleton)});
}

void SkeletalColorPulsator::Enabled()
{
    colorizer = GetSceneObject().Find<SkeletalColorizer>();
    elapsed = 0.0f;
    // The colour is kept twice because SetColorA may change colorA during the pulse, while
    // Disabled needs the one from the start.
    if (colorizer)
        colorA = startColor = colorizer->GetColor();
}

void SkeletalColorPulsator::Update()
{
    // Brings the sine from -1..1 to 0..1. With speed 1 and phase 0 it is 0.5 at 0 seconds and 1 at
    // 0.25; a bias of 2 then turns 0.5 into 0.25, nearer to colorA.
    const float wave = 0.5f * std::sin(2.0f * Engine::Pi * (elapsed * speed + phase)) + 0.5f;
    elapsed += Engine::Clock::FrameTime();
    if (colorizer)
        colorizer->SetSlotsColor(Lerp(colorA, colorB, Engine::Clamp01(std::pow(wave, bias))), slotFilter);
}

void SkeletalColorPulsator::Disabled()
{
    if (!colorizer)
        return;
    // This has to come before SetColor, as SetSlotsColor also sets the skeleton's own colour to
    // white and would wipe out the restored one.
    colorizer->SetSlotsColor(Color::White, nullptr);
    colorizer->SetColor(startColor);
}

void SkeletalColorPulsator::Describe(TypeDescription<SkeletalColorPulsator>& type)
{
    type.Is<Component>()
        .Stored<&SkeletalColorPulsator::speed>("speed")
        .Stored<&SkeletalColorPulsator::bias>("bias")
        .Stored<&SkeletalColorPulsator::phase>("phase")
        .Stored<&SkeletalColorPulsator::colorA>("colorA")
        .Stored<&SkeletalColorPulsator::colorB>("colorB");
    type.Attribute(NeedsBeside{typeid(SkeletalColorizer)});
}

void SkeletalStartTime::ApplyStartTime()
{
    const Handle<AnimatedSkeleton> component = GetSceneObject().Find<AnimatedSkeleton>();
    const Ref<Engine::AnimationState> state = component ? component->GetAnimationState() : nullptr;
    // A startTime of 0.25 puts an animation that ends at 2 seconds to 0.5. With nothing on track 0
    // there is no entry to move.
    if (const Ref<Engine::TrackEntry> entry = state ? state->Current(0) : nullptr)
        entry->trackTime = entry->AnimationEnd() * startTime;
}

void SkeletalStartTime::Describe(TypeDescription<SkeletalStartTime>& type)
{
    type.Is<Component>().Stored<&SkeletalStartTime::startTime>("startTime");
    type.Attribute(NeedsBeside{typeid(AnimatedSkeleton)});
}

} // namespace KorvaneModules::Skeletal
