#pragma once

#include <string>

/// Draws the authoring scene of a recipe from above, into a PNG file, and prints what stands in it and what is wrong
/// with it. `name` is that of a level, or any path below data/. False when it would be refused.
bool DrawLayout(const std::string& name, const std::string& file);
