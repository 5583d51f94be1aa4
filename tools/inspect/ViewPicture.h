#pragma once

#include <string>

/// Draws a template in each of its looks, side by side, and prints the faults of its layout. Gives the exit code.
int DrawView(const std::string& path, const std::string& file);
