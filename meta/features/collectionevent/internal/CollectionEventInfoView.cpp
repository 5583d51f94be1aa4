/*
 * Turns a click on the close button into a flag that the controller polls; nothing here hides the
 * view or clears the flag, so each showing needs a fresh copy.
 */
#include "meta/features/collectionevent/internal/CollectionEventInfoView.h"

#include "engine/types/TypeDescription.h"
#include "engine/ui/Button.h"

namespace Client {

void CollectionEventInfoView::Initialize()
{
    closeClicked = closeButton->Clicked().Subscribe([this] { isDone = true; });
}

void CollectionEventInfoView::Describe(TypeDescription<CollectionEventInfoView>& type)
{
    type.Is<Component>()
        .Stored<&CollectionEventInfoView::closeButton>("closeButton")
        .InjectOnShown<&CollectionEventInfoView::Initialize>();
}

} // namespace Client
