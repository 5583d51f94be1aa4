#pragma once

#include <cstdint>
#include <string>

/// Lets the pilot play a baked level in the whole game, without drawing: once to win it, once to swallow all of it.
/// Prints when it grew, met each goal and won, and what it couldn't get. "all" stands for every level.
void ReportOnPilot(const std::string& levelName, int32_t seed = 1);
