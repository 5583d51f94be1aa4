#pragma once

#include <string>
#include <vector>

/// The bytes of a bundle of levels, from their JSON. They are called "01", "02" and so on.
std::string BundleOfLevels(const std::vector<std::string>& levels, int revision = 0);
/// Makes them the game's built-in levels, for as long as the test host lives.
void ShipLevels(const std::vector<std::string>& levels);
/// An apple on a lawn, with that much time.
std::string TinyLevel(int seconds);
