#include "presentation/screens/CanvasView.h"

#include "engine/core/TypeDescription.h"
#include "engine/ui/Canvas.h"

namespace KorvaneModules::CanvasViewPresentation {

void CanvasView::Describe(TypeDescription<CanvasView>& type)
{
    type.Is<Component, IView>().Requires<Engine::Canvas>().Stored<&CanvasView::onTop>("onTop");
}

} // namespace KorvaneModules::CanvasViewPresentation
