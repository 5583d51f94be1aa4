/*
 * Turns a click on the close button into a flag that others poll.
 */
#include "meta/features/FeatureInfoView.h"

#include "engine/types/TypeDescription.h"
#include "engine/ui/Button.h"

namespace Client {

void FeatureInfoView::Initialize()
{
    // The lambda writes to this object, so the subscription is kept as its member.
    closeClicked = closeButton->Clicked().Subscribe([this] { isDone = true; });
}

void FeatureInfoView::Describe(TypeDescription<FeatureInfoView>& type)
{
    type.Is<Component>().Stored<&FeatureInfoView::closeButton>("closeButton");
}

} // namespace Client
