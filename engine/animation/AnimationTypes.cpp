/*
 * Registers the animation classes, with their clips, data assets and components, in one
 * TypeModule, so that they are described to the type system in one place. Track is added ahead of
 * CueTrack and CodeTrack, whose own descriptions name it as their base.
 */
#include "engine/EngineTypes.h"

#include "engine/animation/AnimatedSkeleton.h"
#include "engine/animation/Animator.h"
#include "engine/animation/CodeTrack.h"
#include "engine/animation/CueTracks.h"
#include "engine/animation/Timeline.h"
#include "engine/animation/TimelinePlayer.h"
#include "engine/animation/TransformTrack.h"
#include "engine/animation/ValueTracks.h"
#include "engine/audio/AudioClip.h"
#include "engine/types/TypeModule.h"
#include "engine/ui/MeshImage.h"
#include "engine/ui/Sprite.h"

namespace Engine {

void RegisterAnimationTypes(TypeModule& module)
{
    module.Add<Track, TransformTrack, ActivationTrack, ColorTrack, FieldTrack>();
    module.Add<CueTrack, SoundTrack, MarkerTrack, CodeClip, CodeTrack>();
    module.Add<Timeline, Animated, TimelinePlayer, AnimatorStates, Animator>();
    module.Add<BoneData, SlotData, BoneKeys, SlotKeys, SkeletalEvent, SkeletalAnimation, SkeletonData>();
    module.Add<MeshImage, AnimatedSkeleton, SceneSkeleton, CanvasSkeleton>();
}

} // namespace Engine
