#pragma once

#include "runtime/json/JsonValue.h"

#include <string_view>

namespace Korvane {

/// What has to change in one tree of JSON values to make it another. Values with the same text count as equal, 5 and
/// "5" for one; a list differs as a whole, and so does an inner table with "." or "$" in a key.
class HashtableDifference {
public:
    static bool AreSame(const JsonValue& one, const JsonValue& other);
    static bool AnyDifference(const JsonTable& currentTable, const JsonTable& newTable);

    /// Adds the new values by their path and `true` for each path that is gone. A path is the root as given, then the
    /// keys with dots between them.
    static void CollectDiffPaths(const JsonTable& currentTable, const JsonTable& newTable, std::string_view rootPath,
        JsonTable& pathsToChange, JsonTable& pathsToRemove);
};

} // namespace Korvane
