#pragma once

#include "engine/animation/AnimationState.h"
#include "engine/animation/Skeleton.h"
#include "engine/render/Mesh.h"
#include "engine/resources/ContentCheck.h"
#include "engine/scene/Component.h"

namespace Engine {

class Material;

/// Base of what shows a skeleton: it plays its animations in the update, and writes its mesh in the late update.
class AnimatedSkeleton : public Component, public IChecksItself {
public:
    Ref<SkeletonData> skeletonData;
    /// What track 0 begins with; empty: nothing.
    std::string startingAnimation;
    bool loops = true;
    float timeScale = 1.0f;

    /// Makes skeleton and state, unless they are there and not wanted `anew`. Missing data are an error unless
    /// `quietly`.
    void Initialize(bool anew, bool quietly);
    // Both are there from the first asking on, whichever component is created first; none without data.
    Ref<Skeleton> GetSkeleton();
    Ref<AnimationState> GetAnimationState();
    /// Of track 0; empty when nothing plays.
    std::string AnimationName();

    /// Moves the tracks on and poses the skeleton.
    void Advance(float seconds);
    /// In each `Advance`, when time has moved on and before the bones take their local pose: a track time that is set
    /// here is the one that shows.
    Event<>& UpdatingLocalPose() { return updatingLocalPose; }
    /// Always the same object, written anew in each late update.
    const Ref<Mesh>& LastMesh() const { return mesh; }

    void Created() override;
    void Update() override;
    void LateUpdate() override;
    void Destroyed() override;
    std::vector<std::string> Faults() const override;

    static void Describe(TypeDescription<AnimatedSkeleton>& type);

protected:
    AnimatedSkeleton();

    /// The mesh is new; its pictures lie in `sheet`.
    virtual void Show(const Ref<Texture>& sheet) = 0;

private:
    Ref<Skeleton> skeleton;
    Ref<AnimationState> state;
    Ref<Mesh> mesh = MakeRef<Mesh>();
    Event<> updatingLocalPose;
};

/// Stands in the scene, in its object's x and y, and is seen from both sides. Draws through the `MeshDrawer` beside it.
class SceneSkeleton final : public AnimatedSkeleton {
public:
    static void Describe(TypeDescription<SceneSkeleton>& type);

protected:
    void Show(const Ref<Texture>& sheet) override;

private:
    Ref<Material> material;
};

/// Stands on a canvas, at the pivot of its rectangle. Draws through the `MeshImage` beside it.
class CanvasSkeleton final : public AnimatedSkeleton {
public:
    static void Describe(TypeDescription<CanvasSkeleton>& type);

protected:
    void Show(const Ref<Texture>& sheet) override;
};

} // namespace Engine
