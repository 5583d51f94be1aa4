#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

/// What the project's file of layers holds besides them.
struct ProjectTables {
    static constexpr std::string_view Path = "Project/Layers";

    /// All that templates may use: code compares tags as texts, and would never notice a misspelt one.
    std::vector<std::string> tags;
    /// Of canvases, from the back to the front.
    std::vector<std::string> sortingLayers;
};

} // namespace Engine
