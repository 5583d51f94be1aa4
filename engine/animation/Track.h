#pragma once

#include "engine/scene/SceneObject.h"

#include <memory>
#include <optional>
#include <stdexcept>
#include <string>

namespace Engine {

/// A time at which a track is evaluated, in seconds from the track's own start.
struct TrackMoment {
    float time = 0.0f;
    /// Where time has run forward from; none when it stood, ran backwards or was set anew.
    std::optional<float> cameFrom;
    /// The track's share in the pose: below 1 while an animator fades between states.
    float weight = 1.0f;
    /// The timeline is at its end, which may come before the track's own.
    bool isLast = false;

    /// Whether time has just run across the track's start.
    bool HasJustBegun() const { return cameFrom && *cameFrom < 0.0f && time >= 0.0f; }
    /// `present` with this track's share of the way from `rest` to `wanted`.
    float Mix(float present, float rest, float wanted) const
    {
        return weight == 1.0f && present == rest ? wanted : present + (wanted - rest) * weight;
    }
};

/// A track at work on one object. A pose is made in two rounds: all tracks go to rest, then each adds its share. So
/// several may move one thing, and no pose depends on the one before.
class BoundTrack {
public:
    virtual ~BoundTrack() = default;

    /// What the track changes is as it was when the track was bound.
    virtual void Rest() { }
    virtual void Apply(const TrackMoment& moment) = 0;
    /// The pose stays.
    virtual void Stop() { }
};

/// What one object does in a timeline. Shared by all who play it: what changes lies in the `BoundTrack`.
class Track {
public:
    virtual ~Track() = default;

    /// Its object below the player's root, by name or path as in templates; empty: the root. The first name may be that
    /// of a binding.
    std::string on;
    /// Seconds into the timeline. The track's own times count from here.
    float start = 0.0f;

    /// Seconds from its start.
    virtual float Length() const { return 0.0f; }
    /// Throws `std::invalid_argument` that says what the object lacks. The track outlives the result.
    virtual std::unique_ptr<BoundTrack> Bind(SceneObject& object) = 0;

    static void Describe(TypeDescription<Track>& type);

protected:
    /// Throws when the object has none.
    static Component& Needed(const SceneObject& object, TypeId type);
    template <class T> static T& Needed(const SceneObject& object)
    {
        return dynamic_cast<T&>(Needed(object, typeid(T)));
    }
};

} // namespace Engine
