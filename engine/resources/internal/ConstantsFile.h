#pragma once

#include <memory>
#include <nlohmann/json_fwd.hpp>

namespace Engine {

/// The value that a text such as "$Gold" stands for, from the project's file of constants. Null for any other value.
std::shared_ptr<const nlohmann::ordered_json> FindConstant(const nlohmann::ordered_json& text);

} // namespace Engine
