#pragma once

#include "content/authoring/AuthoringNames.h"

#include <vector>

namespace LevelEditing {

class BaseGroup;

/// Knows the enabled groups, and tells them of what the designer does below them.
class LayoutListener {
public:
    static const std::vector<BaseGroup*>& Layouts() { return layouts; }
    static void AddLayouter(BaseGroup& group) { layouts.push_back(&group); }
    static void RemoveLayouter(BaseGroup& group);
    /// For the host, when an object was moved or edited: the nearest group above it is generated anew.
    static void ObjectChanged(const SceneObject& changed);

private:
    static inline std::vector<BaseGroup*> layouts;
};

} // namespace LevelEditing
