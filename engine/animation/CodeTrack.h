#pragma once

#include "engine/animation/Track.h"
#include "engine/core/Ref.h"

#include <vector>

namespace Engine {

struct ClipFrame {
    /// Of the class that the track asks for.
    Component& bound;
    /// Seconds into the clip, from 0 to `duration`.
    float time;
    float duration;
    /// The clip's share in the pose: below 1 while an animator fades between states.
    float weight;
};

/// A clip at work for one player.
class ClipBehaviour {
public:
    virtual ~ClipBehaviour() = default;

    /// At each evaluation within the clip, and once for its very end, even when time has jumped over all of it.
    virtual void ProcessFrame(const ClipFrame& frame) = 0;
    /// Once, when time has left the clip, or the timeline ends or is stopped within it.
    virtual void Paused() { }
};

/// A stretch of a code track.
class CodeClip {
public:
    virtual ~CodeClip() = default;

    /// Seconds from the start of the track.
    float start = 0.0f;
    float duration = 1.0f;

    virtual std::unique_ptr<ClipBehaviour> CreateBehaviour() const = 0;

    static void Describe(TypeDescription<CodeClip>& type);
};

/// Base of tracks that let code do the work: counters, skeletons, poses that are worked out.
class CodeTrack : public Track {
public:
    std::vector<Ref<CodeClip>> clips;

    float Length() const override;
    std::unique_ptr<BoundTrack> Bind(SceneObject& object) final;

    static void Describe(TypeDescription<CodeTrack>& type);

protected:
    /// The registered class or interface of the component that it works on.
    virtual TypeId BoundType() const = 0;
    /// The class of the clips that it takes.
    virtual TypeId ClipType() const = 0;
    /// Before the behaviours of the clips are made for a player.
    virtual void Prepare(Component& bound) { }
};

} // namespace Engine
