#pragma once

#include <array>
#include <map>
#include <stdexcept>
#include <string>

namespace MonkeyPlay {

/// How often the monkey has reached each thing, by a few words for it.
using Tally = std::map<std::string, int>;

inline constexpr std::array Boosters = {
    "TimeFreeze", "Magnet", "PermanentSizeIncrease", "TimedSizeIncrease", "TimeIncrease", "GoalCompass"};

/// A broken rule ends the monkey's play: all that follows from it would only hide it.
inline void Require(bool holds, const std::string& rule)
{
    if (!holds)
        throw std::runtime_error("Broken: " + rule);
}

} // namespace MonkeyPlay
