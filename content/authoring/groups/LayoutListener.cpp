/*
 * Keeps the list of groups and passes a change to an object on to the nearest group above it.
 */
#include "content/authoring/groups/LayoutListener.h"

#include "content/authoring/groups/BaseGroup.h"

#include <algorithm>

namespace LevelEditing {

void LayoutListener::RemoveLayouter(BaseGroup& group)
{
    if (const auto found = std::ranges::find(layouts, &group); found != layouts.end())
        layouts.erase(found);
}

void LayoutListener::ObjectChanged(const SceneObject& changed)
{
    if (!changed.Parent())
        return;
    // Searching from the parent keeps a moved group from marking itself.
    if (const Handle<BaseGroup> group = changed.Parent()->FindAbove<BaseGroup>())
        group->SetDirty();
}

} // namespace LevelEditing
