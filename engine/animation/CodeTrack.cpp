/*
 * Runs clips whose work is done by code. Bind checks the clips, finds the component, prepares it
 * and makes a BoundCode with one behaviour for each clip. At each moment BoundCode compares where
 * time is with where each clip last saw it, and from that decides who gets a frame and who is
 * paused. That remembered place has to be set back by Stop before the track is played anew.
 */
#include "engine/animation/CodeTrack.h"

#include "engine/types/TypeDescription.h"

#include <algorithm>
#include <utility>

namespace Engine {

namespace {

class BoundCode final : public BoundTrack {
public:
    BoundCode(const std::vector<Ref<CodeClip>>& clips, Component& bound)
        : bound(bound)
    {
        // The behaviours belong to this binding, while the clips are shared with the track.
        for (const Ref<CodeClip>& clip : clips)
            running.push_back({clip, clip->CreateBehaviour()});
    }

    void Apply(const TrackMoment& moment) override
    {
        // The clips that time has left come first, so that the one that it is in has the last word.
        for (Running& one : running) {
            const Place place = one.PlaceOf(moment);
            // Clips that time is in are left to the second loop; those on the same side as before
            // have nothing to be told.
            if (place == Place::Within || place == one.place)
                continue;
            const Place before = std::exchange(one.place, place);
            // Also reached straight from Before, when one step jumps over the whole clip: it still
            // gets its end frame, and then Paused. If time runs back out of a clip there is no end
            // frame, only Paused.
            if (place == Place::After)
                Process(one, one.LastTime(moment), moment.weight);
            if (place == Place::After || before == Place::Within)
                one.behaviour->Paused();
        }
        for (Running& one : running) {
            if (one.PlaceOf(moment) != Place::Within)
                continue;
            one.place = Place::Within;
            // Where clips overlap, the later one in the list is processed last.
            Process(one, moment.time - one.clip->start, moment.weight);
        }
    }

    void Stop() override
    {
        for (Running& one : running) {
            // Clips that are over have had their Paused already, so only one that time is still in
            // gets it here.
            if (std::exchange(one.place, Place::Before) == Place::Within)
                one.behaviour->Paused();
        }
    }

private:
    /// Where time is, as a clip sees it.
    enum class Place { Before, Within, After };

    struct Running {
        Ref<CodeClip> clip;
        std::unique_ptr<ClipBehaviour> behaviour;
        Place place = Place::Before;

        float End() const { return clip->start + clip->duration; }

        Place PlaceOf(const TrackMoment& moment) const
        {
            // The start belongs to the clip and the end doesn't: from 1 with a duration of 2, time
            // 1 is Within and time 3 is After. The last moment of the timeline ends a clip even if
            // time is still inside it.
            if (moment.time < clip->start)
                return Place::Before;
            return moment.time < End() && !moment.isLast ? Place::Within : Place::After;
        }

        /// Of a clip that is over: less than its duration when the timeline has cut it short.
        float LastTime(const TrackMoment& moment) const
        {
            // For that clip from 1 to 3, a timeline that ends at 2.5 gives 1.5, and any time from
            // 3 on gives 2.
            return moment.time < End() ? moment.time - clip->start : clip->duration;
        }
    };

    void Process(Running& one, float time, float weight) const
    {
        // The component may have gone since the binding; then frames are left out.
        if (bound)
            one.behaviour->ProcessFrame({*bound, time, one.clip->duration, weight});
    }

    const Handle<Component> bound;
    std::vector<Running> running;
};

} // namespace

void CodeClip::Describe(TypeDescription<CodeClip>& type)
{
    type.Stored<&CodeClip::start>("start").Stored<&CodeClip::duration>("duration");
}

float CodeTrack::Length() const
{
    // The latest end counts, whatever the order of the clips; without clips the length is 0.
    float length = 0.0f;
    for (const Ref<CodeClip>& clip : clips) {
        if (clip)
            length = std::max(length, clip->start + clip->duration);
    }
    return length;
}

std::unique_ptr<BoundTrack> CodeTrack::Bind(SceneObject& object)
{
    // Comes first, so that a clip of the wrong class throws before Prepare has touched the
    // component.
    for (const Ref<CodeClip>& clip : clips) {
        if (!AnyRef(clip).As(ClipType()))
            throw std::invalid_argument("each clip has to be a " + SimpleTypeName(ClipType()));
    }
    Component& bound = Needed(object, BoundType());
    Prepare(bound);
    return std::make_unique<BoundCode>(clips, bound);
}

void CodeTrack::Describe(TypeDescription<CodeTrack>& type)
{
    type.Is<Track>().Stored<&CodeTrack::clips>("clips");
}

} // namespace Engine
