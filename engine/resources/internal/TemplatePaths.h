#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class SceneObject;

/// All objects at a path "a/b/c" below another; itself for an empty path. Each name is that of a child or, where there
/// is no such child, of anything further down: who uses a template needn't know how it is put together.
std::vector<SceneObject*> ObjectsAt(SceneObject& from, std::string_view path);
/// Why these are not exactly one.
std::string FaultOf(const std::vector<SceneObject*>& found, std::string_view reference);

} // namespace Engine
