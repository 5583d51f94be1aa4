/*
 * Describes the overlay view: it is both a component and a view, needs a canvas on its object, and
 * stores its cut-out surface.
 */
#include "presentation/tutorials/content/TutorialOverlayView.h"

#include "engine/types/TypeDescription.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/TextureImage.h"

namespace Client {

void TutorialOverlayView::Describe(TypeDescription<TutorialOverlayView>& type)
{
    type.Is<Component, IView>().Requires<Engine::Canvas>().Stored<&TutorialOverlayView::cutoutSurface>("cutoutSurface");
}

} // namespace Client
