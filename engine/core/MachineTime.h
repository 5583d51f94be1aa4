#pragma once

#include "engine/core/Clock.h"

namespace Engine {

/// The machine's own clocks, which `Clock` reads unless it is given others.
TimeSource& MachineTime();

} // namespace Engine
