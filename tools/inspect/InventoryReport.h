#pragma once

#include <string>

/// Prints the amounts and timers of the player whose state lies in that folder, and changes nothing there.
void ReportOnInventory(const std::string& home);
