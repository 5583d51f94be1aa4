/*
 * Works out how long a timeline lasts and describes its fields to the type system.
 */
#include "engine/animation/Timeline.h"

#include "engine/types/TypeDescription.h"

#include <algorithm>

namespace Engine {

float Timeline::Duration() const
{
    if (duration)
        return std::max(*duration, 0.0f);
    float end = 0.0f;
    // A track that starts at 2 and is 3 long moves the end to 5; without tracks it stays 0.
    for (const Ref<Track>& track : tracks) {
        if (track)
            end = std::max(end, track->start + track->Length());
    }
    return end;
}

void Timeline::Describe(TypeDescription<Timeline>& type)
{
    type.Is<DataAsset>()
        .Stored<&Timeline::tracks>("tracks")
        .Stored<&Timeline::duration>("duration")
        .Stored<&Timeline::loops>("loops");
}

} // namespace Engine
