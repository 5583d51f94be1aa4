/*
 * Finds objects by a path of names, taking one name at a time and going on below every match, so
 * that a caller can tell none, one and several apart.
 */
#include "engine/resources/internal/TemplatePaths.h"

#include "engine/scene/SceneObject.h"

#include <fmt/format.h>

namespace Engine {

namespace {

enum class Depth { Children, Any };

void Collect(const SceneObject& from, std::string_view path, Depth depth, std::vector<SceneObject*>& found)
{
    const size_t slash = path.find('/');
    bool hasMetName = false;
    for (const auto& child : from.Children()) {
        if (child->Name() == path.substr(0, slash)) {
            hasMetName = true;
            if (slash == std::string_view::npos)
                found.push_back(child.get());
            else
                Collect(*child, path.substr(slash + 1), Depth::Children, found);
        } else if (depth == Depth::Any) {
            Collect(*child, path, Depth::Any, found);
        }
    }
    // Only when no child bears the name is it looked for further down; a match there ends that
    // branch, so a namesake below it isn't tried for the same name.
    if (!hasMetName && depth == Depth::Children)
        Collect(from, path, Depth::Any, found);
}

} // namespace

std::vector<SceneObject*> ObjectsAt(SceneObject& from, std::string_view path)
{
    std::vector<SceneObject*> found;
    if (path.empty())
        found.push_back(&from);
    else
        Collect(from, path, Depth::Children, found);
    return found;
}

// Meant for any count but one: a single object would also read as several.
std::string FaultOf(const std::vector<SceneObject*>& found, std::string_view reference)
{
    return fmt::format("{} \"{}\"", found.empty() ? "there is no object" : "there are several objects", reference);
}

} // namespace Engine
