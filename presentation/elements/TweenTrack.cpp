/*
 * Drives a `TweenTarget` from a timeline: each clip makes a behaviour that passes on its progress
 * as a value from 0 to 1.
 */
#include "presentation/elements/TweenTrack.h"

#include "engine/types/TypeDescription.h"
#include "meta/mainflow/TweenTarget.h"

namespace Client {

Engine::TypeId TweenTrack::BoundType() const
{
    return typeid(TweenTarget);
}

Engine::TypeId TweenTrack::ClipType() const
{
    return typeid(TweenAsset);
}

void TweenTrack::Describe(TypeDescription<TweenTrack>& type)
{
    type.Is<CodeTrack>();
}

std::unique_ptr<Engine::ClipBehaviour> TweenAsset::CreateBehaviour() const
{
    return std::make_unique<TweenBehaviour>();
}

void TweenAsset::Describe(TypeDescription<TweenAsset>& type)
{
    type.Is<CodeClip>();
}

void TweenBehaviour::ProcessFrame(const Engine::ClipFrame& frame)
{
    // Kept for `Paused`, which gets no frame to find the target by.
    target = Engine::Cast<TweenTarget>(Handle(frame.bound));
    // At 0.5 of 2 seconds the value is 0.25; a clip without length counts as finished.
    if (target)
        target->SetLerpValue(frame.duration > 0.0f ? frame.time / frame.duration : 1.0f);
}

void TweenBehaviour::Paused()
{
    if (target)
        target->SetLerpValue(1.0f);
}

} // namespace Client
