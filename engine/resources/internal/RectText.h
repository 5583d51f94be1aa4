#pragma once

#include "engine/resources/internal/AuthoredFile.h"

#include <nlohmann/json.hpp>
#include <optional>
#include <string>

namespace Engine {

/// An object's "rect" as the fields of a `UiRect`.
struct RectText {
    nlohmann::ordered_json fields = nlohmann::ordered_json::object();
    /// Depth, when it was given.
    std::optional<float> z;
};

/// {"anchor": "TopRight", "size": [w, h], "position": [x, y], "pivot": [x, y]}; all may be left out. Named anchors
/// bring the pivot along, so that the position is the distance from that edge.
RectText ReadRectText(const AuthoredFile& file, const nlohmann::ordered_json& text, const std::string& object);

} // namespace Engine
