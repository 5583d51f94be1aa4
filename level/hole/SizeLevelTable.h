#pragma once

#include <algorithm>
#include <stdexcept>
#include <string>
#include <vector>

namespace Client {

/// From a table with an entry for size level 1, 2, ...; its first and last also stand for the levels beyond them.
/// Throws for an empty one, by its name.
inline float AtSizeLevel(const std::vector<float>& table, int level, const char* tableName)
{
    if (table.empty())
        throw std::out_of_range(std::string(tableName) + " needs at least one entry");
    return table[static_cast<size_t>(std::clamp(level, 1, static_cast<int>(table.size())) - 1)];
}

} // namespace Client
