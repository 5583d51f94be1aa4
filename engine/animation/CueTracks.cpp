/*
 * Turns a track into one call that is made when its start is crossed. CueTrack::Bind asks the
 * derived class for that call and wraps it in a BoundCue, which makes it at the moment that has
 * just begun. What the call needs is looked up while binding, so a marker without a matching
 * operation throws then and not during play.
 */
#include "engine/animation/CueTracks.h"

#include "engine/audio/AudioSource.h"
#include "engine/core/Guard.h"
#include "engine/resources/AuthoredCall.h"
#include "engine/types/TypeDescription.h"

#include <fmt/format.h>

namespace Engine {

namespace {

/// Seconds; a little more than the longest frame.
constexpr float LatestSound = 0.35f;

class BoundCue final : public BoundTrack {
public:
    BoundCue(std::function<void()> cue, bool isSound)
        : cue(std::move(cue))
        , isSound(isSound)
    {
    }

    void Apply(const TrackMoment& moment) override
    {
        // Sounds alone have a time limit: 0.2 seconds past the start one is still played, at 2
        // seconds it is left out. A marker is called in both cases.
        if (moment.HasJustBegun() && (!isSound || moment.time <= LatestSound))
            Guard::Run(cue);
    }

private:
    const std::function<void()> cue;
    const bool isSound;
};

} // namespace

std::unique_ptr<BoundTrack> CueTrack::Bind(SceneObject& object)
{
    return std::make_unique<BoundCue>(CueFor(object), IsSound());
}

void CueTrack::Describe(TypeDescription<CueTrack>& type)
{
    type.Is<Track>();
}

std::function<void()> SoundTrack::CueFor(SceneObject& object) const
{
    // The clip is copied into the call, so another clip set on the track later counts only from
    // the next Bind. The source is held by a Handle because it may be gone when the cue comes.
    return [source = Handle(Needed<AudioSource>(object)), clip = clip] {
        if (!source)
            return;
        // A sound that this source is still playing is cut off by the new one.
        source->Stop();
        source->SetClip(clip);
        source->Play();
    };
}

void SoundTrack::Describe(TypeDescription<SoundTrack>& type)
{
    type.Is<CueTrack>().Stored<&SoundTrack::clip>("clip");
}

std::function<void()> MarkerTrack::CueFor(SceneObject& object) const
{
    // When several components have the operation, the first in the object's order is called.
    for (const auto& component : object.Components()) {
        if (component->Class().FindOperation(operation))
            return AuthoredCall(*component, operation, argument);
    }
    throw std::invalid_argument(fmt::format("it has no operation \"{}\"", operation));
}

void MarkerTrack::Describe(TypeDescription<MarkerTrack>& type)
{
    type.Is<CueTrack>().Stored<&MarkerTrack::operation>("operation").Stored<&MarkerTrack::argument>("argument");
}

} // namespace Engine
