#pragma once

#include <string>
#include <vector>

/// The keys of the stored texts that a crash attachment may show: the player's settings and timers. Of all other texts
/// it shows only the key, so what is stored anew stays on the device until it is listed here.
std::vector<std::string> HarmlessPreferences();
