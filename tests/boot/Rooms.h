/*
 * Names the source folders and finds the files in them, for tests that read the code as text.
 */
#pragma once

#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"

#include <algorithm>
#include <iterator>
#include <string>
#include <vector>

/// All folders with sources but those of tests and benchmarks, which may look anywhere.
inline const std::vector<std::string> Rooms = {"engine", "fibers", "foundation", "composition", "runtime", "level",
    "content", "presentation", "meta", "assets", "services", "economy", "analytics", "boot", "samples", "tools"};

inline std::vector<std::string> FilesOf(const std::string& room, const std::string& pattern)
{
    using namespace Engine;
    // The content folder lies beside the rooms, so its parent is the root from which room names
    // and our include paths start.
    return Files::List(Paths::Combine(Paths::Parent(Folders::Content()), room), pattern, Files::Depth::All);
}

inline std::vector<std::string> SourcesOf(const std::string& room)
{
    std::vector<std::string> sources = FilesOf(room, "*.h");
    std::ranges::copy(FilesOf(room, "*.cpp"), std::back_inserter(sources));
    return sources;
}
