#pragma once

#include "fibers/Fiber.h"

#include <memory>
#include <vector>

namespace Fibers {

using ChildFibers = std::vector<std::unique_ptr<Fiber>>;

/// One manual fiber for each routine, not yet stepped.
ChildFibers MakeChildren(std::vector<Routine> routines);

/// Ends all of them, in order and by position, since their handlers may start more. The first error is raised when all
/// have ended; later ones are reported.
void TerminateAll(const ChildFibers& fibers);

} // namespace Fibers
