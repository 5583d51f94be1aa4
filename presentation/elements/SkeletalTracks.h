#pragma once

#include "engine/animation/AnimatedSkeleton.h"
#include "engine/animation/CodeTrack.h"

#include <memory>
#include <string>

namespace TimelineAdditions {

class ISkeletalClipData {
public:
    virtual ~ISkeletalClipData() = default;

    virtual Engine::Ref<Engine::SkeletonData> GetSkeletonData() const = 0;
    virtual const std::string& AnimationName() const = 0;
    virtual float Speed() const = 0;
    virtual bool Loop() const = 0;
    /// In place of `Speed`: the animation takes as long as the clip.
    virtual bool FitToClipDuration() const = 0;
};

/// A stretch of a timeline in which a skeleton plays one animation, by the timeline's time.
class SkeletalPlayableAsset final : public Engine::CodeClip, public ISkeletalClipData {
public:
    /// Its track fills this in.
    Engine::Ref<Engine::SkeletonData> skeletonData;
    std::string animationName;
    float speed = 1.0f;
    bool loop = false;
    bool fitToClipDuration = false;

    Engine::Ref<Engine::SkeletonData> GetSkeletonData() const override { return skeletonData; }
    const std::string& AnimationName() const override { return animationName; }
    float Speed() const override { return speed; }
    bool Loop() const override { return loop; }
    bool FitToClipDuration() const override { return fitToClipDuration; }

    void InjectBoundObject(const Engine::AnimatedSkeleton& renderer) { skeletonData = renderer.skeletonData; }
    std::unique_ptr<Engine::ClipBehaviour> CreateBehaviour() const override;

    static void Describe(Engine::TypeDescription<SkeletalPlayableAsset>& type);
};

class SkeletalTrackAsset : public Engine::CodeTrack {
public:
    static void Describe(Engine::TypeDescription<SkeletalTrackAsset>& type);

protected:
    Engine::TypeId ClipType() const override;
    /// Throws when the skeleton lacks the animation of a clip.
    void Prepare(Engine::Component& bound) override;
};

class SceneSkeletonTrackAsset final : public SkeletalTrackAsset {
public:
    static void Describe(Engine::TypeDescription<SceneSkeletonTrackAsset>& type);

protected:
    Engine::TypeId BoundType() const override;
};

class CanvasSkeletonTrackAsset final : public SkeletalTrackAsset {
public:
    static void Describe(Engine::TypeDescription<CanvasSkeletonTrackAsset>& type);

protected:
    Engine::TypeId BoundType() const override;
};

/// Brings the bound component up to a pose that was set from outside.
class ISkeletonUpdater {
public:
    virtual ~ISkeletonUpdater() = default;
    virtual void Update() = 0;
};

template <class Bound> class SkeletonUpdater final : public ISkeletonUpdater {
public:
    explicit SkeletonUpdater(Engine::Handle<Bound> bound)
        : bound(bound)
    {
    }
    void Update() override
    {
        if (bound)
            bound->Advance(0.0f);
    }

private:
    Engine::Handle<Bound> bound;
};
using SceneSkeletonUpdater = SkeletonUpdater<Engine::SceneSkeleton>;
using CanvasSkeletonUpdater = SkeletonUpdater<Engine::CanvasSkeleton>;

class SkeletalPlayableBehaviour final : public Engine::ClipBehaviour {
public:
    explicit SkeletalPlayableBehaviour(const ISkeletalClipData& clip);

    void ProcessFrame(const Engine::ClipFrame& frame) override;
    /// Clears the track; the next frame begins the animation again.
    void Paused() override;

private:
    void Bind(Engine::Component& bound);

    const Engine::Ref<Engine::SkeletonData> skeletonData;
    const std::string animationName;
    float speed;
    const bool loop;
    const bool fitToClipDuration;

    Engine::Handle<Engine::AnimatedSkeleton> component;
    std::unique_ptr<ISkeletonUpdater> updater;
    Engine::Ref<Engine::TrackEntry> entry;
    bool isInitialized = false;
};

} // namespace TimelineAdditions
