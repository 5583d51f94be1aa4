#pragma once

#include <string>
#include <vector>

namespace Engine {

/// Loads every file of the content folder and copies every template. One line for each fault, with file, object path
/// and field: unknown classes and fields, unset references, broken paths, unregistered operations.
std::vector<std::string> CheckContent();

} // namespace Engine
