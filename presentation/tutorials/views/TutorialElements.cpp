/*
 * Resolves a stored element path against a live view.
 */
#include "presentation/tutorials/views/TutorialElements.h"

#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"

namespace KorvaneModules::ViewTutorials {

Handle<SceneObject> TutorialViewElementPath::FindIn(const Handle<ViewFramework::IView>& view) const
{
    // The view is tested first, since a handle whose view is gone must not be dereferenced. Either
    // failed test gives a null handle, so callers have to check the result.
    return view && !elementPath.empty() ? view->ViewObject().FindDescendant(elementPath) : nullptr;
}

void TutorialViewElementPath::Describe(TypeDescription<TutorialViewElementPath>& type)
{
    type.Stored<&TutorialViewElementPath::elementPath>("elementPath")
        .Stored<&TutorialViewElementPath::isDynamicPath>("isDynamicPath");
}

} // namespace KorvaneModules::ViewTutorials
