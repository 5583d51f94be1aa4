/*
 * Plays skeletal animations for a component and passes the resulting mesh to what draws it. Update
 * moves the animation state on and poses the skeleton; LateUpdate writes that pose into the mesh
 * and calls Show, where the scene and canvas variants differ. Skeleton and state are made together
 * at the first need, so a check of one answers for the other.
 */
#include "engine/animation/AnimatedSkeleton.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/render/MeshDrawer.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/MeshImage.h"

#include <fmt/format.h>

namespace Engine {

AnimatedSkeleton::AnimatedSkeleton()
{
    mesh->MarkOftenChanged();
}

void AnimatedSkeleton::Initialize(bool anew, bool quietly)
{
    if (skeleton && !anew)
        return;
    // Comes before anything is replaced: asked anew without data, the former skeleton and state
    // stay.
    if (!skeletonData) {
        if (!quietly)
            Log::Error("{} has no skeletonData", GetSceneObject().Path());
        return;
    }
    skeleton = MakeRef<Skeleton>(skeletonData);
    state = MakeRef<AnimationState>(skeletonData);
    // An unknown name is logged by SetAnimation and leaves track 0 empty.
    if (!startingAnimation.empty())
        state->SetAnimation(0, startingAnimation, loops);
}

Ref<Skeleton> AnimatedSkeleton::GetSkeleton()
{
    Initialize(false, true);
    return skeleton;
}

Ref<AnimationState> AnimatedSkeleton::GetAnimationState()
{
    Initialize(false, true);
    return state;
}

std::string AnimatedSkeleton::AnimationName()
{
    // The getter may create the state, so the member is read only after it.
    const Ref<TrackEntry> entry = GetAnimationState() ? state->Current(0) : nullptr;
    return entry ? entry->Animation().name : std::string();
}

void AnimatedSkeleton::Advance(float seconds)
{
    // Held, since a listener may initialise anew.
    const Ref<Skeleton> posed = GetSkeleton();
    // Read after GetSkeleton, which may just have made both.
    const Ref<AnimationState> playing = state;
    if (!posed)
        return;
    // The entry's own scale is applied on top: 0.02 s at 2 here and 0.5 there moves its track by
    // 0.02.
    playing->Update(seconds * timeScale);
    updatingLocalPose.Raise();
    playing->Apply(*posed);
    posed->UpdateWorldTransforms();
}

void AnimatedSkeleton::Created()
{
    // Zero seconds move no track but still pose the skeleton, so it has a pose before its first
    // Update.
    Advance(0.0f);
}

void AnimatedSkeleton::Update()
{
    Advance(Clock::FrameTime());
}

void AnimatedSkeleton::LateUpdate()
{
    if (!GetSkeleton())
        return;
    skeleton->WriteMesh(*mesh);
    Show(skeleton->Data()->GetSheet().texture);
}

void AnimatedSkeleton::Destroyed()
{
    // Marks the entries as gone, so whoever still holds one gets no more events from it.
    if (state)
        state->ClearTracks();
}

std::vector<std::string> AnimatedSkeleton::Faults() const
{
    if (skeletonData && !startingAnimation.empty() && !skeletonData->FindAnimation(startingAnimation))
        return {fmt::format("startingAnimation: {} has no animation \"{}\"", skeletonData->Name(), startingAnimation)};
    return {};
}

void AnimatedSkeleton::Describe(TypeDescription<AnimatedSkeleton>& type)
{
    type.Is<Component>()
        .Stored<&AnimatedSkeleton::skeletonData>("skeletonData")
        .Stored<&AnimatedSkeleton::startingAnimation>("startingAnimation")
        .Stored<&AnimatedSkeleton::loops>("loops")
        .Stored<&AnimatedSkeleton::timeScale>("timeScale");
}

void SceneSkeleton::Show(const Ref<Texture>& sheet)
{
    const Handle<MeshDrawer> drawer = GetSceneObject().Find<MeshDrawer>();
    if (!drawer)
        return;
    // Done at the first Show that finds a drawer. The mesh is handed over just once, because
    // LateUpdate rewrites the same object.
    if (!material) {
        material = MakeRef<Material>("Unlit");
        material->blending = Blending::Transparent;
        material->bothSides = true;
        material->castsShadows = false;
        material->writesDepth = false; // All slots lie in one plane.
        drawer->SetSharedMaterial(material);
        drawer->SetMesh(LastMesh());
    }
    // Set each time, since Initialize may have switched to data with another sheet.
    material->SetTexture("_MainTexture", sheet);
}

void SceneSkeleton::Describe(TypeDescription<SceneSkeleton>& type)
{
    type.Is<AnimatedSkeleton>().Requires<MeshDrawer>();
}

void CanvasSkeleton::Show(const Ref<Texture>& sheet)
{
    if (const Handle<MeshImage> image = GetSceneObject().Find<MeshImage>())
        image->Show(LastMesh(), sheet);
}

void CanvasSkeleton::Describe(TypeDescription<CanvasSkeleton>& type)
{
    type.Is<AnimatedSkeleton>().Requires<MeshImage>();
}

} // namespace Engine
