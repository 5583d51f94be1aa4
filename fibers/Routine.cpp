/*
 * Reads a routine's last recorded place and the count of living promises from `RoutinePromise`.
 */
#include "fibers/Routine.h"

#include "fibers/internal/PlaceText.h"

namespace Fibers {

std::string Routine::ToString() const
{
    // The place is set when the routine is created and again at each yield; a routine that was
    // moved from has no frame to ask.
    return frame ? PlaceText(frame.promise().place) : "empty";
}

size_t Routine::LivingCount()
{
    return RoutinePromise::livingCount;
}

} // namespace Fibers
