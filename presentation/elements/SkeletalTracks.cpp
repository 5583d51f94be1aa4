/*
 * Lets clips on a timeline pose a skeleton at the time that the timeline gives. A track's
 * `Prepare` checks the clips against the bound skeleton and hands them its renderer; a clip makes
 * a behaviour from its settings. On its first frame the behaviour binds to the component and puts
 * its animation on track 0, and from then on it only sets the time. `Paused` gives the track up
 * again.
 */
#include "presentation/elements/SkeletalTracks.h"

#include "engine/types/TypeDescription.h"

#include <fmt/format.h>
#include <stdexcept>

namespace TimelineAdditions {

using Engine::AnimatedSkeleton;
using Engine::CanvasSkeleton;
using Engine::Cast;
using Engine::Ref;
using Engine::SceneSkeleton;
using Engine::TypeDescription;

std::unique_ptr<Engine::ClipBehaviour> SkeletalPlayableAsset::CreateBehaviour() const
{
    return std::make_unique<SkeletalPlayableBehaviour>(*this);
}

void SkeletalPlayableAsset::Describe(TypeDescription<SkeletalPlayableAsset>& type)
{
    type.Is<CodeClip>()
        .Stored<&SkeletalPlayableAsset::skeletonData>("skeletonData", Engine::Optional)
        .Stored<&SkeletalPlayableAsset::animationName>("animationName")
        .Stored<&SkeletalPlayableAsset::speed>("speed")
        .Stored<&SkeletalPlayableAsset::loop>("loop")
        .Stored<&SkeletalPlayableAsset::fitToClipDuration>("fitToClipDuration");
}

Engine::TypeId SkeletalTrackAsset::ClipType() const
{
    // `Prepare` casts each clip to this very type, so the two have to change together.
    return typeid(SkeletalPlayableAsset);
}

void SkeletalTrackAsset::Prepare(Engine::Component& bound)
{
    // Throws `std::bad_cast` for a component that isn't an `AnimatedSkeleton`, before any clip is
    // touched.
    const auto& renderer = dynamic_cast<AnimatedSkeleton&>(bound);
    if (!renderer.skeletonData)
        return;
    for (const Ref<Engine::CodeClip>& any : clips) {
        auto& clip = dynamic_cast<SkeletalPlayableAsset&>(*any);
        // An empty name passes, and `ProcessFrame` then leaves the skeleton alone. An unknown one
        // throws, by which time the clips before it have already been given the renderer.
        if (!clip.animationName.empty() && !renderer.skeletonData->FindAnimation(clip.animationName))
            throw std::invalid_argument(fmt::format("its skeleton has no animation \"{}\"", clip.animationName));
        clip.InjectBoundObject(renderer);
    }
}

void SkeletalTrackAsset::Describe(TypeDescription<SkeletalTrackAsset>& type)
{
    type.Is<CodeTrack>();
}

Engine::TypeId SceneSkeletonTrackAsset::BoundType() const
{
    // Has to be a kind for which `Bind` has an updater, or `ProcessFrame` would show nothing.
    return typeid(SceneSkeleton);
}

void SceneSkeletonTrackAsset::Describe(TypeDescription<SceneSkeletonTrackAsset>& type)
{
    type.Is<SkeletalTrackAsset>();
}

Engine::TypeId CanvasSkeletonTrackAsset::BoundType() const
{
    return typeid(CanvasSkeleton);
}

void CanvasSkeletonTrackAsset::Describe(TypeDescription<CanvasSkeletonTrackAsset>& type)
{
    type.Is<SkeletalTrackAsset>();
}

SkeletalPlayableBehaviour::SkeletalPlayableBehaviour(const ISkeletalClipData& clip)
    : skeletonData(clip.GetSkeletonData())
    , animationName(clip.AnimationName())
    , speed(clip.Speed())
    , loop(clip.Loop())
    , fitToClipDuration(clip.FitToClipDuration())
{
}

void SkeletalPlayableBehaviour::Bind(Engine::Component& bound)
{
    component = Cast<AnimatedSkeleton>(Engine::Handle(bound));
    // The kind of skeleton decides how a new pose is brought to it. For any other kind no updater
    // is made here.
    if (const auto inScene = Cast<SceneSkeleton>(component))
        updater = std::make_unique<SceneSkeletonUpdater>(inScene);
    else if (const auto onCanvas = Cast<CanvasSkeleton>(component))
        updater = std::make_unique<CanvasSkeletonUpdater>(onCanvas);
}

void SkeletalPlayableBehaviour::ProcessFrame(const Engine::ClipFrame& frame)
{
    // The component is known only from the frame, so binding waits for the first one.
    if (!component)
        Bind(frame.bound);
    const Ref<Engine::AnimationState> state = component ? component->GetAnimationState() : nullptr;
    if (!state || !updater || animationName.empty())
        return;

    const Engine::SkeletalAnimation* const animation =
        skeletonData ? skeletonData->FindAnimation(animationName) : nullptr;
    // Makes one run of the animation fill the clip, in place of the authored speed: 2 seconds of
    // animation in a clip of 4 give 0.5. If the animation isn't found or the clip has no length,
    // the speed stays.
    if (fitToClipDuration && animation && frame.duration > 0.0f)
        speed = animation->duration / frame.duration;
    if (!isInitialized) {
        // Done once per run of the clip, since setting it on each frame would begin a new entry
        // each time.
        entry = state->SetAnimation(0, animationName, loop);
        isInitialized = true;
    }
    if (!entry)
        return;
    // Halts the entry's own clock, so that the pose follows from the clip's time alone, also when
    // that jumps or goes back. At 3 seconds with a speed of 0.5 it is the pose at 1.5.
    entry->timeScale = 0.0f;
    entry->trackTime = speed * frame.time;
    updater->Update();
}

void SkeletalPlayableBehaviour::Paused()
{
    if (!entry)
        return;
    entry->trackTime = 0.0f;
    if (component && !entry->HasLeft()) // Else the track is somebody else's by now.
        component->GetAnimationState()->ClearTrack(0);
    // Forgotten even if the track wasn't cleared, so that the next frame sets the animation anew.
    entry = nullptr;
    isInitialized = false;
}

} // namespace TimelineAdditions
