/*
 * Keeps one process-wide event for the ends of phases, made at the first call.
 */
#include "engine/FramePhases.h"

namespace Engine {

Event<FramePhase>& FramePhases::Ended()
{
    static Event<FramePhase> ended;
    return ended;
}

} // namespace Engine
